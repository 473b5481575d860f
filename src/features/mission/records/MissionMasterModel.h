#pragma once

#include "engine/data/Field.h"
#include "records/MissionKind.h"

namespace CoreManager::Mission {

// A group of missions.
struct MissionMainMasterModel {
    int32_t MissionBaseId{};
    ::Core::MissionKind MissionKind{};
    int32_t WeekDisplay{}; // the Core::WeekType on which a daily group is listed
    std::string FromDate;  // the period of an event
    std::string ToDate;

    static const Engine::RecordType Type;
};

// A step of a mission.
struct MissionDetailMasterModel {
    int32_t MissionBaseId{}; // its group
    int32_t MissionId{};
    int32_t MissionIndex{};
    std::string MissionName;
    int32_t MissionRelease{};
    int32_t IsEnable{};
    int32_t MissionAchieve{}; // what is counted: a MissionAchieveType
    int32_t MissionCondition{};
    int32_t MissionCount{};  // how many it takes
    int32_t MissionMove{};   // where its button leads: a MissionMoveType
    int32_t MissionItemId{}; // the reward
    int32_t MissionItemKind{};
    int32_t MissionItemAmount{};
    int32_t MissionResetType{};

    static const Engine::RecordType Type;
};

struct MissionMasterModel {
    std::vector<MissionMainMasterModel> MissionMainMasters;
    std::vector<MissionDetailMasterModel> MissionNormalMasters;
    std::vector<MissionDetailMasterModel> MissionDailyMasters;
    std::vector<MissionDetailMasterModel> MissionEventMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Mission
