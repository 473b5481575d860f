#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Engine {
class Label;
}

namespace Gui {

// Plays the animation for the player's new level. Input is off until it ends.
class PlayerLevelUpMotionHelper : public Core::BaseBehaviour {
    COMPONENT(PlayerLevelUpMotionHelper)
public:
    void StartPlayerLevelUpMotion(int32_t level, Callback callback);
    void CloseMotionEffect(); // called by the animation at its end

private:
    Engine::Ref<Engine::SceneObject> m_motionWindow;
    Engine::Ref<Engine::Label> m_level;
    Callback m_callback;
    InputLock m_input;
};

} // namespace Gui
