#include "engine/draw/Window.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

#include <SDL.h>

namespace Engine {
namespace {

// In larger windows the picture is stretched: nobody sees the difference, but the processor would feel it.
constexpr int MostLines = 1080;

template <class T> T* Require(T* made) {
    if (!made) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    return made;
}

} // namespace

Window::Video::Video() {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("no display: ") + SDL_GetError());
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
}

Window::Video::~Video() {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window::Window(const std::string& title, Format format)
    : m_window(Require(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                        format.Width, format.Height,
                                        SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI)),
               SDL_DestroyWindow),
      m_renderer(Require(SDL_CreateRenderer(m_window.get(), -1, SDL_RENDERER_PRESENTVSYNC)),
                 SDL_DestroyRenderer),
      m_texture(nullptr, SDL_DestroyTexture) {
    FitScreen();
}

Window::~Window() = default;

void Window::SetFormat(Format format) {
    SDL_SetWindowSize(m_window.get(), format.Width, format.Height);
    FitScreen();
}

void Window::FitScreen() const {
    int width = 0, height = 0;
    if (SDL_GetRendererOutputSize(m_renderer.get(), &width, &height) != 0 || width <= 0 || height <= 0)
        return;
    if (height > MostLines) {
        width = width * MostLines / height;
        height = MostLines;
    }
    Screen::Resize(width, height);
}

bool Window::Poll(const std::function<void(const SDL_Event&)>& handle) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) return false;
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) FitScreen();
        handle(event);
    }
    return true;
}

void Window::Show() {
    const Pixels& frame = Renderer::Instance().Frame();
    if (frame.Data.empty()) return;
    int width = 0, height = 0;
    if (m_texture) SDL_QueryTexture(m_texture.get(), nullptr, nullptr, &width, &height);
    if (width != frame.Width || height != frame.Height)
        m_texture.reset(Require(SDL_CreateTexture(m_renderer.get(), SDL_PIXELFORMAT_RGB888,
                                                  SDL_TEXTUREACCESS_STREAMING, frame.Width, frame.Height)));
    SDL_UpdateTexture(m_texture.get(), nullptr, frame.Data.data(), frame.Width * 4);
    SDL_RenderCopy(m_renderer.get(), m_texture.get(), nullptr, nullptr);
    SDL_RenderPresent(m_renderer.get());
}

Vector2 Window::ToScreen(int x, int y) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window.get(), &width, &height);
    const float scale = Screen::Height / static_cast<float>(std::max(1, height));
    return {static_cast<float>(x) * scale, Screen::Height - static_cast<float>(y) * scale};
}

} // namespace Engine
