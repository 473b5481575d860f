#include "startup/title/ChristmasTitleBackgroundMotionView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/time/Shake.h"
#include "engine/widgets/Button.h"

namespace Gui {

using Engine::Ease;
using Engine::Tweens;

COMPONENT_TYPE(ChristmasTitleBackgroundMotionView, TitleBackgroundMotionView, FIELD("wispTap", m_wispTap));

void ChristmasTitleBackgroundMotionView::WaitingMotionStart() {
    // Moves the wisp's parent, so that the wisp itself can shake at the same time.
    constexpr float FloatTime = 2;
    Engine::SceneObject& floating = *m_wisp->Host().Parent();
    Tweens::MoveLocal(floating, {-30, 10, 0}, FloatTime)
        .SetEase(Ease::Linear)
        .SetEndless(Engine::Repeat::BackAndForth);
    Tweens::Scale(floating, 1.1f, FloatTime).SetEase(Ease::Linear).SetEndless(Engine::Repeat::BackAndForth);

    Tweens::Scale(*m_eventMark, 1, 0.5f).SetEase(Ease::OutBounce);
    LogoAppear();
    OpenInc();
    m_wispTap->Clicked.RemoveAll();
    m_wispTap->Clicked.Add(this, [this] { OnTapWisp(); });
}

// Taps are ignored while it shakes.
void ChristmasTitleBackgroundMotionView::OnTapWisp() {
    if (m_wispTapTweener.IsPlaying()) return;
    constexpr float Reach = 12; // with a larger value, its glow would flicker
    m_wispTapTweener = Engine::Shake(m_wisp->Host(), /*seconds=*/1, Reach, /*pushes=*/20, Ease::OutBounce);
}

} // namespace Gui
