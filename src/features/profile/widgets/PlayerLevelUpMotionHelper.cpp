#include "features/profile/widgets/PlayerLevelUpMotionHelper.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "network/player/UserManager.h"

namespace Gui {

COMPONENT_TYPE(PlayerLevelUpMotionHelper, Core::BaseBehaviour, FIELD("window", m_motionWindow),
               FIELD("level", m_level), OPERATION(CloseMotionEffect));

void PlayerLevelUpMotionHelper::StartPlayerLevelUpMotion(Callback callback) {
    m_input = InputLock::Take();
    m_callback = std::move(callback);
    m_level->SetText(std::to_string(CoreManager::User::Player().UserInfo->Level));
    m_motionWindow->SetActive(true);
}

void PlayerLevelUpMotionHelper::CloseMotionEffect() {
    if (m_callback) m_callback();
    Host().SetActive(false);
    m_input.Release();
}

} // namespace Gui
