#pragma once

#include <functional>
#include <string>

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;
union SDL_Event;

namespace Engine {

// The window on the player's desktop, when there is one. It shows each frame that the Renderer has made, and
// the screen takes its size.
class Window {
public:
    // The sizes that the game is made for, as wide and as narrow as phones are.
    struct Format {
        int Width, Height;
    };
    static constexpr Format Formats[] = {{1334, 750}, {1624, 750}, {1000, 750}};

    // Raises when there is no display.
    Window(const std::string& title, Format format);
    ~Window();
    Window(const Window&) = delete;

    void SetFormat(Format format);

    // Hands on what the player did since the last call; false once the window has been closed.
    bool Poll(const std::function<void(const SDL_Event&)>& handle);
    void Show(); // the last frame

private:
    SDL_Window* m_window = nullptr;
    SDL_Renderer* m_renderer = nullptr;
    SDL_Texture* m_texture = nullptr;
    int m_textureWidth = 0, m_textureHeight = 0;
};

} // namespace Engine
