#include "engine/draw/Window.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

#include <SDL.h>

namespace Engine {

Window::Window(const std::string& title, Format format) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, format.Width,
                                format.Height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (m_window) m_renderer = SDL_CreateRenderer(m_window, -1, SDL_RENDERER_PRESENTVSYNC);
    if (!m_renderer) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    Screen::Resize(format.Width, format.Height);
}

Window::~Window() {
    SDL_DestroyRenderer(m_renderer);
    SDL_DestroyWindow(m_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetFormat(Format format) {
    SDL_SetWindowSize(m_window, format.Width, format.Height);
}

bool Window::Poll(const std::function<void(const SDL_Event&)>& handle) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) return false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
            int width = 0, height = 0;
            SDL_GetRendererOutputSize(m_renderer, &width, &height);
            Screen::Resize(width, height);
        }
        handle(event);
    }
    return true;
}

void Window::Show() {
    const Pixels& frame = Renderer::Instance().Frame();
    if (frame.Data.empty()) return;
    if (!m_texture || frame.Width != m_textureWidth || frame.Height != m_textureHeight) {
        if (m_texture) SDL_DestroyTexture(m_texture);
        m_texture = SDL_CreateTexture(m_renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING,
                                      frame.Width, frame.Height);
        m_textureWidth = frame.Width;
        m_textureHeight = frame.Height;
    }
    SDL_UpdateTexture(m_texture, nullptr, frame.Data.data(), frame.Width * 4);
    SDL_RenderCopy(m_renderer, m_texture, nullptr, nullptr);
    SDL_RenderPresent(m_renderer);
}

} // namespace Engine
