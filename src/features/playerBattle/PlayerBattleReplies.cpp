#include "battle/records/BattleSessionModel.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"

#include <algorithm>

// Converts the server's replies into records.

namespace CoreManager::PlayerBattle {

using Core::BattleResultStatus;
using Core::JsonUtils;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

template <class Record> using List = std::vector<Ptr<Record>>;

// Returns the rows whose member has the value.
template <class Record>
List<Record> RowsWith(const List<Record>& rows, int32_t Record::*member, int32_t value) {
    List<Record> found;
    std::ranges::copy_if(rows, std::back_inserter(found),
                         [&](const auto& row) { return (*row).*member == value; });
    return found;
}
template <class Record>
Ptr<Record> FirstRowWith(const List<Record>& rows, int32_t Record::*member, int32_t value) {
    const auto found = std::ranges::find_if(rows, [&](const auto& row) { return (*row).*member == value; });
    return found == rows.end() ? nullptr : *found;
}

std::vector<int32_t> CharactersWithBoost(const PlayerBattleDataModel& data) {
    std::vector<int32_t> ids;
    const auto master = Core::Library<Character::CharacterManager>()->CharacterMaster;
    if (!data.PlayerBattleBoost || !master) return ids;
    std::string logged = "ブースト対象キャラ";
    for (const Character::CharacterMainMasterModel& character : master->CharacterMainMasters) {
        if (std::ranges::none_of(data.PlayerBattlePointBoostConditions,
                                 [&](const auto& condition) { return condition->Matches(character); }))
            continue;
        ids.push_back(character.CharacterId);
        logged += Engine::Format("\n{0} {1} {2}", character.CharacterId, character.Nickname,
                                 character.CharacterName);
    }
    Engine::Log::Debug(logged);
    return ids;
}

} // namespace

void PlayerBattleManager::ReadOpenList(const Json& reply) {
    // A list that is missing from the reply is read as empty.
    const auto contests = JsonUtils::ParseJsonObjectToList<PlayerBattleDataModel>(reply["playerBattles"]);
    const auto settings =
        JsonUtils::ParseJsonObjectToList<PlayerBattleSettingModel>(reply["playerBattleSettings"]);
    const auto clearRewards =
        JsonUtils::ParseJsonObjectToList<PlayerBattleClearRewardModel>(reply["playerBattleClearRewards"]);
    const auto rankRewards =
        JsonUtils::ParseJsonObjectToList<PlayerBattleRankRewardModel>(reply["playerBattleRankRewards"]);
    const auto achieveRewards = JsonUtils::ParseJsonObjectToList<PlayerRankBattleAchieveRewardModel>(
        reply["playerRankBattleAchieveRewards"]);
    const auto boosts =
        JsonUtils::ParseJsonObjectToList<PlayerBattlePointBoostModel>(reply["playerBattlePointBoosts"]);
    const auto conditions = JsonUtils::ParseJsonObjectToList<PlayerBattlePointBoostConditionModel>(
        reply["playerBattlePointBoostConditions"]);
    const auto previousPoints = JsonUtils::ParseJsonObjectToList<PlayerRankBattlePreviousPointModel>(
        reply["playerRankBattlePreviousPoints"]);
    List<PlayerBattleUserModel> users;
    for (const Json& user : reply["playerBattleUsers"].Elements())
        users.push_back(PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(user));

    for (const auto& setting : settings)
        setting->PlayerBattleClearRewards = RowsWith(
            clearRewards, &PlayerBattleClearRewardModel::ClearRewardGroupId, setting->ClearRewardGroupId);
    for (const auto& reward : achieveRewards)
        reward->reward = FirstRowWith(rankRewards, &PlayerBattleRankRewardModel::RankType, reward->RankType);

    playerBattleList = contests; // SetPlayerBattleUserRankType looks up the contest there
    for (const auto& data : contests) {
        const int32_t area = data->PlayerBattleAreaId;
        data->PlayerBattleSetting =
            FirstRowWith(settings, &PlayerBattleSettingModel::SettingGroupId, data->SettingGroupId);
        data->PlayerBattleRankRewards =
            RowsWith(rankRewards, &PlayerBattleRankRewardModel::RewardGroupId, data->RewardGroupId);
        data->PlayerRankBattleAchieveRewards =
            RowsWith(achieveRewards, &PlayerRankBattleAchieveRewardModel::RankAchieveRewardGroupId,
                     data->RankAchieveRewardGroupId);
        data->PlayerBattleUser = FirstRowWith(users, &PlayerBattleUserModel::MasterId, area);
        data->PlayerRankBattlePreviousPoints =
            RowsWith(previousPoints, &PlayerRankBattlePreviousPointModel::MasterId, area);
        if (data->PlayerBattleUser) SetPlayerBattleUserRankType(*data, *data->PlayerBattleUser);

        data->PlayerBattleBoost =
            FirstRowWith(boosts, &PlayerBattlePointBoostModel::PlayerBattleAreaId, area);
        if (data->PlayerBattleBoost)
            data->PlayerBattlePointBoostConditions =
                RowsWith(conditions, &PlayerBattlePointBoostConditionModel::BoostConditionGroupId,
                         data->PlayerBattleBoost->BoostConditionGroupId);
        data->PointBoostCharacters = CharactersWithBoost(*data);
    }
}

// Battles

void PlayerBattleManager::CreateBattleSessionData(int32_t playerBattleAreaId, const Json& reply) {
    Core::ObjectUtils::Require(reply, {"playerBattleUser", "enemyPlayerBattleUser", "battleTime"});
    const auto start = MakePtr<PlayerBattleStartModel>();
    start->BattleType = Core::BattleTypeState::PVPChara;
    start->PlayerBattleAreaId = playerBattleAreaId;
    start->ArmyPlayerUser =
        PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(reply["playerBattleUser"]);
    start->EnemyPlayerUser =
        PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(reply["enemyPlayerBattleUser"]);
    start->RequireFighters();
    start->BattleBg = reply["battleBackgroundImage"].ToInt();
    start->BattleTime = reply["battleTime"].ToInt();

    const auto contest = GetPlayerBattleData(playerBattleAreaId);
    if (contest) {
        start->MaxStage = contest->MaxStage;
        start->Stage = contest->PlayerBattleSetting ? contest->PlayerBattleSetting->Stage : 0;
        start->RuleType = contest->RuleType;
    }
    if (contest && contest->IsRanked()) {
        start->PlayerRankType =
            GetRankBattleRankTypeBy(playerBattleAreaId, start->ArmyPlayerUser->TotalPoint);
        start->EnemyRankType =
            GetRankBattleRankTypeBy(playerBattleAreaId, start->EnemyPlayerUser->TotalPoint);
    }
    SetBattleSession(start);
}

void PlayerBattleManager::SetBattleSession(const Ptr<PlayerBattleStartModel>& start) {
    BattleSessionData = MakePtr<Battle::BattleSessionModel>();
    BattleSessionData->PlayerBattleStartData = start;
    Gui::Battle::PlayManageSingleton::Instance().SetPVPInGamePlayInfo(*start);
}

Ptr<PlayerBattleEndModel> PlayerBattleManager::CreateBattleEndData(int32_t playerBattleAreaId,
                                                                   BattleResultStatus battleStatus,
                                                                   const Json& reply) const {
    const auto result = JsonUtils::ParseJsonObject<PlayerBattleEndModel>(reply);
    result->BattleStatus = battleStatus;
    // If the battle began in an earlier run of the game, the previous stage is unknown: show no change.
    const auto start = BattleSessionData ? BattleSessionData->PlayerBattleStartData : nullptr;
    result->BeforeStage = start ? start->ArmyPlayerUser->Stage : result->Stage;
    const auto contest = GetPlayerBattleData(playerBattleAreaId);
    result->MaxStage = contest ? contest->MaxStage : 0;
    const bool wasOnTopStage = result->BeforeStage == result->MaxStage;
    const bool hasRisen = result->Stage > result->BeforeStage;
    result->IsStageComplete = battleStatus == BattleResultStatus::WIN && wasOnTopStage && !hasRisen;
    result->AddPresents = ConvertAddPresentToUserPresents(reply);
    return result;
}

std::vector<Ptr<Present::UserPresentModel>>
PlayerBattleManager::ConvertAddPresentToUserPresents(const Json& reply) {
    auto presents = JsonUtils::ParseJsonObjectToList<Present::UserPresentModel>(reply["addPresents"]);
    for (const auto& present : presents) Core::Library<Present::PresentManager>()->Link(*present);
    return presents;
}

} // namespace CoreManager::PlayerBattle
