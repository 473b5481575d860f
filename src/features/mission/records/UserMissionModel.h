#pragma once

#include "engine/data/Field.h"
#include "records/MissionKind.h"

namespace CoreManager::Mission {

struct MissionDetailMasterModel;
struct MissionMainMasterModel;

// One of the player's missions and how far it has come.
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

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Mission
