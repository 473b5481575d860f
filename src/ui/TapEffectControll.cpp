#include "ui/TapEffectControll.h"

#include "engine/input/InputDispatcher.h"
#include "engine/particles/Particles.h"

namespace Gui {

COMPONENT_TYPE(TapEffectControll, Core::BaseBehaviour, FIELD("canvas", m_tapCanvas),
               FIELD("parent", m_EffectParent), FIELD("tap", _tapEffect), FIELD("hold", _holdEffect));

void TapEffectControll::ActiveTapEffect(bool isActive) {
    m_tapCanvas->SetActive(isActive);
}

void TapEffectControll::PlayHoldEffect() {
    _holdEffect->Play();
    _tapEffect->Stop();
}

void TapEffectControll::StopHoldEffect() {
    _holdEffect->Stop();
}

void TapEffectControll::OnUpdate() {
    const std::vector<Engine::InputDispatcher::Touch>& touches =
        Engine::InputDispatcher::Instance().Touches();
    const bool wasHeld = std::exchange(m_isHeld, !touches.empty());
    if (!m_isHeld) {
        _tapEffect->Stop();
        _holdEffect->Stop();
        return;
    }
    m_EffectParent->SetAnchoredPosition(touches.front().Position);
    if (!wasHeld) _tapEffect->Play();
}

} // namespace Gui
