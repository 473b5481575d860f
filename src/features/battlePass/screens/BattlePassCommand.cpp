#include "features/battlePass/screens/BattlePassCommand.h"

#include "engine/text/IntegerList.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/character/CharacterManager.h"
#include "features/item/ItemManager.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"

#include <algorithm>
#include <tuple>

namespace Gui::BattlePass {

using Core::ServerTimer;
using CoreManager::BattlePass::BattlePassMissionGroupMasterModel;

namespace {

constexpr int32_t Golden = 2;   // the PassRank once the golden track is bought
constexpr int32_t EveryDay = 1; // a task's ResetType

// Parses "x:y:scale", with the scale in thousandths. If a number is missing, the model stays as it is.
void ReadPlace(const std::string& text, BattlePassViewModel& model) {
    const std::vector<int32_t> numbers = Engine::IntegersIn(text, ':');
    if (numbers.size() < 3) return;
    model.CharacterXposition = static_cast<float>(numbers[0]);
    model.CharacterYposition = static_cast<float>(numbers[1]);
    model.CharacterScale = static_cast<float>(numbers[2]) / 1000;
}

// Returns when the task opens; empty once it is open.
std::string OpenDateOf(const std::string& passStart, const BattlePassMissionGroupMasterModel& row) {
    if (row.StartRequireTime == 0) return "";
    const std::string date = ServerTimer::AddMinutesTo(passStart, row.StartRequireTime);
    return Core::IsOpenNow(date, /*to=*/"") ? "" : date;
}

} // namespace

int32_t BattlePassViewModel::MaxRank() const {
    int32_t highest = 0;
    for (const RewardLine& line : RewardModels) highest = std::max(highest, line.Rank);
    return highest;
}

BattlePassViewModel BattlePassCommand::CreateViewModel(const UserPass& pass) {
    const auto& manager = *Core::Library<CoreManager::BattlePass::BattlePassManager>();
    const auto& main = *pass.BattlePassMainMaster;
    const auto points = manager.GetAchevePointMinMax();
    BattlePassViewModel model;
    model.CurrentRank = manager.GetBattlePassIndex();
    model.CurrentPoint = pass.BattlePassData->TotalPoint;
    model.PointFromPrev = points.Min;
    model.PointToNext = points.Max;

    model.StartDate = main.FromDate;
    model.EndDate = main.ToDate;
    model.ToEndDate = main.ToDateEnd;

    model.WasUpgraded = pass.BattlePassData->PassRank == Golden;
    model.UpgradeCost = CommonItemModel(static_cast<Core::ItemType>(main.UpgradeRequireItemKind),
                                        main.UpgradeRequireItemId, main.UpgradeRequireCost);
    model.CanUpgradeCost = Core::Library<CoreManager::Item::ItemManager>()->GetUserItemPossession(
                               main.UpgradeRequireItemId) >= main.UpgradeRequireCost;

    model.CharacterId = main.RecommendCharacterId;
    const auto character =
        Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMasterModel(model.CharacterId);
    model.CharacterAssetName = character ? character->CharacterAssetname : 0;
    ReadPlace(main.FullCharacterPosition, model);

    model.TipsId = main.TipsId;
    model.RewardModels = CreateRewards(model.CurrentRank, pass);
    model.MissionModels = CreateMissions(pass);
    for (const auto& present : pass.AddPresents)
        model.ReceivedRewards.emplace_back(present->ItemKind, present->MasterId, present->Count);
    return model;
}

std::vector<RewardLine> BattlePassCommand::CreateRewards(int32_t rank, const UserPass& pass) {
    const auto& free = pass.FreeBattlePassRewardGroupMasters;
    const auto& golden = pass.PaidBattlePassRewardGroupMasters;
    const auto reward = [](const auto& row) {
        return CommonItemModel(static_cast<Core::ItemType>(row->ItemKind), row->ItemId, row->Count);
    };
    std::vector<RewardLine> lines;
    for (size_t index = 0; index < free.size(); ++index) {
        RewardLine& line = lines.emplace_back();
        line.Rank = free[index]->Index;
        line.WasUpgraded = pass.BattlePassData->PassRank == Golden;
        line.IsAchieved = rank >= line.Rank;
        line.IsLast = index + 1 == free.size();
        line.IsNextRankAchieved = !line.IsLast && rank >= free[index + 1]->Index;
        line.FreeReward = reward(free[index]);
        if (index < golden.size()) line.GoldReward = reward(golden[index]);
    }
    return lines;
}

std::vector<MissionLine> BattlePassCommand::CreateMissions(const UserPass& pass) {
    const auto timer = ServerTimer::Instance();
    const std::string& passEnd = pass.BattlePassMainMaster->ToDate;
    std::vector<MissionLine> lines;
    for (const auto& row : pass.BattlePassMissionGroupMasters) {
        MissionLine& line = lines.emplace_back();
        line.MissionId = row->MissionId;
        line.MissionName = row->Name;
        line.OpenDate = OpenDateOf(pass.BattlePassMainMaster->FromDate, *row);
        if (row->ResetType != 0) // until midnight, or until the pass ends
            line.EndDate = timer->IsToday(passEnd) ? timer->GetRemainderDateString(passEnd)
                                                   : timer->GetRestNextLineTimeString();
        line.MoveType = static_cast<Core::MissionMoveType>(row->MissionMove);
        line.Points = row->Amount;
        line.ProgressCurrent = GetMissionProgress(*row, pass);
        line.ProgressMax = row->Count;
        line.IsDailyMission = row->ResetType == EveryDay;
    }
    // Unfinished tasks first, and among them the open ones, whose date is empty.
    std::ranges::stable_sort(lines, {}, [](const MissionLine& line) {
        return std::tuple(line.IsComplete(), line.OpenDate, line.MissionId);
    });
    return lines;
}

int32_t BattlePassCommand::GetMissionProgress(const BattlePassMissionGroupMasterModel& row,
                                              const UserPass& pass) {
    const auto found = std::ranges::find(pass.BattlePassMissions, row.MissionId,
                                         [](const auto& mission) { return mission->MissionId; });
    if (found == pass.BattlePassMissions.end()) return 0;
    const CoreManager::BattlePass::BattlePassMissionModel& mission = **found;
    if (row.ResetType == EveryDay) { // progress of earlier days doesn't count
        const std::string& date = mission.LastModified;
        const bool isOfToday = !date.empty() && ServerTimer::Instance()->IsToday(date);
        if (!isOfToday) return 0;
    }
    return std::min(mission.ClearCount, row.Count);
}

} // namespace Gui::BattlePass
