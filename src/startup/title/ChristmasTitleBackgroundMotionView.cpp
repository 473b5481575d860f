#include "startup/title/ChristmasTitleBackgroundMotionView.h"

#include "engine/Random.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"

namespace Gui {

using Engine::Ease;
using Engine::Tweens;

COMPONENT_TYPE(ChristmasTitleBackgroundMotionView, TitleMotionBaseView, FIELD("dragon", m_DragonOffset),
               FIELD("sides", m_SideCharaGroup), FIELD("centre", m_CenterCharaGroup), FIELD("wisp", m_wisp),
               FIELD("wispTap", m_wispTap), FIELD("eventMark", m_eventMark),
               OPTIONAL_FIELD("dragonFactor", DragonPositionFactor),
               OPTIONAL_FIELD("centreFactor", CenterGroupPositionFactor),
               OPTIONAL_FIELD("sidesFactor", SideGroupPositionFactor));

void ChristmasTitleBackgroundMotionView::OnUpdate() {
    constexpr float DragonRise = 20;
    const Engine::Vector2 tilt = Tilt();
    Follow(*m_DragonOffset, {tilt.X * DragonPositionFactor, tilt.Y * DragonRise}, 0.3f);
    Follow(*m_SideCharaGroup, tilt * -SideGroupPositionFactor, 0.3f);
    Follow(*m_CenterCharaGroup, tilt * -CenterGroupPositionFactor, 0.5f);
}

void ChristmasTitleBackgroundMotionView::OpenWisp() {
    m_wisp->FadeTo(1, 0.3f).SetEase(Ease::Linear);
    Tweens::Scale(m_wisp->Host(), 1, 1).SetEase(Ease::OutBounce);
    Engine::Timers::Once(this, 0.3f, [this] { Host().SendUpwards("OpenTitleUiCanvas"); });
}

void ChristmasTitleBackgroundMotionView::WaitingMotionStart() {
    Engine::SceneObject& floating = *m_wisp->Host().Parent();
    Tweens::MoveLocal(floating, {-30, 10, 0}, 2)
        .SetEase(Ease::Linear)
        .SetEndless(Engine::Repeat::BackAndForth);
    Tweens::Scale(floating, 1.1f, 2).SetEase(Ease::Linear).SetEndless(Engine::Repeat::BackAndForth);
    Tweens::Scale(*m_eventMark, 1, 0.5f).SetEase(Ease::OutBounce);
    LogoAppear();
    OpenInc();
    m_wispTap->Clicked.RemoveAll();
    m_wispTap->Clicked.Add(this, [this] { OnTapWisp(); });
}

// A touch while it still shakes is ignored.
void ChristmasTitleBackgroundMotionView::OnTapWisp() {
    if (m_wispTapTweener.IsPlaying()) return;
    constexpr int Shakes = 20;
    constexpr float Strength = 30;
    Engine::SceneObject& wisp = m_wisp->Host();
    const Engine::Vector3 rest = wisp.LocalPosition();
    Engine::Sequence shake(this);
    for (int i = 1; i <= Shakes; ++i) {
        const float strength = i == Shakes ? 0 : Strength;
        const Engine::Vector3 place{rest.X + Engine::Random::Float(-strength, strength),
                                    rest.Y + Engine::Random::Float(-strength, strength), rest.Z};
        shake.Append(Tweens::MoveLocal(wisp, place, 1.0f / Shakes));
    }
    m_wispTapTweener = shake;
}

} // namespace Gui
