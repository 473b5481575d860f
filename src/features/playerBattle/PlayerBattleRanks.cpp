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
    return found == data.PlayerBattleRankRewards.end() ? nullptr : &**found;
}

int32_t RankTypeAt(const PlayerBattleDataModel& data, int32_t points) {
    const PlayerBattleRankRewardModel* band = BandOf(data, points);
    return band ? band->RankType : 0;
}

const PlayerBattleRankRewardModel* BandOfRank(const PlayerBattleDataModel& data, int32_t rankType) {
    const auto found = std::ranges::find(data.PlayerBattleRankRewards, rankType,
                                         [](const auto& row) { return row->RankType; });
    return found == data.PlayerBattleRankRewards.end() ? nullptr : &**found;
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
    return BandOf(*data, point) ? RankTypeAt(*data, point) : RankTypeAt(*data, 0);
}

int32_t PlayerBattleManager::GetRankBattleByRankType(int32_t playerBattleAreaId,
                                                     const PlayerBattleUserModel* targetUser) const {
    const PlayerBattleDataModel& data = GetExistingData(playerBattleAreaId);
    const auto before = GetPlayerRankBattlePreviousPointData(playerBattleAreaId);
    return RankTypeAt(data, targetUser              ? targetUser->TotalPoint
                            : data.PlayerBattleUser ? data.PlayerBattleUser->TotalPoint
                            : before                ? before->TotalPoint
                                                    : 0);
}

int32_t PlayerBattleManager::GetRankBattleByPreviousRank(int32_t playerBattleAreaId) const {
    const PlayerBattleDataModel& data = GetExistingData(playerBattleAreaId);
    const auto before = GetPlayerRankBattlePreviousPointData(playerBattleAreaId);
    return RankTypeAt(data, data.PlayerBattleUser ? data.PlayerBattleUser->PreviousRankPoint
                            : before              ? before->PreviousRankPoint
                                                  : 0);
}

int32_t PlayerBattleManager::GetPlayerRankBattlePreviousHighestRank(int32_t playerBattleAreaId) const {
    const PlayerBattleDataModel& data = GetExistingData(playerBattleAreaId);
    const auto before = GetPlayerRankBattlePreviousPointData(playerBattleAreaId);
    if (data.PlayerBattleUser && BandOfRank(data, data.PlayerBattleUser->HighestAchieveRank))
        return data.PlayerBattleUser->HighestAchieveRank;
    if (before && BandOfRank(data, before->HighestAchieveRank)) return before->HighestAchieveRank;
    return RankTypeAt(data, 0);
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
    if (user.UserCd == Player().UserInfo->UserCd)
        user.PreviousRankPointByRankType = GetRankBattleByPreviousRank(data.PlayerBattleAreaId);
}

PlayerBattleLastRanking PlayerBattleManager::ReadLastRanking(int32_t playerBattleAreaId,
                                                             const Json& reply) const {
    PlayerBattleLastRanking ranking;
    if (const Json rank = reply["rank"]) ranking.Rank = rank.ToInt();
    const int32_t points = reply["totalPoint"] ? reply["totalPoint"].ToInt() : -1;
    const auto data = GetPlayerBattleData(playerBattleAreaId);
    if (!data || data->IsRanked()) ranking.RankType = GetRankBattleRankTypeBy(playerBattleAreaId, points);
    if (!data || ranking.Rank == -1) return ranking;
    const PlayerBattleRankRewardModel* row =
        data->IsRanked() ? BandOfRank(*data, ranking.RankType) : BandOf(*data, ranking.Rank);
    if (!row) return ranking;
    std::ranges::copy_if(row->Items, std::back_inserter(ranking.Items), [](const auto& item) {
        return item.ItemKind != Core::ItemType::INVALID && item.ItemId != 0 && item.ItemAmount != 0;
    });
    return ranking;
}

} // namespace CoreManager::PlayerBattle
