#pragma once

#include "startup/title/TitleMotionBaseView.h"

namespace Engine {
class Button;
}

namespace Gui {

// The background around Christmas, whose wisp shakes when it is touched.
class ChristmasTitleBackgroundMotionView : public TitleMotionBaseView {
    COMPONENT(ChristmasTitleBackgroundMotionView)
public:
    void OnUpdate() override;
    void OpenWisp() override;
    void WaitingMotionStart() override;

private:
    void OnTapWisp();

    Engine::Ref<Engine::SceneObject> m_DragonOffset, m_SideCharaGroup, m_CenterCharaGroup;
    Engine::Ref<Engine::OpacityGroup> m_wisp;
    Engine::Ref<Engine::Button> m_wispTap;
    Engine::Ref<Engine::SceneObject> m_eventMark;
    float DragonPositionFactor = 50;
    float CenterGroupPositionFactor = 25;
    float SideGroupPositionFactor = 30;
    Engine::Tween m_wispTapTweener;
};

} // namespace Gui
