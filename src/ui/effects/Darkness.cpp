#include "ui/effects/Darkness.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/time/Clock.h"
#include "scenes/LoadingViewManager.h"
#include "ui/effects/Shade.h"

namespace Gui {

COMPONENT_TYPE(Darkness, Core::BaseBehaviour, FIELD("canvas", m_canvas), FIELD("image", m_image));

namespace {

constexpr int32_t OverScreens = 290; // below the loading window

} // namespace

void Darkness::Add(Shade& shade) {
    Layer layer{shade};
    if (shade.Depth() > 0)
        layer.Depth = std::exchange(m_removedDepth, 0.0f); // takes over from the removed shade
    m_layers.push_back(layer);
    StartTransition();
    Show();
}

void Darkness::Remove(Shade& shade) {
    const auto layer = std::ranges::find(m_layers, Engine::Ref<Shade>(shade), &Layer::Of);
    if (layer == m_layers.end()) return;
    const int32_t order = std::max(shade.Order(), OverScreens);
    // A shade removed earlier, such as a message's, may still be fading out in front of this one.
    const bool isBelowRest = m_removedDepth > 0 && order < m_canvas->SortingOrder();
    const Engine::Ref<LoadingViewManager> loading = LoadingViewManager::Instance();
    if (isBelowRest && loading && loading->IsOpaque())
        m_light /= 1 - layer->Depth; // the loading picture hides the change
    else if (layer + 1 == m_layers.end())
        m_removedDepth = 1 - (1 - m_removedDepth) * (1 - layer->Depth);
    m_layers.erase(layer);
    if (!isBelowRest) {
        (m_fadeOutImage ? m_fadeOutImage : m_image)->SetAlpha(0);
        m_fadeOutImage = shade.FadeOutImage();
        m_canvas->SetSortingOrder(order);
    }
    StartTransition();
    Show();
}

void Darkness::SkipTransition() {
    m_light = TargetBrightness();
    m_removedDepth = 0;
    for (Layer& layer : m_layers) layer.Depth = layer.Of->Depth();
    StartTransition();
    Show();
}

bool Darkness::HasWindow() const {
    return std::ranges::any_of(m_layers, [](const Layer& layer) { return layer.Of->Order() < OverScreens; });
}

float Darkness::TargetBrightness() const {
    float depth = 0;
    for (const Layer& layer : m_layers) depth = std::max(depth, layer.Of->Depth());
    return std::max(1 - depth, 0.01f); // never 0: Show divides by it
}

void Darkness::StartTransition() {
    m_since = Engine::Clock::RealSeconds();
    m_lightThen = m_light;
    m_removedDepthThen = m_removedDepth;
    for (Layer& layer : m_layers) layer.DepthThen = layer.Depth;
}

void Darkness::OnLateUpdate() {
    const Engine::Ref<LoadingViewManager> loading = LoadingViewManager::Instance();
    const bool waits =
        loading && loading->IsSeeThrough() && (m_light < TargetBrightness() || m_removedDepth > 0);
    if (waits) {
        m_canvas->SetSortingOrder(OverScreens); // below the loading window
        StartTransition();
    }
    Show();
}

void Darkness::Show() {
    const float passed = Engine::Clock::RealSeconds() - m_since;
    const float darker = std::min(passed / 0.15f, 1.0f);
    const float lighter = std::min(passed * passed / 0.06f, 1.0f); // slow at first: another window may open
    const float wanted = TargetBrightness();
    m_light = std::lerp(m_lightThen, wanted, m_lightThen < wanted ? lighter : darker);
    m_removedDepth = std::lerp(m_removedDepthThen, 0.0f, lighter);

    // From front to back, each shade adds the darkness that is still missing.
    const float front = std::max(1 - m_removedDepth, m_light);
    float light = front;
    for (auto layer = m_layers.rbegin(); layer != m_layers.rend(); ++layer) {
        const float depth = std::lerp(layer->DepthThen, layer->Of->Depth(), darker);
        layer->Depth = layer->Of->Show(std::min(depth, 1 - m_light / light));
        light *= 1 - layer->Depth;
    }
    // If that isn't enough, the front shade adds the rest, or the image if that shade is still hidden.
    float lack = std::min(m_light / light, 1.0f);
    if (!m_layers.empty()) {
        Layer& last = m_layers.back();
        const float before = 1 - last.Depth;
        last.Depth = last.Of->Show(1 - before * lack);
        lack *= before / (1 - last.Depth);
    }
    const float rest = 1 - front * lack;
    (m_fadeOutImage ? m_fadeOutImage : m_image)->SetAlpha(rest > 0.001f ? rest : 0);
}

} // namespace Gui
