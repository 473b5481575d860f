#pragma once

#include "framework/SimpleSingleTone.h"

namespace Engine {
class Particles;
}

namespace Gui {

// Sparks where the player touches the screen, above everything else.
class TapEffectControll : public Core::SimpleSingleTone<TapEffectControll> {
    COMPONENT(TapEffectControll)
public:
    void ActiveTapEffect(bool isActive);
    void PlayHoldEffect(); // in place of the sparks, while the finger stays down
    void StopHoldEffect();

    void OnUpdate() override;

private:
    Engine::Ref<Engine::SceneObject> m_tapCanvas;
    Engine::Ref<Engine::SceneObject> m_EffectParent;
    Engine::Ref<Engine::Particles> _tapEffect, _holdEffect;
    bool m_isHeld = false;
};

} // namespace Gui
