#pragma once

#include "startup/title/TitleMotionBaseView.h"

namespace Gui {

// The normal title background: a dragon over the harbour, and a wisp that greets the player.
class TitleBackgroundMotionView : public TitleMotionBaseView {
    COMPONENT(TitleBackgroundMotionView)
public:
    void OnUpdate() override;
    void OpenWisp() override;
    void WaitingMotionStart() override;
    void ResetMotion() override;

protected:
    Engine::Ref<Engine::OpacityGroup> m_wisp; // floats with its parent
    Engine::Ref<Engine::SceneObject> m_eventMark;

private:
    Engine::Ref<Engine::SceneObject> m_DragonOffset;     // moves with the device's tilt
    Engine::Ref<Engine::SceneObject> m_SideCharaGroup;   // moves against the tilt
    Engine::Ref<Engine::SceneObject> m_CenterCharaGroup; // moves against the tilt
    Engine::Ref<Engine::SceneObject> m_WispOffset;       // optional; moves against the tilt with its parent
    float DragonPositionFactor = 50;
    float CenterGroupPositionFactor = 25;
    float SideGroupPositionFactor = 30;
    float WispPositionFactorX = 30;
};

} // namespace Gui
