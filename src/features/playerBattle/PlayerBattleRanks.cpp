#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "player/UserInfoModel.h"

#include <algorithm>
#include <stdexcept>

// Ranks, as bands of points. Where bands overlap, the first one counts.

namespace CoreManager::PlayerBattle {

using Engine::Json;
using Engine::Ptr;

namespace {

const PlayerBattleRankRewardModel* BandOf(const PlayerBattleDataModel& data, int32_t placeOrPoints) {
    const auto found = std::ranges::find_if(data.PlayerBattleRankRewards,
                                            [&](const auto& row) { return row->Covers(placeOrPoints); });
    return found == data.PlayerBattleRankRewards.end() ? nullptr : found->Get();
}

// Returns 0 if no band covers the points.
int32_t RankTypeAt(const PlayerBattleDataModel& data, int32_t points) {
    const PlayerBattleRankRewardModel* band = BandOf(data, points);
    return band ? band->RankType : 0;
}

const PlayerBattleRankRewardModel* BandOfRank(const PlayerBattleDataModel& data, int32_t rankType) {
    const auto found = std::ranges::find(data.PlayerBattleRankRewards, rankType,
                                         [](const auto& row) { return row->RankType; });
    return found == data.PlayerBattleRankRewards.end() ? nullptr : found->Get();
}

} // namespace

const PlayerBattleDataModel& PlayerBattleManager::GetExistingData(int32_t playerBattleAreaId) const {
    const auto data = GetPlayerBattleData(playerBattleAreaId);
    if (!data) throw std::invalid_argument("invalid player battle area id");
    return *data;
}

int32_t PlayerBattleManager::GetRankBattleRankTypeBy(int32_t playerBattleAreaId, int32_t point) const {
    const auto data = GetPlayerBattleData(playerBattleAreaId);
    if (!data) return 0;
    const bool isCovered = BandOf(*data, point) != nullptr;
    return RankTypeAt(*data, isCovered ? point : 0);
}

int32_t PlayerBattleManager::GetRankBattleByRankType(int32_t playerBattleAreaId,
                                                     const PlayerBattleUserModel* targetUser) const {
    const PlayerBattleDataModel& data = GetExistingData(playerBattleAreaId);
    const auto previous = GetPlayerRankBattlePreviousPointData(playerBattleAreaId);
    int32_t points = 0;
    if (targetUser)
        points = targetUser->TotalPoint;
    else if (data.PlayerBattleUser)
        points = data.PlayerBattleUser->TotalPoint;
    else if (previous) // the player hasn't entered this contest yet
        points = previous->TotalPoint;
    return RankTypeAt(data, points);
}

int32_t PlayerBattleManager::GetRankBattleByPreviousRank(int32_t playerBattleAreaId) const {
    const PlayerBattleDataModel& data = GetExistingData(playerBattleAreaId);
    const auto previous = GetPlayerRankBattlePreviousPointData(playerBattleAreaId);
    int32_t points = 0;
    if (data.PlayerBattleUser)
        points = data.PlayerBattleUser->PreviousRankPoint;
    else if (previous) // the player hasn't entered this contest yet
        points = previous->PreviousRankPoint;
    return RankTypeAt(data, points);
}

int32_t PlayerBattleManager::GetPlayerRankBattlePreviousHighestRank(int32_t playerBattleAreaId) const {
    const PlayerBattleDataModel& data = GetExistingData(playerBattleAreaId);
    const auto previous = GetPlayerRankBattlePreviousPointData(playerBattleAreaId);
    // A rank only counts if this contest has it, too.
    if (data.PlayerBattleUser && BandOfRank(data, data.PlayerBattleUser->HighestAchieveRank))
        return data.PlayerBattleUser->HighestAchieveRank;
    if (previous && BandOfRank(data, previous->HighestAchieveRank)) return previous->HighestAchieveRank;
    return RankTypeAt(data, /*points=*/0);
}

Ptr<PlayerRankBattlePreviousPointModel>
PlayerBattleManager::GetPlayerRankBattlePreviousPointData(int32_t playerBattleAreaId) const {
    const auto data = GetPlayerBattleData(playerBattleAreaId);
    return data && !data->PlayerRankBattlePreviousPoints.empty()
               ? data->PlayerRankBattlePreviousPoints.front()
               : nullptr;
}

void PlayerBattleManager::SetPlayerBattleUserRankType(const PlayerBattleDataModel& data,
                                                      PlayerBattleUserModel& user) const {
    if (!data.IsRanked()) return;
    user.RankType = RankTypeAt(data, user.TotalPoint);
    if (user.UserCd == Player().UserInfo->UserCd) // the call below only knows the player's own
        user.PreviousRankPointByRankType = GetRankBattleByPreviousRank(data.PlayerBattleAreaId);
}

PlayerBattleLastRanking PlayerBattleManager::ReadLastRanking(int32_t playerBattleAreaId,
                                                             const Json& reply) const {
    PlayerBattleLastRanking ranking;
    if (const Json rank = reply["rank"]) ranking.Rank = rank.ToInt();
    const int32_t points = reply["totalPoint"] ? reply["totalPoint"].ToInt() : -1; // -1: the lowest rank
    const auto data = GetPlayerBattleData(playerBattleAreaId);
    if (!data) return ranking;
    if (data->IsRanked()) ranking.RankType = GetRankBattleRankTypeBy(playerBattleAreaId, points);

    if (ranking.Rank == -1) return ranking; // without a place, there is no reward
    const PlayerBattleRankRewardModel* reward =
        data->IsRanked() ? BandOfRank(*data, ranking.RankType) : BandOf(*data, ranking.Rank);
    if (!reward) return ranking;
    const auto isUsed = [](const PlayerBattleRankRewardItemModel& slot) {
        return slot.ItemKind != Core::ItemType::INVALID && slot.ItemId != 0 && slot.ItemAmount != 0;
    };
    std::ranges::copy_if(reward->Items, std::back_inserter(ranking.Items), isUsed);
    return ranking;
}

} // namespace CoreManager::PlayerBattle
