#include "features/town/widgets/map/MapSky.h"

#include "engine/draw/Image.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/TouchCamera.h"
#include "engine/time/Clock.h"
#include "features/town/widgets/map/HomeMapConfig.h"

namespace Gui::Town {

COMPONENT_TYPE(MapLightingController, Core::BaseBehaviour, FIELD("camera", m_mobileTouchCamera),
               FIELD("lights", m_lignting));
COMPONENT_TYPE(MapCloudController, Core::BaseBehaviour, FIELD("camera", m_mobileTouchCamera),
               OPTIONAL_FIELD("farScale", m_scaleMin), OPTIONAL_FIELD("nearScale", m_scaleMax),
               OPTIONAL_FIELD("wind", m_wind), OPTIONAL_FIELD("width", m_width));
COMPONENT_TYPE(MapWeather, Core::BaseBehaviour, FIELD("snow", m_snow), FIELD("blossom", m_cherryBlossom),
               FIELD("fireworks", m_fireworks), FIELD("mask", m_mask));

namespace {

// 0 when fully zoomed in, 1 when fully zoomed out.
float ZoomedOutFraction(const Engine::TouchCamera& camera) {
    const float range = camera.ZoomMax - camera.ZoomMin;
    return range > 0 ? std::clamp((camera.Zoom() - camera.ZoomMin) / range, 0.0f, 1.0f) : 1;
}

} // namespace

void MapLightingController::OnStart() {
    const float height = m_mobileTouchCamera->Zoom();
    const float width = height * Engine::Screen::Width() / Engine::Screen::Height;
    for (const auto& light : m_lignting) light->Host().SetWorldPosition({-width, height});
}

void MapLightingController::StopPulses() {
    for (Engine::Tween& pulse : m_tweener) pulse.Kill();
    m_tweener.clear();
}

void MapLightingController::OnLateUpdate() {
    constexpr float ZoomOfFullSize = 5;
    Host().SetLocalScale((m_mobileTouchCamera->ZoomMax + m_mobileTouchCamera->ZoomMargin) / ZoomOfFullSize);
    const float alpha = 0.3f + 0.7f * ZoomedOutFraction(*m_mobileTouchCamera);
    if (alpha == m_prevLightingAlpha) return; // the zoom hasn't changed
    m_prevLightingAlpha = alpha;

    // Start the pulses again from the new brightness.
    StopPulses();
    for (const auto& light : m_lignting) {
        light->SetColour({1, 1, 1, alpha});
        m_tweener.push_back(light->FadeTo(0.1f, 4));
        m_tweener.back().SetEndless(Engine::Repeat::BackAndForth);
    }
}

void MapCloudController::OnLateUpdate() {
    Host().SetLocalScale(std::lerp(m_scaleMax, m_scaleMin, ZoomedOutFraction(*m_mobileTouchCamera)));
    const float drift = m_wind * Engine::Clock::GameStep();
    for (Engine::SceneObject* cloud : Host().Children()) {
        const Engine::Vector3 place = cloud->LocalPosition();
        const float x = place.X + drift > m_width ? -m_width : place.X + drift;
        cloud->SetLocalPosition({x, place.Y});
    }
}

void MapWeather::OnEnabled() {
    const MapTheme theme = HomeMapConfig::MapThemeId();
    m_snow->SetActive(theme == MapTheme::Christmas || theme == MapTheme::NewYearAndSnow);
    m_cherryBlossom->SetActive(theme == MapTheme::Spring);
    m_fireworks->SetActive(theme == MapTheme::Fireworks || theme == MapTheme::FirstAnniversary);
    m_mask->SetAlpha(HomeMapConfig::MapEffectMaskAlpha());
    m_mask->Host().SetActive(m_mask->Alpha() > 0);
}

} // namespace Gui::Town
