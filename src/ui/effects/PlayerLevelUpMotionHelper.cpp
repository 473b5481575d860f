#include "ui/effects/PlayerLevelUpMotionHelper.h"

#include "engine/stage/SceneObject.h"
#include "ui/EventSystemUtils.h"

namespace Gui {

COMPONENT_TYPE(PlayerLevelUpMotionHelper, Core::BaseBehaviour, FIELD("window", m_motionWindow),
               OPERATION(CloseMotionEffect));

void PlayerLevelUpMotionHelper::StartPlayerLevelUpMotion(Callback callback) {
    EventSystemUtils::Instance()->SetEventSystem(false);
    m_callback = std::move(callback);
    m_motionWindow->SetActive(true);
}

void PlayerLevelUpMotionHelper::CloseMotionEffect() {
    if (m_callback) m_callback();
    Host().SetActive(false);
    EventSystemUtils::Instance()->SetEventSystem(true);
}

} // namespace Gui
