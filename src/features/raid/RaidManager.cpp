#include "features/raid/RaidManager.h"

#include "battle/records/BattleResultModel.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/data/DataError.h"
#include "features/deck/DeckModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/friend/FriendManager.h"
#include "features/notification/records/NotificationSettingsModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/raid/records/RaidUserModels.h"
#include "framework/ArrayExtensions.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/IntegerUtils.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/errors/ErrorManager.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "records/DeckType.h"

#include <algorithm>
#include <cmath>

namespace CoreManager::Raid {

using Core::JsonUtils;
using Core::ObjectUtils;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Raid);

// Raids are fought with the player's quest decks.
constexpr auto RaidDeckType = static_cast<int32_t>(Core::DeckType::QUEST);

// The battle requests list the members of a deck by their ids, as a text like "[1,2]".
std::string FormatIds(const std::vector<int32_t>& characterIds) {
    return "[" + Core::ArrayExtensions::Join(characterIds, ",") + "]";
}

// Returns a value that may be sent as a text or as a number.
std::string TextOf(const Json& value) {
    return value.GetKind() == Json::Kind::Text ? std::string(value.Text()) : std::to_string(value.ToLong());
}

Ptr<const RaidMasterModel> ReadTables(const Json& reply) {
    ObjectUtils::Require(reply["masterData"], {"RaidMain"});
    return JsonUtils::ParseJsonObject<RaidMasterModel>(reply["masterData"]);
}

} // namespace

void RaidManager::Initialize() {
    if (!IsInitialized()) raidMasterModel = nullptr; // all master data is being loaded again
    FinishWithoutMasterData();
}

void RaidManager::Request(const char* function, Core::Network::RequestParameters parameters,
                          ReplyCallback read) {
    GameBaseManager::Request(Service, function, std::move(parameters), std::move(read));
}

void RaidManager::SendTeamRaidRequest(const char* function, Core::Network::RequestParameters parameters,
                                      ReplyCallback read) {
    TrySending([&] { Service.ConnectServer(function, std::move(parameters), ApplyThen(std::move(read))); },
               Status::SystemError);
}

void RaidManager::GetRaidStatus(Receiver<RaidStatusResponseModel> callback) {
    const bool hadTables = static_cast<bool>(raidMasterModel);
    Request("getRaidContext", {{"fetchRaidMasterData", hadTables ? 0 : 1}}, [=, this](const Json& reply) {
        const auto status = MakePtr<RaidStatusResponseModel>();
        const bool isRead = TryReading([&] {
            const auto tables = reply["masterData"] ? ReadTables(reply) : raidMasterModel;
            status->BossStatusList =
                JsonUtils::ParseJsonObjectToList<RaidBossStatusModel>(reply["raidStatusList"]);
            if (status->BossStatusList.empty()) throw Engine::DataError("the raid has no boss");
            status->Rewards = JsonUtils::ParseJsonObjectToList<RaidRewardModel>(reply["rewards"]);
            std::erase_if(status->Rewards, [](const auto& reward) { return reward->MasterId <= 0; });
            // Stored last, so that a broken reply changes nothing.
            raidMasterModel = tables;
            currentRaidId = status->BossStatusList.front()->RaidId;
        });
        if (!isRead) return; // the request is sent again

        // If tables from an earlier reply don't know the boss, another raid has begun since.
        const RaidBossStatusModel& boss = *status->BossStatusList.front();
        const bool areTablesOutdated = hadTables && !SettingOf(boss.RaidId, boss.Stage);
        if (!areTablesOutdated) return callback(status);
        raidMasterModel = nullptr; // so that the next request fetches new ones
        GetRaidStatus(callback);
    });
}

bool RaidManager::IsHandledError(int32_t status) {
    return status == Status::DeadRaidBoss || status == Status::NoActiveRaidBoss ||
           status == Status::InvalidRaidBattleFlow || status == Status::AggregatingRaidBattleRanking;
}

void RaidManager::StartRaidBossBattle(const RaidBossStage& boss, const Ptr<Deck::DeckModel>& deck,
                                      Callback callback, ErrorCallback onError) {
    std::vector<int32_t> characterIds;
    for (const auto& member : deck->DeckCharacters)
        if (member->Character) characterIds.push_back(member->Character->MasterId);

    const auto prepareBattle = [=, this](const Json& reply) {
        ObjectUtils::Require(reply, {"currentBossHp", "battleTime"});
        UpdateUserData(Status::Success, reply);
        CreateBattleSessionData(boss, deck, reply);
        return true; // RequestAndRead needs a result to pass on
    };
    // The screen has checked the points, but they may have been spent on another device since.
    const auto isForCaller = [](int32_t status) {
        return status == Status::NotEnoughRaidPoint || IsHandledError(status);
    };
    RequestAndRead(
        Service, "startBattle",
        {{"raidId", boss.RaidId},
         {"teamId", teamId},
         {"stage", boss.Stage},
         {"deckType", RaidDeckType},
         {"deckId", deck->DeckId},
         {"characterCds", FormatIds(characterIds)},
         {"bossLevel", boss.Level},
         {"loop", boss.Loop}},
        prepareBattle, [callback = std::move(callback)](bool) { callback(); }, isForCaller,
        std::move(onError));
}

void RaidManager::CreateBattleSessionData(const RaidBossStage& boss, const Ptr<Deck::DeckModel>& deck,
                                          const Json& reply) {
    const auto session = MakePtr<Battle::BattleSessionModel>();
    session->EnemyDecks = Battle::BattleManager::CreateEnemyDecks(reply);
    if (session->EnemyDecks.empty() || session->EnemyDecks.front()->Enemies.empty())
        throw Engine::DataError("the raid has no boss");

    // The boss starts with the share of its HP that the attacks of all players have left.
    Enemy::EnemyCharacterModel& bossEnemy = *session->EnemyDecks.front()->Enemies.front();
    const int32_t fullHp = bossEnemy.EnemyHp();
    const int32_t hpLeft = reply["currentBossHp"].ToInt();
    bossEnemy.BattleContentEnemyHpGauge =
        fullHp > 0 ? static_cast<float>(hpLeft) / static_cast<float>(fullHp) : 0;

    // In raids, these three members identify the boss when the result is reported.
    session->BattleId = boss.RaidId;
    session->QuestId = boss.Stage;
    session->DeckId = boss.Loop;

    session->BattleTime = reply["battleTime"].ToInt();
    session->BattleBg = reply["battleBackgroundImage"].ToInt();
    session->Deck = deck;
    session->BattleType = Core::BattleTypeState::RaidBoss;
    session->BeforeCharacters = Battle::BattleManager::CopyDeckCharacters(*deck);
    session->BeforeProficiencies = Battle::BattleManager::CopyUserProficiencies(*deck);
    Gui::Battle::PlayManageSingleton::Instance().SetRaidInGamePlayInfo(*session);
    BattleSessionData = session;
}

void RaidManager::EndRaidBossBattle(uint64_t givenDamage, const RaidBossStage& boss,
                                    const std::vector<int32_t>& characterIds,
                                    Core::BattleResultStatus resultStatus,
                                    Receiver<RaidBattleResultModel> callback, ErrorCallback onFailed) {
    ReportBattle(
        Service, "endBattle",
        {{"givenDamage", givenDamage},
         {"raidId", boss.RaidId},
         {"teamId", teamId},
         {"stage", boss.Stage},
         {"bossLevel", boss.Level},
         {"loop", boss.Loop},
         {"characterCds", FormatIds(characterIds)}},
        [=, this](const Json& reply) {
            StoreRewards(reply);
            const auto result = CreateResultModel(boss, characterIds, reply["raidDamagePoint"].ToInt());
            result->ResultStatus = resultStatus;
            return result;
        },
        [=](int32_t status, const Ptr<RaidBattleResultModel>& result) {
            if (result) // null after an error
                callback(result);
            else
                onFailed(status);
        },
        IsHandledError);
}

// Leaves the rewards for the raid screen, which opens after the result.
void RaidManager::StoreRewards(const Json& reply) {
    using Keys = Core::DataTransferKeys;
    auto& blackboard = Core::DataManager::Instance();
    if (reply["dropRewards"])
        blackboard.SetData(
            Keys::KeyRaidBattleRewards,
            JsonUtils::ParseJsonObjectToList<Battle::BattleDropRewardModel>(reply["dropRewards"]));
    blackboard.SetData(Keys::KeyRaidDamagePoint, reply["raidDamagePoint"].ToInt());
}

// Splits the points into those for the damage and those from the boost, which the server's total includes.
Ptr<RaidBattleResultModel> RaidManager::CreateResultModel(const RaidBossStage& boss,
                                                          const std::vector<int32_t>& characterIds,
                                                          int32_t totalDamagePoint) const {
    constexpr float roundingError = 1e-6f;
    const float boost = GetBoostValue(boss.RaidId, characterIds);
    const bool isBoosted = std::abs(boost - 1.f) >= roundingError * std::max(std::abs(boost), 1.f);
    const auto result = MakePtr<RaidBattleResultModel>();
    result->BossName = BattleSessionData->EnemyDecks.front()->Enemies.front()->MainMaster->CharacterName;
    result->DamagePoint =
        isBoosted ? Core::IntegerUtils::Truncate(std::ceil(static_cast<float>(totalDamagePoint) / boost))
                  : totalDamagePoint;
    result->BoostPoint = totalDamagePoint - result->DamagePoint;
    result->BackgroundId = BattleSessionData->BattleBg;
    return result;
}

void RaidManager::GetRaidRanking(const RaidBossStage& boss, Receiver<RaidRankingModel> callback) {
    constexpr int32_t firstPlace = 0, placesBelowIt = 2;
    RequestRanking(boss, firstPlace, placesBelowIt, /*isMean=*/false, std::move(callback));
}
void RaidManager::GetRaidRanking(const GetRaidRankingRequestModel& req, Receiver<RaidRankingModel> callback) {
    RequestRanking(req, req.StartFrom, req.Count, /*isMean=*/true, std::move(callback));
}

// Requests the place startFrom, counted from 0, and `count` places below it. If isMean is set, startFrom is
// in the middle: the reply also has as many places above it.
void RaidManager::RequestRanking(const RaidBossStage& boss, int32_t startFrom, int32_t count, bool isMean,
                                 Receiver<RaidRankingModel> callback) {
    const auto staysOnScreen = [](int32_t status) {
        return !Core::Network::ErrorManager::IsBackToTitle(status);
    };
    GameBaseManager::Request(Service, "getRaidRankingBy",
                             {{"raidId", boss.RaidId},
                              {"teamId", teamId},
                              {"stage", boss.Stage},
                              {"bossLevel", boss.Level},
                              {"loop", boss.Loop},
                              {"startFrom", startFrom},
                              {"count", count},
                              {"isMean", isMean ? 1 : 0}},
                             staysOnScreen, [=, this](int32_t status, const Json& reply) {
                                 if (status != Status::Success) {
                                     ShowError(status, reply);
                                     return callback(nullptr);
                                 }
                                 Ptr<RaidRankingModel> ranking;
                                 const bool isRead = TryReading(
                                     [&] { ranking = JsonUtils::ParseJsonObject<RaidRankingModel>(reply); });
                                 if (isRead) callback(ranking); // else the request is sent again
                             });
}

// While the server is still counting, it refuses the request. Such a reply has no list and is read as an
// empty ranking.
void RaidManager::GetTotalRanking(std::function<void(const TotalRanking&)> callback) {
    GameBaseManager::Request(Service, "getTotalRaidRanking", {}, IsHandledError,
                             [=, this](int32_t, const Json& reply) {
                                 TotalRanking ranking;
                                 const bool isRead = TryReading([&] {
                                     for (const Json& entry : reply["totalRankingList"].Elements())
                                         ranking.push_back(CreateRankingModel(entry));
                                 });
                                 if (isRead) callback(ranking); // else the request is sent again
                             });
}

Ptr<RaidTotalRankingViewModel> RaidManager::CreateRankingModel(const Json& entry) const {
    const auto user = MakePtr<RaidTotalRankingViewModel>();
    user->Characters =
        JsonUtils::ParseJsonObjectToList<Character::PlayerBattleUserCharacterModel>(entry["characters"]);
    for (const auto& character : user->Characters) SetCharacterMaster(*character);
    user->TotalDamagePt = TextOf(entry["raidDamagePoint"]);
    user->UserName = TextOf(entry["userName"]);
    user->Level = entry["level"].ToInt();
    user->UserCd = TextOf(entry["userCd"]);
    user->LeaderCharacterId = entry["leaderCharacterId"].ToInt();
    return user;
}

void RaidManager::GetUserProfile(const std::string& userCd, Receiver<RaidUserDetailModel> callback) {
    RequestAndRead(
        Service, "getUserProfile", {{"raidId", currentRaidId}, {"teamId", teamId}, {"userCd", userCd}},
        [this](const Json& reply) {
            ObjectUtils::Require(reply, {"userProfile"});
            return CreateRankingUserData(reply["userProfile"]);
        },
        std::move(callback));
}

Ptr<RaidUserDetailModel> RaidManager::CreateRankingUserData(const Json& profile) {
    const auto user = PlayerBattle::PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(profile);
    Deck::DeckCharacterList members;
    for (const auto& row : user->Decks) {
        const auto character = std::ranges::find(user->Characters, row->CharacterCd,
                                                 [](const auto& owned) { return owned->ObjectCd; });
        members.push_back(MakePtr<Deck::DeckCharacterModel>(
            row->Position, character == user->Characters.end() ? nullptr : *character));
    }
    return MakePtr<RaidUserDetailModel>(
        RaidUserDetailModel{.Deck = MakePtr<Deck::DeckModel>(/*deckId=*/1, std::move(members)),
                            .UserEquipments = user->Equipments,
                            .UserProficiencies = user->Proficiencies,
                            .UserEquipSkills = user->EquipSkills,
                            .UserFacilities = user->Facilities});
}

void RaidManager::RequestGetRaidTeamData(Receiver<RaidTeamDataResponseModel> callback) {
    SendTeamRaidRequest("getRaidTeamData", {}, [=, this](const Json& reply) {
        const auto raid = MakePtr<RaidTeamDataResponseModel>();
        const bool isRead = TryReading([&] {
            ObjectUtils::Require(reply, {"raidId", "masterData", "raidTeamStatuses", "isForcedSetTeamId"});
            raid->RaidId = reply["raidId"].ToInt();
            raid->Teams = JsonUtils::ParseJsonObjectToList<RaidTeamData>(reply["raidTeamStatuses"]);
            raid->IsForcedSetTeamId = // sent as a flag or as a number
                reply["isForcedSetTeamId"].Flag() || reply["isForcedSetTeamId"].ToInt() != 0;
            Ptr<RaidTeamUser> membership; // null if the player hasn't joined a team
            if (reply["raidTeamUser"])
                membership = JsonUtils::ParseJsonObject<RaidTeamUser>(reply["raidTeamUser"]);
            raidMasterForTeam = ReadTables(reply);
            if (!TeamRaid(raid->RaidId)) throw Engine::DataError("the team raid isn't in the master data");
            if (!membership) return;

            teamId = membership->TeamId;
            raid->TeamId = membership->TeamId;
            raid->IsTeamRankRewardReceivable = membership->IsTeamRankRewardReceivable > 0;
            raid->IsTeamRankRewardReceived = membership->IsTeamRankRewardReceived > 0;
            raid->TeamRankRewardViewedDate = membership->TeamRankRewardViewedDate;
        });
        if (isRead) callback(raid); // else the request is sent again
    });
}

void RaidManager::RequestGetRaidTeamProfile(int32_t raidId, int32_t ofTeam,
                                            Receiver<RaidTeamProfileResponse> callback) {
    SendTeamRaidRequest("getRaidTeamProfile", {{"raidId", raidId}, {"teamId", ofTeam}},
                        [=, this](const Json& reply) { OnTeamProfileResponse(reply, callback); });
}

void RaidManager::RequestEntryToRaidTeam(int32_t raidId, int32_t intoTeam,
                                         Receiver<RaidTeamProfileResponse> callback) {
    SendTeamRaidRequest("entryRaidTeam", {{"raidId", raidId}, {"teamId", intoTeam}},
                        [=, this](const Json& reply) {
                            teamId = intoTeam;
                            OnTeamProfileResponse(reply, callback);
                        });
}

void RaidManager::OnTeamProfileResponse(const Json& reply,
                                        const Receiver<RaidTeamProfileResponse>& callback) {
    const auto team = MakePtr<RaidTeamProfileResponse>();
    const bool isRead = TryReading([&] {
        team->RaidTeamProfiles = JsonUtils::ParseJsonObjectToList<RaidTeamUser>(reply["raidTeamProfiles"]);
    });
    if (!isRead) return; // the request is sent again
    const auto friends = Core::Library<Friend::FriendManager>();
    for (const auto& user : team->RaidTeamProfiles) user->IsFriend = friends->IsFriendUser(user->UserCd);
    std::ranges::stable_partition(team->RaidTeamProfiles, [](const auto& user) { return user->IsFriend; });
    callback(team);
}

void RaidManager::RequestGetRaidTeamLastRank(int32_t raidId,
                                             Receiver<const RaidTeamRankRewardGroupMasterModel> callback) {
    SendTeamRaidRequest(
        "getRaidTeamLastRank", {{"raidId", raidId}, {"teamId", teamId}}, [=, this](const Json& reply) {
            // The screen offers the reward only once for each raid.
            Core::EasySaveUtils::SaveData(raidId, Core::EasySaveKeyConst::Raid_Team_Ranking);
            const auto rewards = GetTeamRankRewards(raidId);
            const auto won = std::ranges::find(rewards, reply["rank"].ToInt(),
                                               [](const auto& row) { return row->RewardRankType; });
            callback(won == rewards.end() ? nullptr : *won);
        });
}

void RaidManager::RecoveryRaidPointByGem(int32_t spendGem, std::function<void(PlayerModel&)> callback) {
    Request("recoveryRaidPointByGem", {{"spendGem", spendGem}}, [=](const Json&) { callback(Player()); });
}

void RaidManager::RecoveryRaidPoint(int32_t itemId, int32_t count,
                                    std::function<void(PlayerModel&)> callback) {
    Request("recoveryRaidPoint", {{"itemId", itemId}, {"count", count}},
            [=](const Json&) { callback(Player()); });
}

void RaidManager::UpdatePushConfig(const RaidPushConfigModel& config, Callback callback) {
    Request("updateRaidBattleConfig",
            {{"newRaidBoss", config.NewRaidBoss},
             {"raidBegin", config.RaidBegin},
             {"bossInDanger", config.BossInDanger},
             {"raidPtRecoveredFully", config.CPRecovered}},
            [=](const Json&) {
                using namespace LocalNotification;
                Player().UserInfo->RaidPushConfig = MakePtr<RaidPushConfigModel>(config);
                // The notice that all points have recovered comes from this device, not from the server.
                NotificationSettingsModel settings = NotificationSettingsModel::GetSettings();
                settings.Set(LocalNotificationType::CPMax, config.CPRecovered == 1);
                settings.SaveSettings();
                if (callback) callback();
            });
}

void RaidManager::UpdateDeck(int32_t deckId, const std::vector<std::string>& characterCds,
                             Callback callback) {
    Request("updateRaidUserDeck",
            {{"raidId", currentRaidId},
             {"teamId", teamId},
             {"deckType", RaidDeckType},
             {"deckId", deckId},
             {"characterCds", characterCds}},
            [callback = std::move(callback)](const Json&) { callback(); });
}

} // namespace CoreManager::Raid
