#include "features/mission/MissionManager.h"

#include "records/MasterRows.h"

namespace CoreManager::Mission {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Mission);

} // namespace

void MissionManager::Initialize() {
    LoadMasterData(Service, MissionMaster);
}
void MissionManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void MissionManager::Link(UserMissionModel& mission) const {
    mission.MainMaster =
        Core::FirstRow(MissionMaster, &MissionMasterModel::MissionMainMasters,
                       [&](const auto& main) { return main.MissionBaseId == mission.MissionBaseId; });
    const auto findStep = [&](auto table) {
        mission.DetailMaster = Core::FirstRow(MissionMaster, table, [&](const auto& step) {
            return step.MissionBaseId == mission.MissionBaseId && step.MissionId == mission.MissionId &&
                   step.MissionIndex == mission.MissionIndex;
        });
    };
    switch (mission.MissionKind) {
    case Core::MissionKind::NORMAL:
        return findStep(&MissionMasterModel::MissionNormalMasters);
    case Core::MissionKind::DAILY:
        return findStep(&MissionMasterModel::MissionDailyMasters);
    case Core::MissionKind::EVENT:
        return findStep(&MissionMasterModel::MissionEventMasters);
    default:
        break;
    }
}

} // namespace CoreManager::Mission
