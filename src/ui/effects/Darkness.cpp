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

// In seconds. The page gets darker evenly, but brighter slowly at first: another window may open.
constexpr float DarkeningTime = 0.15f;
constexpr float BrighteningTimeSquared = 0.06f;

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
    const bool isBelowRemoved = m_removedDepth > 0 && order < m_canvas->SortingOrder();
    const bool isInFront = layer + 1 == m_layers.end();
    const Engine::Ref<LoadingViewManager> loading = LoadingViewManager::Instance();
    if (isBelowRemoved && loading && loading->IsOpaque()) {
        m_light /= 1 - layer->Depth; // the loading picture hides the change
    } else if (isInFront) {
        // What is left of both fades out together.
        m_removedDepth = 1 - (1 - m_removedDepth) * (1 - layer->Depth);
    }
    m_layers.erase(layer);
    if (!isBelowRemoved) {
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
    const bool isWaitingForReply = loading && loading->IsSeeThrough();
    const bool getsBrighter = m_light < TargetBrightness() || m_removedDepth > 0;
    // The transition begins anew in every frame, so the page doesn't change until the reply has arrived.
    if (isWaitingForReply && getsBrighter) {
        m_canvas->SetSortingOrder(OverScreens); // below the loading window
        StartTransition();
    }
    Show();
}

void Darkness::Show() {
    const float passed = Engine::Clock::RealSeconds() - m_since;
    const float darkeningProgress = std::min(passed / DarkeningTime, 1.0f);
    const float brighteningProgress = std::min(passed * passed / BrighteningTimeSquared, 1.0f);
    const float target = TargetBrightness();
    m_light = std::lerp(m_lightThen, target, m_lightThen < target ? brighteningProgress : darkeningProgress);
    m_removedDepth = std::lerp(m_removedDepthThen, 0.0f, brighteningProgress);

    // Light passes through the image and all shades, each of which lets a share of it through. From front to
    // back, each shade adds the darkness that is still missing.
    const float throughImage = std::max(1 - m_removedDepth, m_light);
    float light = throughImage;
    for (auto layer = m_layers.rbegin(); layer != m_layers.rend(); ++layer) {
        const float depth = std::lerp(layer->DepthThen, layer->Of->Depth(), darkeningProgress);
        const float missingDepth = 1 - m_light / light;
        layer->Depth = layer->Of->Show(std::min(depth, missingDepth));
        light *= 1 - layer->Depth;
    }

    // If that isn't enough, the front shade adds the rest, or the image if that shade is still hidden.
    float stillToDim = std::min(m_light / light, 1.0f); // a factor; 1 if the page is dark enough
    if (!m_layers.empty()) {
        Layer& front = m_layers.back();
        const float throughFront = 1 - front.Depth;
        front.Depth = front.Of->Show(1 - throughFront * stillToDim);
        stillToDim *= throughFront / (1 - front.Depth);
    }
    constexpr float MinVisible = 0.001f;
    const float imageDepth = 1 - throughImage * stillToDim;
    (m_fadeOutImage ? m_fadeOutImage : m_image)->SetAlpha(imageDepth > MinVisible ? imageDepth : 0);
}

} // namespace Gui
