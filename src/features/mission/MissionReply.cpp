#include "features/mission/MissionManager.h"
#include "features/mission/records/UserMissionModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdateUserMissions(const Json& missions) {
    m_player.UserMissions = Read<Mission::UserMissionModel>(missions);
    const Engine::Ref<Mission::MissionManager> manager = Core::Library<Mission::MissionManager>();
    for (const auto& mission : m_player.UserMissions) manager->Link(*mission);
}

} // namespace CoreManager::Application
