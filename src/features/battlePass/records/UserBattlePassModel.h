#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Item {
struct ItemMainMasterModel;
}

namespace CoreManager::Present {
struct UserPresentModel;
}

namespace CoreManager::BattlePass {

struct BattlePassMainMasterModel;
struct BattlePassMissionGroupMasterModel;
struct BattlePassRewardGroupMasterModel;

// The player's progress in a pass.
struct BattlePassDataModel {
    int32_t MasterId{};
    int32_t PassRank{}; // 2 once the paid rewards are bought
    int32_t TotalPoint{};
    std::string LastModified;

    static const Engine::RecordType Type;
};

struct BattlePassMissionModel {
    int32_t BattlePassId{};
    int32_t MissionId{};
    int32_t MissionAchieve{};
    int32_t ClearCount{};
    int32_t ReceiveCount{};
    std::string LastModified; // a daily mission counts only on this day

    static const Engine::RecordType Type;
};

// How many rewards of a group have been paid out.
struct BattlePassReceivedRewardModel {
    int32_t RewardGroupId{};
    int32_t PassRank{};
    int32_t Progress{};

    static const Engine::RecordType Type;
};

// Everything about the current pass. The client puts it together itself; the server never sends it.
struct UserBattlePassModel {
    Engine::Ptr<BattlePassDataModel> BattlePassData;
    std::vector<Engine::Ptr<BattlePassMissionModel>> BattlePassMissions;
    std::vector<Engine::Ptr<BattlePassReceivedRewardModel>> BattlePassReceivedRewards;
    std::vector<Engine::Ptr<Present::UserPresentModel>> AddPresents; // rewards given by the last reply
    Engine::Ptr<const BattlePassMainMasterModel> BattlePassMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> UpgradeItemMaster;
    std::vector<Engine::Ptr<const BattlePassRewardGroupMasterModel>> FreeBattlePassRewardGroupMasters;
    std::vector<Engine::Ptr<const BattlePassRewardGroupMasterModel>> PaidBattlePassRewardGroupMasters;
    std::vector<Engine::Ptr<const BattlePassMissionGroupMasterModel>> BattlePassMissionGroupMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BattlePass
