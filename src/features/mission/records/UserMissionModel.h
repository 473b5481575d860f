#pragma once

#include "engine/data/Field.h"
#include "features/mission/records/MissionMasterModel.h"
#include "records/MissionKind.h"

namespace CoreManager::Mission {

// One of the player's missions, with its progress.
struct UserMissionModel {
    std::string MissionCd;
    int32_t MissionBaseId{};
    int32_t MissionId{};
    ::Core::MissionKind MissionKind{};
    int32_t MissionIndex{};
    int32_t ClearCount{};
    int32_t ReceiveCount{};
    Engine::Ptr<const MissionMainMasterModel> MainMaster;
    Engine::Ptr<const MissionDetailMasterModel> DetailMaster;

    const std::string& MissionText() const { return DetailMaster->MissionName; }
    int32_t MissionCount() const { return DetailMaster->MissionCount; }
    // All false if the master data doesn't have this step of the mission.
    bool IsReceivable() const { return DetailMaster && ClearCount >= MissionCount(); }
    bool IsCompleteMission() const { return Counts(MissionAchieveType::Complete); }
    bool IsCmMission() const { return Counts(MissionAchieveType::WatchAdvertise); }

    static const Engine::RecordType Type;

private:
    bool Counts(MissionAchieveType type) const {
        return DetailMaster && DetailMaster->MissionAchieve == static_cast<int32_t>(type);
    }
};

} // namespace CoreManager::Mission
