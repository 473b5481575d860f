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
    std::string Icon = "icon_large"; // a picture of the content
    std::filesystem::path Content;   // what the build made of content/
    std::filesystem::path Data;      // what outlives the program; empty: nothing does
    std::string FirstScene;
    Window::Format Format = Window::Formats[0];
    bool HasWindow = true;
};

// The running game, in a window or without one. One at a time; when it goes, everything of it goes.
class Program {
public:
    explicit Program(const ProgramOptions& options);
    ~Program();

    // In a window: plays until the player closes it, at the target rate.
    void Run();

    // Without one: a frame of that length. What is on its way from a server or from other threads is waited
    // for, as its time does not pass with the game's.
    void Frame(float seconds);

    static int TargetRate();
    static void SetTargetRate(int framesPerSecond);
    // After this frame. With a failure, Run or Frame raises it then.
    static void Quit(const std::string& failure = {});

    // What happens to the whole program.
    struct Notices {
        Event<bool> Paused;  // true: the player has put the window away
        Event<bool> Focused; // true: keys and touches come here
        Event<> Ending;      // while everything still stands
    };
    static Notices& GetNotices();
    // Off, the game stands still while its window is put away.
    static void SetRunsInBackground(bool runs);

private:
    void OpenScenes();
    void Hand(const union ::SDL_Event& event);
    void Press(int id, Vector2 place);
    void HandFinger(const SDL_TouchFingerEvent& event);
    void DropLostFingers();
    void HandWindowEvent(int event);

    std::unique_ptr<Window> m_window;
    std::vector<std::optional<int64_t>> m_fingers; // what the system calls them, each at its own number
    int64_t m_touchscreen = 0;
};

} // namespace Engine
