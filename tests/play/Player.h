#pragma once

#include "engine/Log.h"
#include "engine/Program.h"
#include "engine/stage/SceneObject.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Server {
class GameServer;
}

namespace Play {

class FlashMeter;

struct PlayerOptions {
    std::string FirstScene = "Boot";
    Engine::Window::Format Format = Engine::Window::Formats[0];
    std::filesystem::path Scenes;         // scene texts of the test's own
    std::filesystem::path Data;           // of an earlier player, to come back as the same; empty: a new one
    bool Draws = false;                   // every frame; pictures are made in any case
    Server::GameServer* Server = nullptr; // whom the game talks to; its clock follows the game's
};

// Somebody who plays the whole program, without a window and as fast as it goes. All that is asked for by
// name is found by the end of its path or by the text that it shows, among what can be seen.
class Player {
public:
    explicit Player(const PlayerOptions& options);
    ~Player();

    void Wait(float seconds);
    // Raises, with what stood on the screen, when it does not come true in that time.
    void WaitUntil(const std::string& what, const std::function<bool()>& isSo, float atMost = 30);
    void WaitForScene(const std::string& name, float atMost = 30);
    void WaitFor(const std::string& what, float atMost = 30); // until it can be seen
    void WaitUntilGone(const std::string& what, float atMost = 30);

    bool Sees(const std::string& what) const;
    Engine::Ref<Engine::SceneObject> Find(const std::string& what) const; // missing when it can't be seen

    void Tap(const std::string& what); // waits until it can be tapped
    void Hold(const std::string& what, float seconds);
    void TapAt(Engine::Vector2 place);
    void Drag(Engine::Vector2 from, Engine::Vector2 to, float seconds = 0.3f);
    void Type(const std::string& text); // into the input field that was tapped last

    void SavePicture(const std::string& name) const; // to build/pictures/NAME.png
    std::vector<std::string> TextsThatLeaveTheirBoxes() const;
    // Buttons that are off or do nothing, and take the touch from the one on which they lie.
    std::vector<std::string> ButtonsThatSwallowTouches() const;

    // From then on answers and files come some frames after they were asked for, as they do to players.
    void GoFarFromTheServer(bool isFar) { m_isFar = isFar; }

    // What the log has told of errors since the last call.
    std::vector<std::string> TakeErrors();

private:
    void Frame(float seconds);
    static void Hear(Engine::LogLevel level, std::string_view message, void* player);
    std::string DescribeScreen() const;
    void AddScenes(const std::filesystem::path& folder);

    std::vector<std::string> m_errors;
    std::unique_ptr<Engine::Program> m_program;
    Server::GameServer* m_server;
    std::unique_ptr<FlashMeter> m_flashes; // when tests/flashes asks for it
    bool m_isFar = false;
};

} // namespace Play
