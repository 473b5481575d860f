#include "startup/title/ChristmasTitleBackgroundMotionView.h"

#include "engine/Random.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/widgets/Button.h"

namespace Gui {

using Engine::Ease;
using Engine::Tweens;

COMPONENT_TYPE(ChristmasTitleBackgroundMotionView, TitleBackgroundMotionView, FIELD("wispTap", m_wispTap));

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
