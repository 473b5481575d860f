#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
class SpriteRenderer;
class TouchCamera;
} // namespace Engine

namespace Gui::Town {

// Sunlight over the town. From afar it is brighter, and it breathes.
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

// What drifts over the land: clouds, which look larger from near, and birds.
class MapCloudController : public Core::BaseBehaviour {
    COMPONENT(MapCloudController)
public:
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::TouchCamera> m_mobileTouchCamera;
    float m_scaleMin = 1, m_scaleMax = 1.5f;
    float m_wind = 0.25f; // units a second
    float m_width = 36;   // they come back at the other side
};

// What falls from the sky at this time of the year.
class MapWeather : public Core::BaseBehaviour {
    COMPONENT(MapWeather)
public:
    void OnEnabled() override;

private:
    Engine::Ref<Engine::SceneObject> m_snow, m_cherryBlossom, m_fireworks;
    Engine::Ref<Engine::Image> m_mask; // darkens the town below the fireworks
};

} // namespace Gui::Town
