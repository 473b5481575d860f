#include "engine/draw/Screen.h"

#include "engine/draw/Renderer.h"

namespace Engine {
namespace {

struct ScreenState {
    int PixelWidth = 1334, PixelHeight = 750;
};
ProgramWide<ScreenState> s_state;

} // namespace

float Screen::Width() {
    return Height * static_cast<float>(PixelWidth()) / static_cast<float>(PixelHeight());
}

int Screen::PixelWidth() {
    return s_state.Get().PixelWidth;
}
int Screen::PixelHeight() {
    return s_state.Get().PixelHeight;
}

void Screen::Resize(int pixelWidth, int pixelHeight) {
    s_state.Get().PixelWidth = std::max(1, pixelWidth);
    s_state.Get().PixelHeight = std::max(1, pixelHeight);
    Renderer::Instance().FitCanvases();
}

} // namespace Engine
