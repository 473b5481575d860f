#pragma once

#include "features/battlePass/records/UserBattlePassModel.h"
#include "features/item/widgets/CommonItemModel.h"
#include "records/BannerMoveType.h"

#include <string>
#include <vector>

namespace Gui::BattlePass {

// A rank with its rewards on both tracks.
struct RewardLine {
    int32_t Rank = 0;
    bool WasUpgraded = false;        // the golden track is bought
    bool IsAchieved = false;         // the player has reached this rank
    bool IsNextRankAchieved = false; // and the next rank as well
    bool IsLast = false;
    CommonItemModel FreeReward, GoldReward;
};

// A task of the pass.
struct MissionLine {
    int32_t MissionId = 0;
    std::string MissionName;
    std::string OpenDate; // when it opens; empty once it is open
    std::string EndDate;  // time left until a daily task is reset: "あと5時間"
    Core::MissionMoveType MoveType{};
    int32_t Points = 0;
    int32_t ProgressCurrent = 0, ProgressMax = 0;
    bool IsDailyMission = false;

    bool IsComplete() const { return ProgressCurrent == ProgressMax; }
};

// Everything that the screen shows, computed from the server's data.
struct BattlePassViewModel {
    int32_t CurrentRank = 0, CurrentPoint = 0;
    int32_t PointFromPrev = 0, PointToNext = 0;
    std::string StartDate, EndDate, ToEndDate; // points count until EndDate, the result shows until ToEndDate
    bool WasUpgraded = false;
    bool CanUpgradeCost = false;
    CommonItemModel UpgradeCost;
    int32_t CharacterId = 0, CharacterAssetName = 0;
    float CharacterXposition = 0, CharacterYposition = 0, CharacterScale = 1;
    int32_t TipsId = 0;
    std::vector<RewardLine> RewardModels;
    std::vector<MissionLine> MissionModels;       // unfinished before finished, open before upcoming
    std::vector<CommonItemModel> ReceivedRewards; // given by the last reply

    int32_t MaxRank() const;
};

struct BattlePassCommand {
    using UserPass = CoreManager::BattlePass::UserBattlePassModel;

    static BattlePassViewModel CreateViewModel(const UserPass& pass);

private:
    static std::vector<RewardLine> CreateRewards(int32_t rank, const UserPass& pass);
    static std::vector<MissionLine> CreateMissions(const UserPass& pass);
    static int32_t GetMissionProgress(const CoreManager::BattlePass::BattlePassMissionGroupMasterModel& row,
                                      const UserPass& pass);
};

} // namespace Gui::BattlePass
