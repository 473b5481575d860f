#include "features/dungeon/DungeonManager.h"

#include "battle/records/BattleSessionModel.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/deck/DeckModel.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/services/ApiCategory.h"

#include <algorithm>

namespace CoreManager::BattleContents {

using Core::BattleResultStatus;
using Core::JsonUtils;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Dungeon);

} // namespace

void DungeonManager::ResetDungeonData() {
    m_dungeonData = nullptr;
    BattleSessionData = nullptr;
}

void DungeonManager::GetOpenData(Callback callback) {
    ResetDungeonData();
    Request(Service, "getDungeonData", /*parameters=*/{},
            [this, callback = std::move(callback)](const Json& reply) {
                const bool isRead = TryReading([&] { ResponseGetDungeonData(reply); });
                if (isRead) callback(); // otherwise the request is sent again
            });
}

void DungeonManager::Command(const char* function, Parameters parameters,
                             std::vector<int32_t> handledByCaller, StatusCallback callback) {
    Request(Service, function, std::move(parameters), LostConnectionOrOneOf(std::move(handledByCaller)),
            [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                if (status == Status::Success) {
                    const bool isRead = TryReading([&] { ResponseGetDungeonData(reply); });
                    if (!isRead) return; // the request is sent again
                }
                callback(status);
            });
}

void DungeonManager::Enter(int32_t dungeonId, int32_t floor, StatusCallback callback) {
    Command("enter", {{"dungeonId", dungeonId}, {"floor", floor}},
            {Status::NotEnoughItem, Status::AlreadyEnteredDungeon, Status::DungeonExpired},
            std::move(callback));
}
void DungeonManager::SelectSquare(int32_t dungeonId, int32_t squareNum, int32_t position,
                                  StatusCallback callback) {
    Command("selectSquare",
            {{"dungeonId", dungeonId}, {"squareNum", squareNum}, {"selectPosition", position}},
            {Status::NotEntryDungeon, Status::AlreadyProgressMaxDungeonFloor, Status::DungeonExpired},
            std::move(callback));
}
void DungeonManager::Retire(int32_t dungeonId, StatusCallback callback) {
    Command("retire", {{"dungeonId", dungeonId}}, {Status::NotEntryDungeon, Status::DungeonExpired},
            std::move(callback));
}

float DungeonManager::GetHpGauge(const Character::UserCharacterModel& character) const {
    if (m_dungeonData && m_dungeonData->UserDungeon)
        for (const auto& fighter : m_dungeonData->UserDungeon->DungeonCharacters)
            if (fighter->CharacterId == character.MasterId) return fighter->GetHpGauge(/*mag=*/0);
    return 1;
}

DungeonManager::Characters DungeonManager::GetLastStartDeckCharacters(const Characters& chosen) const {
    if (!m_dungeonData || !m_dungeonData->UserDungeon) return {};
    std::vector<std::string> codes;
    for (const auto& character : chosen) codes.push_back(character->ObjectCd);
    if (chosen.empty()) codes = m_dungeonData->UserDungeon->LastStartCharacterCds;

    Characters party;
    for (const std::string& code : codes) {
        const auto character = Core::Library<Character::CharacterManager>()->GetUserCharacter(code);
        const bool canFight = character && GetHpGauge(*character) > 0;
        if (canFight) party.push_back(character);
    }
    return party;
}

void DungeonManager::StartBattle(int32_t dungeonId, int32_t squareNum, const Ptr<Deck::DeckModel>& deck,
                                 StatusCallback callback) {
    Request(Service, "startBattle",
            {{"dungeonId", dungeonId}, {"squareNum", squareNum}, {"characterCds", deck->CharacterCds()}},
            LostConnectionOrOneOf(
                {Status::NotEntryDungeon, Status::AlreadyProgressMaxDungeonFloor, Status::DungeonExpired}),
            [=, this](int32_t status, const Json& reply) {
                if (status != Status::Success) return callback(status);
                const bool isRead = TryReading([&] {
                    Core::ObjectUtils::Require(reply, {"dungeonUser", "battleTime"});
                    ResponseGetDungeonData(reply);
                    CreateBattleSessionData(dungeonId, squareNum, deck, reply);
                });
                if (isRead) callback(status); // otherwise the request is sent again
            });
}

void DungeonManager::EndBattle(int32_t dungeonId, int32_t squareNum, BattleResultStatus battleStatus,
                               const std::vector<std::string>& deckCharacterCds,
                               const std::vector<float>& deckCharacterHpGauges,
                               const std::vector<std::string>& enemyHpGauges, ResultCallback callback) {
    std::vector<std::string> gauges; // the server reads them as text
    for (const float gauge : deckCharacterHpGauges) gauges.push_back(Engine::FormatValue(gauge).ToString());
    ReportBattle(
        Service, "endBattle",
        {{"dungeonId", dungeonId},
         {"squareNum", squareNum},
         {"status", static_cast<int32_t>(battleStatus)},
         {"characterCds", deckCharacterCds},
         {"characterHpGauges", gauges},
         {"enemyHpGauges", enemyHpGauges}},
        [=, this](const Json& reply) {
            ResponseGetDungeonData(reply);
            return CreateBattleEndData(battleStatus, reply);
        },
        std::move(callback),
        OneOf({Status::NotEntryDungeon, Status::DungeonExpired, Status::NotFoundDungeonSessionData}));
}

void DungeonManager::ResponseGetDungeonData(const Json& reply) {
    Ptr<DungeonDataModel> data;
    if (reply["dungeon"])
        data = JsonUtils::ParseJsonObject<DungeonDataModel>(reply["dungeon"]);
    else if (m_dungeonData)
        data = MakePtr<DungeonDataModel>(*m_dungeonData); // a copy: data handed out earlier doesn't change
    if (!data) return;

    if (reply["dungeonUser"]) {
        const auto user = JsonUtils::ParseJsonObject<UserDungeonModel>(reply["dungeonUser"]);
        const auto& characters = Core::Library<Character::CharacterManager>()->GetUserCharacters();
        for (const auto& fighter : user->DungeonCharacters) {
            const auto found = std::ranges::find(characters, fighter->CharacterId,
                                                 [](const auto& character) { return character->MasterId; });
            if (found != characters.end()) fighter->UserCharacter = *found;
        }
        if (user->DungeonId == data->DungeonId) data->UserDungeon = user;
    }
    m_dungeonData = data;
}

void DungeonManager::CreateBattleSessionData(int32_t dungeonId, int32_t squareNum,
                                             const Ptr<Deck::DeckModel>& deck, const Json& reply) {
    const auto start = MakePtr<DungeonBattleStartModel>();
    start->BattleType = Core::BattleTypeState::Dungeon;
    start->DungeonId = dungeonId;
    start->SquareNum = squareNum;
    start->BattleTime = reply["battleTime"].ToInt();
    start->BattleBg = reply["battleBackgroundImage"].ToInt();
    start->DungeonData = m_dungeonData;

    const auto session = MakePtr<Battle::BattleSessionModel>();
    session->EnemyDecks = Battle::BattleManager::CreateEnemyDecks(reply);
    session->Deck = deck;
    session->BeforeCharacters = Battle::BattleManager::CopyDeckCharacters(*deck);
    session->DungeonBattleStartData = start;
    Gui::Battle::PlayManageSingleton::Instance().SetDungeonInGamePlayInfo(*session);
    BattleSessionData = session;
}

Ptr<DungeonBattleResultModel> DungeonManager::CreateBattleEndData(BattleResultStatus battleStatus,
                                                                  const Json& reply) const {
    const auto result = MakePtr<DungeonBattleResultModel>();
    Battle::BattleManager::ReadResult(*result, *BattleSessionData, battleStatus, reply);
    result->BattleType = Core::BattleTypeState::Dungeon;
    result->AfterDungeonData = m_dungeonData;
    if (battleStatus != BattleResultStatus::WIN) return result;

    // Tell the labyrinth's screen to celebrate a cleared floor or the end of the labyrinth.
    const UserDungeonModel& before = *BattleSessionData->DungeonBattleStartData->DungeonData->UserDungeon;
    const UserDungeonModel& now = *m_dungeonData->UserDungeon;
    const bool isNextFloor = before.Floor < now.Floor;
    // After the last square of the last floor, the player stays there.
    const bool isAtEnd =
        before.Floor == now.Floor && before.ProgressRate == now.ProgressRate && now.ProgressRate >= 1;
    const bool isDungeonClear = isAtEnd && !now.Squares.empty() && now.Squares.back()->IsClear();
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistDungeonFloorClearKey, isNextFloor);
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistDungeonClearKey, isDungeonClear);
    return result;
}

} // namespace CoreManager::BattleContents
