#pragma once

#include "startup/title/TitleMotionBaseView.h"

namespace Gui {

// The usual background: a dragon over the harbour, and a wisp that greets the player.
class TitleBackgroundMotionView : public TitleMotionBaseView {
    COMPONENT(TitleBackgroundMotionView)
public:
    void OnUpdate() override;
    void OpenWisp() override;
    void WaitingMotionStart() override;
    void ResetMotion() override;

protected:
    Engine::Ref<Engine::OpacityGroup> m_wisp; // its parent floats
    Engine::Ref<Engine::SceneObject> m_eventMark;

private:
    Engine::Ref<Engine::SceneObject> m_DragonOffset;   // moves with the tilt,
    Engine::Ref<Engine::SceneObject> m_SideCharaGroup; // these two against it
    Engine::Ref<Engine::SceneObject> m_CenterCharaGroup;
    Engine::Ref<Engine::SceneObject> m_WispOffset; // its parent moves with the tilt, where there is one
    float DragonPositionFactor = 50;
    float CenterGroupPositionFactor = 25;
    float SideGroupPositionFactor = 30;
    float WispPositionFactorX = 30;
};

} // namespace Gui
