#include "features/mission/MissionManager.h"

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
    if (!MissionMaster) return;
    const auto row = [&](const auto& found) {
        return std::shared_ptr<std::remove_reference_t<decltype(found)>>(MissionMaster.Shared(), &found);
    };
    for (const MissionMainMasterModel& main : MissionMaster->MissionMainMasters)
        if (!mission.MainMaster && main.MissionBaseId == mission.MissionBaseId)
            mission.MainMaster = row(main);
    const std::vector<MissionDetailMasterModel>* details = nullptr;
    switch (mission.MissionKind) {
    case Core::MissionKind::NORMAL:
        details = &MissionMaster->MissionNormalMasters;
        break;
    case Core::MissionKind::DAILY:
        details = &MissionMaster->MissionDailyMasters;
        break;
    case Core::MissionKind::EVENT:
        details = &MissionMaster->MissionEventMasters;
        break;
    default:
        return;
    }
    for (const MissionDetailMasterModel& detail : *details)
        if (!mission.DetailMaster && detail.MissionBaseId == mission.MissionBaseId &&
            detail.MissionId == mission.MissionId && detail.MissionIndex == mission.MissionIndex)
            mission.DetailMaster = row(detail);
}

} // namespace CoreManager::Mission
