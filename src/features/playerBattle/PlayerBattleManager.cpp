#include "features/playerBattle/PlayerBattleManager.h"

#include "battle/records/BattleSessionModel.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "network/services/ApiCategory.h"
#include "records/DeckType.h"

#include <algorithm>

namespace CoreManager::PlayerBattle {

using Core::BattleResultStatus;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::PlayerBattle);

// The server stores one deck for each contest. Its id is that of the contest's area.
Core::Network::RequestParameters DeckParameters(int32_t playerBattleAreaId) {
    return {{"playerBattleAreaId", playerBattleAreaId},
            {"deckType", static_cast<int32_t>(Core::DeckType::PLAYER_BATTLE)},
            {"deckId", playerBattleAreaId}};
}

} // namespace

Ptr<const PlayerBattleDataModel> PlayerBattleManager::GetPlayerBattleData(PlayerBattleType type) const {
    for (const auto& data : playerBattleList)
        if (data->PlayerBattleSetting && data->PlayerBattleSetting->PlayerBattleType == type) return data;
    return nullptr;
}

Ptr<const PlayerBattleDataModel> PlayerBattleManager::GetPlayerBattleData(int32_t playerBattleAreaId) const {
    for (const auto& data : playerBattleList)
        if (data->PlayerBattleAreaId == playerBattleAreaId) return data;
    return nullptr;
}

// Requests

void PlayerBattleManager::Request(const char* function, Core::Network::RequestParameters parameters,
                                  std::function<void(const Json& reply)> read, StatusCallback callback,
                                  std::vector<int32_t> handledByCaller) {
    handledByCaller.push_back(Status::PlayerBattleExpired);
    GameBaseManager::Request(Service, function, std::move(parameters),
                             LostConnectionOrOneOf(std::move(handledByCaller)),
                             [=, this](int32_t status, const Json& reply) {
                                 if (status != Status::Success) return callback(status);
                                 const bool isRead = TryReading([&] { read(reply); });
                                 if (isRead) callback(status); // else the request is sent again
                             });
}

void PlayerBattleManager::RequestUser(const char* function, Core::Network::RequestParameters parameters,
                                      ReplyCallback<User> callback, std::vector<int32_t> handledByCaller) {
    const auto user = MakePtr<User>(); // holds null until a reply has the entry
    Request(
        function, std::move(parameters),
        [user](const Json& reply) {
            if (const Json entry = reply["playerBattleUser"])
                *user = PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(entry);
        },
        [user, callback = std::move(callback)](int32_t status) { callback(status, *user); },
        std::move(handledByCaller));
}

void PlayerBattleManager::GetOpenList(StatusCallback callback) {
    GameBaseManager::Request(Service, "getOpenList", {}, [=, this](const Json& reply) {
        if (TryReading([&] { ReadOpenList(reply); })) callback(Status::Success);
    });
}

void PlayerBattleManager::GetRanking(int32_t playerBattleAreaId, PlayerBattleRankingType type,
                                     int32_t startRank, ReplyCallback<Users> callback) {
    const auto users = MakePtr<Users>(); // filled when the reply is read
    Request(
        "getRanking",
        {{"playerBattleAreaId", playerBattleAreaId},
         {"type", static_cast<int32_t>(type)},
         {"startRank", startRank}},
        [this, users, playerBattleAreaId](const Json& reply) {
            const auto data = GetPlayerBattleData(playerBattleAreaId);
            for (const Json& entry : reply["playerBattleUsers"].Elements()) {
                users->push_back(PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(entry));
                if (data) SetPlayerBattleUserRankType(*data, *users->back());
            }
        },
        [users, callback = std::move(callback)](int32_t status) { callback(status, *users); });
}

void PlayerBattleManager::GetUserProfile(int32_t playerBattleAreaId, const std::string& userCd,
                                         bool isDetailProfile, ReplyCallback<User> callback) {
    RequestUser("getUserProfile",
                {{"playerBattleAreaId", playerBattleAreaId},
                 {"userCd", userCd},
                 {"isDetailProfile", isDetailProfile ? 1 : 0}},
                std::move(callback), /*handledByCaller=*/{Status::NotFoundUserData});
}

void PlayerBattleManager::GetLastRanking(int32_t playerBattleAreaId,
                                         ReplyCallback<PlayerBattleLastRanking> callback) {
    const auto ranking = MakePtr<PlayerBattleLastRanking>(); // filled when the reply is read
    Request(
        "getLastRanking", {{"playerBattleAreaId", playerBattleAreaId}},
        [this, ranking, playerBattleAreaId](const Json& reply) {
            *ranking = ReadLastRanking(playerBattleAreaId, reply);
        },
        [ranking, callback = std::move(callback)](int32_t status) { callback(status, *ranking); },
        /*handledByCaller=*/
        {Status::NotEntryPlayerBattle, Status::AggregatingPlayerBattleRanking,
         Status::AlreadyReceivedPlayerBattleReward});
}

void PlayerBattleManager::GetReward(int32_t playerBattleAreaId, ReplyCallback<PlayerBattleReward> callback) {
    const auto reward = MakePtr<PlayerBattleReward>(); // filled when the reply is read
    Request(
        "getReward", {{"playerBattleAreaId", playerBattleAreaId}},
        [reward](const Json& reply) {
            if (const Json rank = reply["rank"]) reward->Rank = rank.ToInt();
            reward->Presents = ConvertAddPresentToUserPresents(reply);
        },
        [reward, callback = std::move(callback)](int32_t status) { callback(status, *reward); },
        /*handledByCaller=*/
        {Status::NotEntryPlayerBattle, Status::AggregatingPlayerBattleRanking,
         Status::AlreadyReceivedPlayerBattleReward});
}

void PlayerBattleManager::GetDeckSummary(int32_t playerBattleAreaId, StatusCallback callback) {
    Request(
        "getDeckSummary", {{"playerBattleAreaId", playerBattleAreaId}},
        [this](const Json& reply) { m_summaryCharacterData.Read(reply); }, std::move(callback));
}

void PlayerBattleManager::GetUserDeck(int32_t playerBattleAreaId, ReplyCallback<User> callback) {
    RequestUser("getUserDeck", DeckParameters(playerBattleAreaId), std::move(callback));
}

void PlayerBattleManager::UpdateDeck(int32_t playerBattleAreaId, const Codes& characterCds,
                                     ReplyCallback<User> callback) {
    Core::Network::RequestParameters parameters = DeckParameters(playerBattleAreaId);
    parameters.emplace_back("characterCds", characterCds);
    RequestUser("updateDeck", std::move(parameters), std::move(callback));
}

void PlayerBattleManager::PlayerBattleStart(int32_t playerBattleAreaId,
                                            ReplyCallback<Ptr<Battle::BattleSessionModel>> callback) {
    const int32_t deckId = playerBattleAreaId; // see DeckParameters
    Request(
        "start", {{"playerBattleAreaId", playerBattleAreaId}, {"deckId", deckId}},
        [=, this](const Json& reply) { CreateBattleSessionData(playerBattleAreaId, reply); },
        [this, callback = std::move(callback)](int32_t status) {
            callback(status, status == Status::Success ? BattleSessionData : nullptr);
        },
        /*handledByCaller=*/
        {Status::NotEnoughPlayerBattlePoint, Status::NotEnoughPlayerRankBattlePoint,
         Status::NotEntryPlayerBattle, Status::NotFoundPlayerBattleDeck});
}

void PlayerBattleManager::PlayerBattleEnd(int32_t playerBattleAreaId, BattleResultStatus battleStatus,
                                          const Codes& aliveCharacterCds,
                                          ReplyCallback<Ptr<PlayerBattleEndModel>> callback) {
    ReportBattle(
        Service, "end",
        {{"playerBattleAreaId", playerBattleAreaId},
         {"status", static_cast<int32_t>(battleStatus)},
         {"aliveCharacterCds", aliveCharacterCds}},
        [=, this](const Json& reply) { return CreateBattleEndData(playerBattleAreaId, battleStatus, reply); },
        std::move(callback),
        /*isHandled=*/OneOf({Status::PlayerBattleExpired, Status::NotFoundPlayerBattleSessionData}));
}

} // namespace CoreManager::PlayerBattle
