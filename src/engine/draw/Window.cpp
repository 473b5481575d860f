#include "engine/draw/Window.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

#include <SDL.h>

namespace Engine {
namespace {

// In larger windows the frame is stretched. Drawing more lines would take processor time for no visible gain.
constexpr int MaxLines = 1080;

template <class T> T* Require(T* made) {
    if (!made) throw std::runtime_error(std::string("can't open a window: ") + SDL_GetError());
    return made;
}

} // namespace

Window::Video::Video() {
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"); // else no laptop would sleep while the game is open
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // else KDE turns off desktop effects
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("can't use the display: ") + SDL_GetError());
    // SDL falls back to this driver when it finds no display, and the game would run unseen.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_GetHint(SDL_HINT_VIDEODRIVER))
        throw std::runtime_error("can't connect to the display that DISPLAY or WAYLAND_DISPLAY names");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // else input methods stop at ten characters
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");        // else the first finger would also act as the mouse
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // else the click that gives focus is lost
}

Window::Video::~Video() {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window::Window(const std::string& title, Format format)
    : m_window(Require(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                        format.Width, format.Height,
                                        SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI)),
               SDL_DestroyWindow),
      m_renderer(Require(SDL_CreateRenderer(m_window.get(), /*index=*/-1, SDL_RENDERER_PRESENTVSYNC)),
                 SDL_DestroyRenderer),
      m_texture(nullptr, SDL_DestroyTexture) {
    SDL_StopTextInput(); // SDL starts with it on
    FitScreen();
}

Window::~Window() = default;

void Window::SetFormat(Format format) {
    SDL_SetWindowSize(m_window.get(), format.Width, format.Height);
    FitScreen();
}

void Window::FitDesktop() {
    constexpr int TitleBar = 40;
    SDL_Rect room{};
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window.get(), &width, &height);
    if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(m_window.get()), &room) != 0) return;
    const int largestHeight = std::min(room.h - TitleBar, room.w * height / width);
    // On a scaled desktop, X11 still counts physical pixels, so a window of the usual size is tiny.
    const bool isX11 = SDL_GetCurrentVideoDriver() == std::string_view("x11");
    const int wantedHeight = isX11 ? std::max(height, largestHeight * 2 / 3) : height;
    const int newHeight = std::min(wantedHeight, largestHeight);
    if (largestHeight <= 0 || newHeight == height) return;
    SetFormat({newHeight * width / height, newHeight});
    SDL_SetWindowPosition(m_window.get(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

void Window::FitScreen() {
    // Don't ask the renderer: the software renderer may report the old size until it has drawn again.
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(m_window.get(), &width, &height);
    if (width <= 0 || height <= 0) return;
    const int shownWidth = std::min(width, height * Widest.Width / Widest.Height);
    const int shownHeight = std::clamp(width * Narrowest.Height / Narrowest.Width, 1, height);
    m_area = {static_cast<float>((width - shownWidth) / 2), static_cast<float>((height - shownHeight) / 2),
              static_cast<float>(shownWidth), static_cast<float>(shownHeight)};
    const int lines = std::min(shownHeight, MaxLines);
    Screen::Resize(shownWidth * lines / shownHeight, lines);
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

int Window::RefreshRate() const {
    SDL_DisplayMode mode{};
    const int display = SDL_GetWindowDisplayIndex(m_window.get());
    return SDL_GetCurrentDisplayMode(display, &mode) == 0 ? mode.refresh_rate : 0;
}

void Window::TakeFrame() {
    const Pixels& frame = Renderer::Instance().Frame();
    if (frame.Data.empty()) return;
    int width = 0, height = 0;
    if (m_texture) SDL_QueryTexture(m_texture.get(), nullptr, nullptr, &width, &height);
    if (width != frame.Width || height != frame.Height)
        m_texture.reset(Require(SDL_CreateTexture(m_renderer.get(), SDL_PIXELFORMAT_RGB888,
                                                  SDL_TEXTUREACCESS_STREAMING, frame.Width, frame.Height)));
    SDL_UpdateTexture(m_texture.get(), nullptr, frame.Data.data(), /*pitch=*/frame.Width * 4);
}

void Window::Show() {
    if (!m_texture) return;
    const SDL_FRect area{m_area.X, m_area.Y, m_area.Width, m_area.Height};
    SDL_RenderClear(m_renderer.get());
    SDL_RenderCopyF(m_renderer.get(), m_texture.get(), nullptr, &area);
    SDL_RenderPresent(m_renderer.get());
}

void Window::SetIcon(const Pixels& picture) {
    // The surface refers to the pixels, which are only read.
    SDL_Surface* const surface = SDL_CreateRGBSurfaceWithFormatFrom(
        const_cast<uint32_t*>(picture.Data.data()), picture.Width, picture.Height, /*depth=*/32,
        /*pitch=*/picture.Width * 4, SDL_PIXELFORMAT_ARGB8888);
    SDL_SetWindowIcon(m_window.get(), surface);
    SDL_FreeSurface(surface);
}

// The window's size is in points. High-resolution displays have several pixels per point.
float Window::PointsPerPixel() const {
    int pixels = 0, points = 0;
    SDL_GetWindowSizeInPixels(m_window.get(), nullptr, &pixels);
    SDL_GetWindowSize(m_window.get(), nullptr, &points);
    return static_cast<float>(std::max(1, points)) / static_cast<float>(std::max(1, pixels));
}

Vector2 Window::ToScreen(int x, int y) const {
    const float pixelsPerPoint = 1 / PointsPerPixel(), pixelsPerUnit = m_area.Height / Screen::Height;
    return {(static_cast<float>(x) * pixelsPerPoint - m_area.X) / pixelsPerUnit,
            Screen::Height - (static_cast<float>(y) * pixelsPerPoint - m_area.Y) / pixelsPerUnit};
}

Vector2 Window::ToScreen(const SDL_TouchFingerEvent& finger) const {
    int width = 0, height = 0;
    SDL_GetWindowSize(m_window.get(), &width, &height);
    return ToScreen(static_cast<int>(finger.x * static_cast<float>(width)),
                    static_cast<int>(finger.y * static_cast<float>(height)));
}

void Window::SetTextInput(const std::optional<Rectangle>& caret) {
    if (caret == m_caret) return;
    const bool wasOn = m_caret.has_value();
    m_caret = caret;
    if (!caret) {
        SDL_StopTextInput();
        return;
    }
    if (!wasOn) SDL_StartTextInput();

    const float pixelsPerUnit = m_area.Height / Screen::Height, pointsPerPixel = PointsPerPixel();
    const auto toPoints = [pointsPerPixel](float pixels) {
        return static_cast<int>(pixels * pointsPerPixel);
    };
    const SDL_Rect place{toPoints(m_area.X + caret->X * pixelsPerUnit),
                         toPoints(m_area.Y + (Screen::Height - caret->Top()) * pixelsPerUnit),
                         toPoints(caret->Width * pixelsPerUnit), toPoints(caret->Height * pixelsPerUnit)};
    SDL_SetTextInputRect(&place);
}

} // namespace Engine
