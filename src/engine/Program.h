#pragma once

#include "engine/Event.h"
#include "engine/draw/Window.h"

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

struct ProgramOptions {
    std::string Title = "Velmora";
    std::string Icon = "icon_large"; // a picture in the content
    std::filesystem::path Content;   // the folder that the build makes from content/
    std::filesystem::path Data;      // the folder for saved data; empty: nothing is saved
    std::string FirstScene;
    Window::Format Format = Window::Formats[0];
    bool HasWindow = true;
};

// The running game, with or without a window. There can be only one at a time; destroying it also destroys
// all ProgramWide objects.
class Program {
public:
    explicit Program(const ProgramOptions& options);
    ~Program();

    // With a window: runs at the target rate until the player closes it or Quit is called.
    void Run();

    // Without a window: runs one frame of that length. First waits for background work and, briefly, for
    // servers, because they take real time rather than game time.
    void Frame(float seconds);

    static int TargetRate();
    static void SetTargetRate(int framesPerSecond);
    // Ends the program after this frame. If a failure is given, Run or Frame then throws it.
    static void Quit(const std::string& failure = {});

    // Events that concern the whole program.
    struct Events {
        Event<bool> Paused;  // true: the window was minimised
        Event<bool> Focused; // true: the window received the input focus
        Event<> Ending;      // before anything is destroyed
    };
    static Events& GetEvents();
    // When off, the game pauses while its window is minimised.
    static void SetRunsInBackground(bool runs);

private:
    void OpenScenes();
    void HandleEvent(const union ::SDL_Event& event);
    void Press(int id, Vector2 place);
    void HandleFinger(const SDL_TouchFingerEvent& event);
    void DropLostFingers();
    void HandleWindowEvent(int event);

    std::unique_ptr<Window> m_window;
    std::vector<std::optional<int64_t>> m_fingers; // the system's ids; the index is the id used in the game
    int64_t m_touchscreen = 0;
};

} // namespace Engine
