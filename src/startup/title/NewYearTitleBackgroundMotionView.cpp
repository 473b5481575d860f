#include "startup/title/NewYearTitleBackgroundMotionView.h"

#include "engine/input/Accelerometer.h"

namespace Gui {

COMPONENT_TYPE(NewYearTitleBackgroundMotionView, TitleMotionBaseView, FIELD("sides", m_SideCharaGroup),
               FIELD("centre", m_CenterCharaGroup), FIELD("signboard", m_signboard),
               FIELD("eventMark", m_eventMark), OPTIONAL_FIELD("centreFactor", CenterGroupPositionFactor),
               OPTIONAL_FIELD("sidesFactor", SideGroupPositionFactor), OPERATION(OpenSignBoard));

void NewYearTitleBackgroundMotionView::OnUpdate() {
    constexpr float SlowPart = 0.3f, FastPart = 0.5f; // of the remaining way, in each frame
    const float tilt = Engine::Accelerometer::Reading().X;
    Follow(*m_SideCharaGroup, {-tilt * SideGroupPositionFactor, m_SideCharaGroup->LocalPosition().Y},
           SlowPart);
    Follow(*m_CenterCharaGroup, {-tilt * CenterGroupPositionFactor, m_CenterCharaGroup->LocalPosition().Y},
           FastPart);
}

void NewYearTitleBackgroundMotionView::OpenWisp() {
    Host().SendUpwards("OpenTitleUiCanvas"); // there is no wisp here, so the buttons appear at once
}

void NewYearTitleBackgroundMotionView::WaitingMotionStart() {
    OpenSignBoard();
    m_eventMark->SetActive(true);
    LogoAppear();
    OpenInc();
}

void NewYearTitleBackgroundMotionView::ResetMotion() {
    ResetLogo();
    ResetInc();
    m_eventMark->SetLocalScale(0);
    m_eventMark->SetActive(false);
}

void NewYearTitleBackgroundMotionView::OpenSignBoard() {
    constexpr float VisibleY = 890;
    Engine::Tweens::MoveLocalY(*m_signboard, VisibleY, 1).SetEase(Engine::Ease::OutBounce);
}

} // namespace Gui
