#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Engine {
class Label;
}

namespace Gui {

// Celebrates that the player has reached a new level. Until it is over, nothing can be touched.
class PlayerLevelUpMotionHelper : public Core::BaseBehaviour {
    COMPONENT(PlayerLevelUpMotionHelper)
public:
    void StartPlayerLevelUpMotion(int32_t level, Callback callback);
    void CloseMotionEffect(); // its animation calls this at its end

private:
    Engine::Ref<Engine::SceneObject> m_motionWindow;
    Engine::Ref<Engine::Label> m_level;
    Callback m_callback;
    InputLock m_input;
};

} // namespace Gui
