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
    std::filesystem::path Scenes;         // folder with scene files of the test
    std::filesystem::path Data;           // folder of an earlier player to continue as; empty: a new player
    bool Draws = false;                   // draws every frame; pictures can be saved either way
    Server::GameServer* Server = nullptr; // the one the game talks to; its clock follows the game's
};

// Plays the whole program, without a window and as fast as possible. Objects are found by the end of their
// path or by the text they show, and only while they are visible.
class Player {
public:
    explicit Player(const PlayerOptions& options);
    ~Player();

    void Wait(float seconds);
    // Throws when the condition isn't met in time, and says what was on the screen.
    void WaitUntil(const std::string& what, const std::function<bool()>& isSo, float atMost = 30);
    void WaitForScene(const std::string& name, float atMost = 30);
    void WaitFor(const std::string& what, float atMost = 30); // until it can be seen
    void WaitUntilGone(const std::string& what, float atMost = 30);

    bool Sees(const std::string& what) const;
    Engine::Ref<Engine::SceneObject> Find(const std::string& what) const; // null when it isn't visible

    void Tap(const std::string& what); // waits until it can be tapped
    void Hold(const std::string& what, float seconds);
    void TapAt(Engine::Vector2 place); // at once
    Engine::Vector2 PlaceOf(const std::string& what) const;
    void Drag(Engine::Vector2 from, Engine::Vector2 to, float seconds = 0.3f);
    void Type(const std::string& text); // into the input field that was tapped last

    void SavePicture(const std::string& name) const; // to build/pictures/NAME.png
    std::vector<std::string> OverflowingTexts() const;
    // Buttons that are disabled or do nothing, yet take touches from the button they lie on.
    std::vector<std::string> BlockingButtons() const;

    // With latency, replies and files arrive a few frames after the request, as they do for real players.
    void SimulateLatency(bool hasLatency) { m_hasLatency = hasLatency; }

    // Returns the errors logged since the last call.
    std::vector<std::string> TakeErrors();

private:
    void Frame(float seconds);
    void WaitForReplies();
    static void OnLogMessage(Engine::LogLevel level, std::string_view message, void* player);
    std::string DescribeScreen() const;
    void AddScenes(const std::filesystem::path& folder);

    std::vector<std::string> m_errors;
    std::unique_ptr<Engine::Program> m_program;
    Server::GameServer* m_server;
    std::unique_ptr<FlashMeter> m_flashes; // null unless run by tests/flashes
    bool m_hasLatency = false;
};

} // namespace Play
