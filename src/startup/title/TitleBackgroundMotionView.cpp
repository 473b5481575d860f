#include "startup/title/TitleBackgroundMotionView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/input/Accelerometer.h"
#include "engine/time/Timers.h"

namespace Gui {

using Engine::Ease;
using Engine::Tweens;

COMPONENT_TYPE(TitleBackgroundMotionView, TitleMotionBaseView, FIELD("dragon", m_DragonOffset),
               FIELD("sides", m_SideCharaGroup), FIELD("centre", m_CenterCharaGroup),
               OPTIONAL_FIELD("wispOffset", m_WispOffset), FIELD("wisp", m_wisp),
               FIELD("eventMark", m_eventMark), OPTIONAL_FIELD("dragonFactor", DragonPositionFactor),
               OPTIONAL_FIELD("centreFactor", CenterGroupPositionFactor),
               OPTIONAL_FIELD("sidesFactor", SideGroupPositionFactor),
               OPTIONAL_FIELD("wispFactor", WispPositionFactorX));

void TitleBackgroundMotionView::OnUpdate() {
    constexpr float DragonRise = 20;
    constexpr float SlowPart = 0.3f, FastPart = 0.5f; // of the remaining way, in each frame
    const Engine::Vector2 tilt = Engine::Accelerometer::Reading();
    Follow(*m_DragonOffset, {tilt.X * DragonPositionFactor, tilt.Y * DragonRise}, SlowPart);
    Follow(*m_SideCharaGroup, tilt * -SideGroupPositionFactor, SlowPart);
    Follow(*m_CenterCharaGroup, tilt * -CenterGroupPositionFactor, FastPart);
    if (!m_WispOffset) return;
    const Engine::Ref<Engine::SceneObject> wisp = m_WispOffset->Parent();
    Follow(*wisp, {-tilt.X * WispPositionFactorX, wisp->LocalPosition().Y}, SlowPart);
}

void TitleBackgroundMotionView::OpenWisp() {
    constexpr float FadeInTime = 0.3f;
    m_wisp->FadeTo(1, FadeInTime).SetEase(Ease::Linear);
    Tweens::Scale(m_wisp->Host(), 1, 1).SetEase(Ease::OutBounce);
    Engine::Timers::Once(this, FadeInTime, [this] { Host().SendUpwards("OpenTitleUiCanvas"); });
}

void TitleBackgroundMotionView::WaitingMotionStart() {
    Tweens::MoveLocal(*m_wisp->Host().Parent(), {-20, 7, 0}, 2)
        .SetEase(Ease::Linear)
        .SetEndless(Engine::Repeat::BackAndForth);
    Tweens::Scale(*m_eventMark, 1, 0.5f).SetEase(Ease::OutBounce);
    LogoAppear();
    OpenInc();
}

void TitleBackgroundMotionView::ResetMotion() {
    m_wisp->SetAlpha(0);
    m_wisp->Host().SetLocalScale(0);
    ResetLogo();
    ResetInc();
    m_eventMark->SetLocalScale(0);
}

} // namespace Gui
