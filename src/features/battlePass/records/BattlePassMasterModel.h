#pragma once

#include "engine/data/Field.h"

namespace CoreManager::BattlePass {

struct BattlePassMainMasterModel {
    int32_t BattlePassId{};
    int32_t UpgradeRequireItemKind{}; // what the paid rewards cost
    int32_t UpgradeRequireItemId{};
    int32_t UpgradeRequireCost{};
    std::string FromDate;
    std::string ToDate;    // the last moment to win points
    std::string ToDateEnd; // the result is shown until then
    int32_t BattlePassMissionGroupId{};
    int32_t RewardGroupId{};        // the free rewards; they also define the ranks
    int32_t UpgradeRewardGroupId{}; // the paid ones
    int32_t RecommendCharacterId{};
    std::string FullCharacterPosition; // "x:y:scale", the scale in thousandths
    int32_t TipsId{};

    static const Engine::RecordType Type;
};

// The reward of a rank.
struct BattlePassRewardGroupMasterModel {
    int32_t BattlePassRewardGroupId{};
    int32_t Index{};        // the rank
    int32_t ArchivePoint{}; // the points at which it begins
    int32_t ItemKind{};
    int32_t ItemId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

struct BattlePassMissionGroupMasterModel {
    int32_t BattlePassMissionGroupId{};
    int32_t MissionId{};
    int32_t Index{};
    int32_t MissionAchieve{};
    std::string Name;
    int32_t ItemId{};
    int32_t Count{};            // how many times it must be done
    int32_t StartRequireTime{}; // opens this many minutes after the pass
    int32_t MissionMove{};      // where its button leads: a MissionMoveType
    int32_t Amount{};           // the points it gives
    int32_t ResetType{};        // 0: counts for the whole pass; 1: for a day

    static const Engine::RecordType Type;
};

struct BattlePassMasterModel {
    std::vector<BattlePassMainMasterModel> BattlePassMainMasters;
    std::vector<BattlePassRewardGroupMasterModel> BattlePassRewardGroupMasters;
    std::vector<BattlePassMissionGroupMasterModel> BattlePassMissionGroupMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BattlePass
