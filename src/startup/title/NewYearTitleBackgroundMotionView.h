#pragma once

#include "startup/title/TitleMotionBaseView.h"

namespace Gui {

// The title background at New Year, where a signboard with greetings drops into view.
class NewYearTitleBackgroundMotionView : public TitleMotionBaseView {
    COMPONENT(NewYearTitleBackgroundMotionView)
public:
    void OnUpdate() override;
    void OpenWisp() override;
    void WaitingMotionStart() override;
    void ResetMotion() override;
    void OpenSignBoard();

private:
    Engine::Ref<Engine::SceneObject> m_SideCharaGroup, m_CenterCharaGroup;
    Engine::Ref<Engine::SceneObject> m_signboard, m_eventMark;
    float CenterGroupPositionFactor = 50;
    float SideGroupPositionFactor = 30;
};

} // namespace Gui
