#include "features/profile/widgets/PlayerLevelUpMotionHelper.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(PlayerLevelUpMotionHelper, Core::BaseBehaviour, FIELD("window", m_motionWindow),
               FIELD("level", m_level), OPERATION(CloseMotionEffect));

void PlayerLevelUpMotionHelper::StartPlayerLevelUpMotion(int32_t level, Callback callback) {
    m_input = InputLock::Take();
    m_callback = std::move(callback);
    m_level->SetText(std::to_string(level));
    m_motionWindow->SetActive(true);
}

void PlayerLevelUpMotionHelper::CloseMotionEffect() {
    Afterglow::FadeOutLastFrame();
    if (m_callback) m_callback(); // may destroy this object, but only at the end of the frame
    Host().SetActive(false);
    m_input.Release();
}

} // namespace Gui
