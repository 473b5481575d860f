#include "features/enemy/EnemyManager.h"
#include "features/raid/RaidManager.h"
#include "framework/IntegerUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "records/MasterRows.h"

#include <algorithm>
#include <cmath>

// Look-ups in the raid tables.
namespace CoreManager::Raid {

using Engine::Ptr;

namespace {

template <class Row> auto Where(int32_t Row::*column, int32_t value) {
    return [column, value](const Row& row) { return row.*column == value; };
}

bool IsInForce(const RaidBattlePointBoostMasterModel& boost) {
    const auto& now = *Core::ServerTimer::Instance();
    return now.IsValidityDateTime(boost.StartAt, boost.EndAt) &&
           now.IsValidityTime(boost.StartTimeAt, boost.EndTimeAt);
}

// On its last day, a raid may end before the boss's usual hours are over.
Ptr<const RaidMainMasterModel> CapAtRaidEnd(const Ptr<const RaidMainMasterModel>& raid) {
    constexpr size_t dateLength = 8;
    if (raid->ToDate.empty() || !Core::ServerTimer::Instance()->IsToday(raid->ToDate)) return raid;
    const auto last = Engine::MakePtr<RaidMainMasterModel>(*raid);
    last->EndTimeAt = std::min(last->EndTimeAt, raid->ToDate.substr(dateLength));
    return last;
}

} // namespace

int32_t EnemyLevelModel::FullHp(int32_t level) const {
    const float correction = static_cast<float>(Deck->Enemies.front().HpCorrection) / 1000.f;
    return Core::IntegerUtils::Truncate(std::floor(correction * static_cast<float>(GetHPByLevel(level))));
}

Ptr<const RaidMainMasterModel> RaidManager::GetNextRaid(int32_t raidId) const {
    const auto& now = *Core::ServerTimer::Instance();
    const auto rowsOf = [raidId](const Ptr<const RaidMasterModel>& tables) {
        return Core::AllRows(tables, &RaidMasterModel::MainMasters,
                             Where(&RaidMainMasterModel::RaidId, raidId));
    };
    auto times = rowsOf(raidMasterModel);
    if (times.empty()) times = rowsOf(raidMasterForTeam);
    if (times.empty()) return nullptr;
    std::ranges::stable_sort(times, {}, [](const auto& row) { return row->StartTimeAt; });
    for (const auto& row : times)
        if (now.IsValidityTime(row->StartTimeAt, row->EndTimeAt)) return CapAtRaidEnd(row);
    for (const auto& row : times)
        if (now.IsAfterCurrentHour(row->StartTimeAt)) return row;
    return times.front();
}

bool RaidManager::IsRaidBossAppearing(Engine::DateTime dateTime) const {
    const auto raid = currentRaidId > 0 && raidMasterModel ? GetNextRaid(currentRaidId) : nullptr;
    if (!raid) return false;
    const auto& now = *Core::ServerTimer::Instance();
    return now.ConvertHHmmssToDateTime(raid->StartTimeAt) <= dateTime &&
           dateTime <= now.ConvertHHmmssToDateTime(raid->EndTimeAt);
}

Ptr<const RaidBossSettingGroupMasterModel> RaidManager::GetBossSettingBy(int32_t groupId,
                                                                         int32_t stage) const {
    return Core::FirstRow(raidMasterModel, &RaidMasterModel::BossSettingGroupMasters,
                          [&](const auto& row) { return row.SettingGroup == groupId && row.Stage == stage; });
}

Ptr<const RaidBossSettingGroupMasterModel> RaidManager::SettingOf(int32_t raidId, int32_t stage) const {
    return Core::FirstRow(raidMasterModel, &RaidMasterModel::BossSettingGroupMasters,
                          [&](const auto& row) { return row.RaidId == raidId && row.Stage == stage; });
}

Ptr<EnemyLevelModel> RaidManager::GetRaidBossEnemy(int32_t raidId, int32_t stage) const {
    const auto setting = SettingOf(raidId, stage);
    if (!setting) return nullptr;
    const auto deck = Core::FirstRow(raidMasterModel, &RaidMasterModel::EnemyDeckMasters,
                                     Where(&RaidEnemyDeckMasterModel::EnemyDeckId, setting->RaidEnemyDeckId));
    if (!deck) return nullptr;
    const auto boss = Core::Library<Enemy::EnemyManager>()->GetEnemyBy(deck->Enemies.front().Id);
    return boss ? Engine::MakePtr<EnemyLevelModel>(EnemyLevelModel{boss, deck}) : nullptr;
}

RaidManager::Rows<RaidRankingRewardGroupMasterModel>
RaidManager::GetRaidRankingRewardGroup(int32_t raidId, int32_t stage) const {
    const auto setting = SettingOf(raidId, stage);
    if (!setting) return {};
    return GetRaidRankingRewardGroup(setting->RaidRankingRewardGroup);
}
RaidManager::Rows<RaidRankingRewardGroupMasterModel>
RaidManager::GetRaidRankingRewardGroup(int32_t groupId) const {
    return Core::AllRows(raidMasterModel, &RaidMasterModel::RankingRewardGroupMasters,
                         Where(&RaidRankingRewardGroupMasterModel::RaidRewardGroup, groupId));
}

RaidManager::Rows<RaidBattleRewardGroupMasterModel>
RaidManager::GetRaidBattleRewardGroup(int32_t raidId, int32_t stage) const {
    const auto setting = SettingOf(raidId, stage);
    if (!setting) return {};
    return GetRaidBattleRewardGroup(setting->RaidBattleRewardGroup);
}
RaidManager::Rows<RaidBattleRewardGroupMasterModel>
RaidManager::GetRaidBattleRewardGroup(int32_t groupId) const {
    return Core::AllRows(raidMasterModel, &RaidMasterModel::BattleRewardGroupMasters,
                         Where(&RaidBattleRewardGroupMasterModel::RaidBattleRewardGroup, groupId));
}

Ptr<const RaidMainMasterModel> RaidManager::TeamRaid(int32_t raidId) const {
    return Core::FirstRow(raidMasterForTeam, &RaidMasterModel::MainMasters,
                          Where(&RaidMainMasterModel::RaidId, raidId));
}

RaidManager::Rows<RaidTeamGroupMasterModel> RaidManager::GetTeamGroup(int32_t raidId) const {
    const auto raid = TeamRaid(raidId);
    if (!raid) return {};
    return Core::AllRows(raidMasterForTeam, &RaidMasterModel::TeamGroupMasters,
                         Where(&RaidTeamGroupMasterModel::RaidTeamGroupId, raid->RaidTeamGroupId));
}

RaidManager::Rows<RaidTeamRankRewardGroupMasterModel> RaidManager::GetTeamRankRewards(int32_t raidId) const {
    const auto raid = TeamRaid(raidId);
    if (!raid) return {};
    auto rows = Core::AllRows(raidMasterForTeam, &RaidMasterModel::TeamRankRewradGroupMasters,
                              Where(&RaidTeamRankRewardGroupMasterModel::RaidTeamRankRewardGroupId,
                                    raid->RaidTeamRankRewardGroupId));
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row->RewardRankType; });
    return rows;
}

RaidManager::BoostConditions RaidManager::GetValidBoostConditions(int32_t raidId) const {
    const auto boost =
        Core::FirstRow(raidMasterModel, &RaidMasterModel::BattlePointBoostMasters,
                       [&](const auto& row) { return row.RaidId == raidId && IsInForce(row); });
    if (!boost) return {};
    return Core::AllRows(raidMasterModel, &RaidMasterModel::BattlePointBoostConditionMasters,
                         Where(&RaidBattlePointBoostConditionMasterModel::BoostConditionGroupId,
                               boost->BoostConditionGroupId));
}

int32_t RaidManager::GetBoostConditionMatchedCount(const RaidBattlePointBoostConditionMasterModel& condition,
                                                   const std::vector<int32_t>& characterIds) {
    return static_cast<int32_t>(std::ranges::count_if(condition.Characters(), [&](int32_t id) {
        return std::ranges::find(characterIds, id) != characterIds.end();
    }));
}

float RaidManager::GetBoostValue(int32_t raidId, const std::vector<int32_t>& characterIds) const {
    float value = 1;
    for (const auto& condition : GetValidBoostConditions(raidId)) {
        const bool isForAll = condition->BoostType == static_cast<int32_t>(RaidDamagePointBoostType::ALL);
        const int32_t times = isForAll ? 1 : GetBoostConditionMatchedCount(*condition, characterIds);
        value += static_cast<float>(times * condition->BoostValue) / 1000.f;
    }
    return value;
}

RaidManager::BoostConditions RaidManager::GetCharacterBoostCondition(int32_t raidId) const {
    BoostConditions conditions;
    for (const auto& boost :
         Core::AllRows(raidMasterModel, &RaidMasterModel::BattlePointBoostMasters,
                       [&](const auto& row) { return row.RaidId == raidId && IsInForce(row); }))
        std::ranges::copy(GetCharacterBoostConditionBy(boost->BoostConditionGroupId),
                          std::back_inserter(conditions));
    return conditions;
}

RaidManager::BoostConditions RaidManager::GetCharacterBoostConditionBy(int32_t groupId) const {
    return Core::AllRows(
        raidMasterModel, &RaidMasterModel::BattlePointBoostConditionMasters, [&](const auto& row) {
            return row.BoostConditionGroupId == groupId &&
                   row.BoostType == static_cast<int32_t>(RaidDamagePointBoostType::CHARACTER);
        });
}

} // namespace CoreManager::Raid
