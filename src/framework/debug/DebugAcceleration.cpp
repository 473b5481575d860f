#include "framework/debug/DebugAcceleration.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/input/Accelerometer.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Shake.h"
#include "engine/widgets/Button.h"

namespace Sandbox {

using Engine::Ease;
using Engine::Tweens;
using Engine::Vector3;

COMPONENT_TYPE(DebugAcceleration, Core::BaseBehaviour, FIELD("dragon", m_DragonOffset),
               FIELD("sides", m_SideCharaGroup), FIELD("centre", m_CenterCharaGroup), FIELD("wisp", m_wisp),
               FIELD("wispTap", m_wispTap), FIELD("dragonFactor", DragonPositionFactor),
               FIELD("centreFactor", CenterGroupPositionFactor),
               FIELD("sidesFactor", SideGroupPositionFactor));

void DebugAcceleration::OnStart() {
    StartRoutine(Open());
}

Engine::Routine DebugAcceleration::Open() {
    ResetWisp();
    co_await Engine::Seconds(1);
    OpenWisp();
}

void DebugAcceleration::OnUpdate() {
    constexpr float DragonRise = 20;
    const auto moveHalfway = [](Engine::SceneObject& layer, float x, float y) {
        const Vector3 place = layer.LocalPosition();
        layer.SetLocalPosition(place + (Vector3{x, y} - place) * 0.5f);
    };
    const Vector3 acceleration = Engine::Accelerometer::Reading();
    moveHalfway(*m_DragonOffset, acceleration.X * DragonPositionFactor, acceleration.Y * DragonRise);
    moveHalfway(*m_SideCharaGroup, -acceleration.X * SideGroupPositionFactor,
                -acceleration.Y * SideGroupPositionFactor);
    moveHalfway(*m_CenterCharaGroup, -acceleration.X * CenterGroupPositionFactor,
                -acceleration.Y * CenterGroupPositionFactor);
}

void DebugAcceleration::ResetWisp() {
    m_wisp->SetAlpha(0);
    m_wisp->Host().SetLocalScale(0);
}

void DebugAcceleration::OpenWisp() {
    constexpr float FadeTime = 0.3f, GrowthTime = 1;
    m_wisp->FadeTo(1, FadeTime).SetEase(Ease::Linear);
    Tweens::Scale(m_wisp->Host(), 1, GrowthTime).SetEase(Ease::OutBounce).OnComplete(this, [this] {
        WispFloat();
        m_wispTap->Clicked.RemoveAll();
        m_wispTap->Clicked.Add(this, [this] { OnTapWisp(); });
    });
}

void DebugAcceleration::WispFloat() {
    constexpr auto BackAndForth = Engine::Repeat::BackAndForth;
    constexpr float OneWay = 2; // seconds
    Engine::SceneObject& floating = *m_wisp->Host().Parent();
    Tweens::MoveLocal(floating, {-30, 10, 0}, OneWay).SetEase(Ease::Linear).SetEndless(BackAndForth);
    Tweens::Scale(floating, {1.1f, 1.1f, 0}, OneWay).SetEase(Ease::Linear).SetEndless(BackAndForth);
}

// Taps are ignored while the wisp is still shaking.
void DebugAcceleration::OnTapWisp() {
    if (!m_wispTapTweener.IsPlaying())
        m_wispTapTweener =
            Engine::Shake(m_wisp->Host(), /*seconds=*/1, /*strength=*/30, /*pushes=*/20, Ease::OutBounce);
}

} // namespace Sandbox
