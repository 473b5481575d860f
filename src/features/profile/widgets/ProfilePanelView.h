#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Friend {
struct ProfileModel;
}
namespace Engine {
class Label;
} // namespace Engine

namespace Gui {

class CommonCharacterIconHandler;
class StandingCharacter;

// A player's public profile: name, greeting, leader and progress (the part Profile).
class ProfilePanelView : public Core::BaseBehaviour {
    COMPONENT(ProfilePanelView)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    void Show(const CoreManager::Friend::ProfileModel& profile, const UnloadListAction& addUnloadList);
    void ShowLeader(int32_t characterId, const UnloadListAction& addUnloadList);

private:
    Engine::Ref<Engine::Label> m_userName, m_displayId, m_levelLabel, m_userMessage;
    Engine::Ref<Engine::Label> m_population, m_building, m_commander, m_weapon, m_collection;
    Engine::Ref<CommonCharacterIconHandler> m_leaderIcon;
    Engine::Ref<StandingCharacter> m_leader;
};

} // namespace Gui
