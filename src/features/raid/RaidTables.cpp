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
    const auto& timer = *Core::ServerTimer::Instance();
    return timer.IsValidityDateTime(boost.StartAt, boost.EndAt) &&
           timer.IsValidityTime(boost.StartTimeAt, boost.EndTimeAt);
}

// On its last day, a raid may end before the boss's usual hours are over.
Ptr<const RaidMainMasterModel> CapAtRaidEnd(const Ptr<const RaidMainMasterModel>& raid) {
    constexpr size_t dateLength = 8; // ToDate is "yyyyMMddHHmmss", the time of day follows the date
    if (raid->ToDate.empty() || !Core::ServerTimer::Instance()->IsToday(raid->ToDate)) return raid;
    const auto lastDay = Engine::MakePtr<RaidMainMasterModel>(*raid);
    lastDay->EndTimeAt = std::min(lastDay->EndTimeAt, raid->ToDate.substr(dateLength));
    return lastDay;
}

} // namespace

int32_t EnemyLevelModel::FullHp(int32_t level) const {
    const float correction = static_cast<float>(Deck->Enemies.front().HpCorrection) / 1000.f; // thousandths
    return Core::IntegerUtils::Truncate(std::floor(correction * static_cast<float>(GetHPByLevel(level))));
}

// Returns the hours that are running now, else the next ones today, else the first ones of tomorrow.
Ptr<const RaidMainMasterModel> RaidManager::GetNextRaid(int32_t raidId) const {
    const auto& timer = *Core::ServerTimer::Instance();
    const auto hoursIn = [raidId](const Ptr<const RaidMasterModel>& tables) {
        return Core::AllRows(tables, &RaidMasterModel::MainMasters,
                             Where(&RaidMainMasterModel::RaidId, raidId));
    };
    auto dailyHours = hoursIn(raidMasterModel);
    if (dailyHours.empty()) dailyHours = hoursIn(raidMasterForTeam);
    if (dailyHours.empty()) return nullptr;
    std::ranges::stable_sort(dailyHours, {}, [](const auto& hours) { return hours->StartTimeAt; });

    for (const auto& hours : dailyHours)
        if (timer.IsValidityTime(hours->StartTimeAt, hours->EndTimeAt)) return CapAtRaidEnd(hours);
    for (const auto& hours : dailyHours)
        if (timer.IsAfterCurrentHour(hours->StartTimeAt)) return hours;
    return dailyHours.front();
}

bool RaidManager::IsRaidBossAppearing(Engine::DateTime dateTime) const {
    const auto raid = currentRaidId > 0 && raidMasterModel ? GetNextRaid(currentRaidId) : nullptr;
    if (!raid) return false;
    const auto& timer = *Core::ServerTimer::Instance();
    return timer.ConvertHHmmssToDateTime(raid->StartTimeAt) <= dateTime &&
           dateTime <= timer.ConvertHHmmssToDateTime(raid->EndTimeAt);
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
    float factor = 1;
    for (const auto& condition : GetValidBoostConditions(raidId)) {
        const bool isForAll = condition->BoostType == static_cast<int32_t>(RaidDamagePointBoostType::ALL);
        const int32_t times = isForAll ? 1 : GetBoostConditionMatchedCount(*condition, characterIds);
        factor += static_cast<float>(times * condition->BoostValue) / 1000.f; // a value is in thousandths
    }
    return factor;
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
