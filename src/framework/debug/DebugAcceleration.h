#pragma once

#include "engine/Math.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Sandbox {

// For developers: a dragon and two groups of characters that move when the device is tilted, and a wisp that
// appears, floats, and shakes when it is tapped.
class DebugAcceleration : public Core::BaseBehaviour {
    COMPONENT(DebugAcceleration)
public:
    void OnStart() override;
    void OnUpdate() override;

private:
    Engine::Routine Open();
    void ResetWisp();
    void OpenWisp();
    void WispFloat();
    void OnTapWisp();

    Engine::Ref<Engine::SceneObject> m_DragonOffset, m_SideCharaGroup, m_CenterCharaGroup;
    Engine::Ref<Engine::OpacityGroup> m_wisp; // its parent floats
    Engine::Ref<Engine::Button> m_wispTap;
    Engine::Tween m_wispTapTweener;
    float DragonPositionFactor = 50;
    float CenterGroupPositionFactor = 35;
    float SideGroupPositionFactor = 30;
};

} // namespace Sandbox
