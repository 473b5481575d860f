#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
class SpriteRenderer;
class TouchCamera;
} // namespace Engine

namespace Gui::Town {

// Sunlight over the town. It pulses slowly, and is brighter when zoomed out.
class MapLightingController : public Core::BaseBehaviour {
    COMPONENT(MapLightingController)
public:
    void OnStart() override;
    void OnLateUpdate() override;
    void OnDestroyed() override { StopPulses(); }

private:
    void StopPulses();

    Engine::Ref<Engine::TouchCamera> m_mobileTouchCamera;
    std::vector<Engine::Ref<Engine::SpriteRenderer>> m_lignting;
    std::vector<Engine::Tween> m_tweener;
    float m_prevLightingAlpha = 0;
};

// Clouds and birds that drift over the map. They look larger when zoomed in.
class MapCloudController : public Core::BaseBehaviour {
    COMPONENT(MapCloudController)
public:
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::TouchCamera> m_mobileTouchCamera;
    float m_scaleMin = 1, m_scaleMax = 1.5f;
    float m_wind = 0.25f; // units per second
    float m_width = 36;   // beyond this x they reappear on the other side
};

// Seasonal effects: snow, cherry blossom and fireworks.
class MapWeather : public Core::BaseBehaviour {
    COMPONENT(MapWeather)
public:
    void OnEnabled() override;

private:
    Engine::Ref<Engine::SceneObject> m_snow, m_cherryBlossom, m_fireworks;
    Engine::Ref<Engine::Image> m_mask; // darkens the town below the fireworks
};

} // namespace Gui::Town
