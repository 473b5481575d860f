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

// The window on the player's desktop, when there is one. It shows each frame that the Renderer has made. The
// screen takes its size, within the shapes that the game is made for: the rest stays black.
class Window {
public:
    // The sizes that the game is made for, as wide and as narrow as phones are.
    struct Format {
        int Width, Height;
    };
    static constexpr Format Formats[] = {{1334, 750}, {1624, 750}, {1000, 750}};
    static constexpr Format Widest = Formats[1], Narrowest = Formats[2];

    // Raises when there is no display.
    Window(const std::string& title, Format format);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void SetFormat(Format format);
    void FitDesktop(); // neither cut off by a small display nor tiny on a fine one

    // Hands on what the player did since the last call; false once the window has been closed.
    bool Poll(const std::function<void(const SDL_Event&)>& handle);
    int RefreshRate() const; // of its display, a second; 0 when that isn't told
    void TakeFrame();        // the last one
    void Show();             // what it has taken, at the next refresh: most displays wait for that
    void SetIcon(const Pixels& picture);

    // While there is a caret, keys write: an input method shows its suggestions there. An area on the screen.
    void TakeText(const std::optional<Rectangle>& caret);

    // Where the mouse is, as the screen counts.
    Vector2 ToScreen(int x, int y) const;
    Vector2 ToScreen(const SDL_TouchFingerEvent& finger) const;

private:
    void FitScreen();
    float PointsPerPixel() const;

    // SDL wants video to begin before all else and to end after it.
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
