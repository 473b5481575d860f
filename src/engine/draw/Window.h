#pragma once

#include "engine/Math.h"
#include "engine/draw/Picture.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_TouchFingerEvent;
struct SDL_Window;
union SDL_Event;

namespace Engine {

// The window on the player's desktop, if there is one. It shows the frames that the Renderer draws. The
// screen takes the window's size, limited to the shapes that the game supports; the rest stays black.
class Window {
public:
    // The sizes that the game is made for: the usual one, the widest and the narrowest.
    struct Format {
        int Width, Height;
    };
    static constexpr Format Formats[] = {{1334, 750}, {1624, 750}, {1000, 750}};
    static constexpr Format Widest = Formats[1], Narrowest = Formats[2];

    // Throws when there is no display.
    Window(const std::string& title, Format format);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void SetFormat(Format format);
    void FitDesktop(); // neither cut off on a small display nor tiny on a high-resolution one

    // Passes on all events since the last call; false once the window has been closed.
    bool Poll(const std::function<void(const SDL_Event&)>& handle);
    int RefreshRate() const; // of its display, in Hz; 0 when unknown
    void TakeFrame();        // copies the Renderer's last frame
    void Show();             // shows the copied frame; on most displays this waits for the next refresh
    void SetIcon(const Pixels& picture);

    // Turns text input on while there is a caret, and off without one. The caret is an area on the screen,
    // where input methods show their suggestions.
    void SetTextInput(const std::optional<Rectangle>& caret);

    // Converts a position in the window to screen units.
    Vector2 ToScreen(int x, int y) const;
    Vector2 ToScreen(const SDL_TouchFingerEvent& finger) const;

private:
    void FitScreen();
    float PointsPerPixel() const;

    // SDL's video must start before the members below are created, and end after they are destroyed.
    struct Video {
        Video();
        ~Video();
    } m_video;
    template <class T> using Owned = std::unique_ptr<T, void (*)(T*)>;
    Owned<SDL_Window> m_window;
    Owned<SDL_Renderer> m_renderer;
    Owned<SDL_Texture> m_texture;
    Rectangle m_area; // of the picture, in the window's pixels from the top left
    std::optional<Rectangle> m_caret;
};

} // namespace Engine
