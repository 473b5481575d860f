#pragma once

#include "features/deck/widgets/CharacterBoostViewModel.h"
#include "features/item/widgets/CommonItemModel.h"
#include "features/raid/records/RaidMasterModel.h"
#include "features/raid/records/RaidStatusModel.h"
#include "features/raid/widgets/RaidBossViewModel.h"
#include "features/raid/widgets/RaidRewardsViewModel.h"

namespace CoreManager::User {
struct UserInfoModel;
}

namespace Gui::RaidTop {

// Characters that give more damage points in a battle.
struct RaidPointBoostViewModel {
    Engine::Ptr<const CoreManager::Raid::RaidBattlePointBoostConditionMasterModel> BoostCondition;
    std::vector<Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>> Characters;
};

// Everything that the raid screen shows, created from each reply of the server.
struct RaidTopViewModel {
    CoreManager::Raid::RaidType RaidType{};
    int32_t ShopId{};
    RaidBossViewModel CurrentBoss;
    std::vector<RaidBossViewModel> BeatedBossList; // the latest first
    std::string EventTitle;
    std::string BattleStartDate; // "HHmmss": the boss's current or next time
    std::string BattleEndDate;
    std::string EventStartDate;
    std::string EventEndDate;
    std::vector<RaidPointBoostViewModel> BoostModels;
    std::vector<RaidRewardsViewModel> BattleRewards;                              // the highest damage first
    std::vector<RaidRewardsViewModel> RankindRewards;                             // for places in the ranking
    std::vector<Engine::Ptr<CoreManager::Raid::RaidRewardModel>> ReceivedRewards; // since the last visit
    int32_t BackgroundId{};
    std::vector<std::string> Tips;
    std::vector<Engine::Ptr<CoreManager::Character::UserCharacterModel>> MainDeckCharacters;

    CharacterBoostViewModel GetPointBoostModel() const;
};

} // namespace Gui::RaidTop
