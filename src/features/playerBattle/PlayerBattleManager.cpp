#include "features/playerBattle/PlayerBattleManager.h"

#include "battle/records/BattleSessionModel.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"

#include <algorithm>

namespace CoreManager::PlayerBattle {

using Core::BattleResultStatus;
using Core::JsonUtils;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

struct PlayerBattleService : Core::Network::BaseDataService {
    PlayerBattleService() : BaseDataService(Core::Network::ApiCategory::PlayerBattle) {}
    using BaseDataService::ConnectServer;
};
const PlayerBattleService Service;

// Those that belong to the character.
template <class Record>
std::vector<Ptr<Record>> OwnOf(const std::vector<Ptr<Record>>& all, const std::string& characterCd) {
    std::vector<Ptr<Record>> own;
    std::ranges::copy_if(all, std::back_inserter(own),
                         [&](const auto& one) { return one->CharacterCd == characterCd; });
    return own;
}

} // namespace

void PlayerBattleManager::Initialize() {
    FinishWithoutMasterData();
}
void PlayerBattleManager::LoadUserData() {
    FinishWithoutUserData();
}

Ptr<const PlayerBattleDataModel> PlayerBattleManager::GetPlayerBattleData(PlayerBattleType type) const {
    for (const auto& data : PlayerBattleDatas)
        if (data->PlayerBattleSetting.Type == type) return data;
    return nullptr;
}

Ptr<const PlayerBattleDataModel> PlayerBattleManager::GetPlayerBattleData(int32_t playerBattleAreaId) const {
    for (const auto& data : PlayerBattleDatas)
        if (data->PlayerBattleAreaId == playerBattleAreaId) return data;
    return nullptr;
}

void PlayerBattleManager::PlayerBattleStart(int32_t playerBattleAreaId,
                                            ReplyCallback<Battle::BattleSessionModel> callback) {
    static constexpr int32_t toldByCaller[] = {
        Status::NotEnoughPlayerBattlePoint,
        Status::NotEnoughPlayerRankBattlePoint,
        Status::NotEntryPlayerBattle,
        Status::NotFoundPlayerBattleDeck,
        Status::PlayerBattleExpired,
    };
    TrySending([&] {
        Service.ConnectServer("start",
                              {{"playerBattleAreaId", playerBattleAreaId}, {"deckId", playerBattleAreaId}},
                              [=, this](int32_t status, const Json& reply) {
                                  if (IsLostConnection(status) || std::ranges::count(toldByCaller, status) > 0)
                                      return callback(status, nullptr);
                                  if (status != Status::Success) return ShowError(status, reply);
                                  const bool isRead = TryReading([&] {
                                      UpdateUserData(status, reply);
                                      CreateBattleSessionData(playerBattleAreaId, reply);
                                  });
                                  if (isRead) callback(status, BattleSessionData);
                              });
    });
}

void PlayerBattleManager::PlayerBattleEnd(int32_t playerBattleAreaId, BattleResultStatus battleStatus,
                                          const std::vector<std::string>& aliveCharacterCds,
                                          ReplyCallback<PlayerBattleEndModel> callback) {
    TrySending([&] {
        Service.ConnectServer(
            "end",
            {{"playerBattleAreaId", playerBattleAreaId},
             {"status", static_cast<int32_t>(battleStatus)},
             {"aliveCharacterCds", aliveCharacterCds}},
            [=, this](int32_t status, const Json& reply) {
                if (MayTryAgain(status) || status == Status::PlayerBattleExpired ||
                    status == Status::NotFoundPlayerBattleSessionData)
                    return callback(status, nullptr);
                if (status != Status::Success) return ShowError(status, reply);
                Ptr<PlayerBattleEndModel> result;
                const bool isRead = TryReading([&] {
                    UpdateUserData(status, reply);
                    Core::LibraryManager::Instance().GetLibrary<Present::PresentManager>()->AddUserPresents(
                        reply);
                    result = CreateBattleEndData(playerBattleAreaId, battleStatus, reply);
                });
                if (isRead) callback(status, result);
            });
    });
}

void PlayerBattleManager::CreateBattleSessionData(int32_t playerBattleAreaId, const Json& reply) {
    const auto event = GetPlayerBattleData(playerBattleAreaId);
    const auto start = MakePtr<PlayerBattleStartModel>();
    start->BattleType = Core::BattleTypeState::PVPChara;
    start->PlayerBattleAreaId = playerBattleAreaId;
    start->MaxStage = event->MaxStage;
    start->Stage = event->PlayerBattleSetting.Stage;
    start->RuleType = event->RuleType;
    start->ArmyPlayerUser = CreatePlayerBattleUserModel(reply["playerBattleUser"]);
    start->EnemyPlayerUser = CreatePlayerBattleUserModel(reply["enemyPlayerBattleUser"]);
    start->BattleBg = reply["battleBackgroundImage"].ToInt();
    start->BattleTime = reply["battleTime"].ToInt();
    Gui::Battle::PlayManageSingleton::Instance().SetPVPInGamePlayInfo(*start);
    BattleSessionData = MakePtr<Battle::BattleSessionModel>();
    BattleSessionData->PlayerBattleStartData = start;
}

Ptr<PlayerBattleEndModel> PlayerBattleManager::CreateBattleEndData(int32_t playerBattleAreaId,
                                                                   BattleResultStatus battleStatus,
                                                                   const Json& reply) const {
    const auto presents = Core::LibraryManager::Instance().GetLibrary<Present::PresentManager>();
    const auto result = JsonUtils::ParseJsonObject<PlayerBattleEndModel>(reply);
    result->BattleStatus = battleStatus;
    result->BeforeStage = BattleSessionData->PlayerBattleStartData->ArmyPlayerUser->Stage;
    result->MaxStage = GetPlayerBattleData(playerBattleAreaId)->MaxStage;
    result->IsStageComplete = battleStatus == BattleResultStatus::WIN &&
                              result->BeforeStage == result->MaxStage && result->Stage <= result->BeforeStage;
    result->AddPresents = JsonUtils::ParseJsonObjectToList<Present::UserPresentModel>(reply["addPresents"]);
    for (const auto& present : result->AddPresents) presents->Link(*present);
    return result;
}

Ptr<PlayerBattleUserModel> PlayerBattleManager::CreatePlayerBattleUserModel(const Json& data) {
    const auto user = JsonUtils::ParseJsonObject<PlayerBattleUserModel>(data);
    std::ranges::stable_sort(user->Decks, {}, [](const auto& row) { return row->Position; });
    const auto characters = std::exchange(user->Characters, {});
    for (const auto& row : user->Decks) {
        const auto found = std::ranges::find(characters, row->CharacterCd,
                                             [](const auto& character) { return character->ObjectCd; });
        if (found != characters.end()) user->Characters.push_back(*found);
    }
    SetupPlayerBattleUser(*user);
    return user;
}

void PlayerBattleManager::SetupPlayerBattleUser(PlayerBattleUserModel& user) {
    const PlayerModel::List<Character::UserCharacterModel> characters(user.Characters.begin(),
                                                                      user.Characters.end());
    for (const auto& character : characters) SetCharacterMaster(*character);
    SetEquipmentMaster(characters, user.Equipments);
    SetProficienciesMaster(characters, user.Proficiencies);
    SetEquipSkillsMaster(user.EquipSkills);
    SetFacilitiesMaster(user.Facilities);
    for (const auto& character : user.Characters) {
        character->Equipments = OwnOf(user.Equipments, character->ObjectCd);
        character->Proficiencies = OwnOf(user.Proficiencies, character->ObjectCd);
        character->EquipSkills = OwnOf(user.EquipSkills, character->ObjectCd);
        character->Facilities = user.Facilities;
    }
}

} // namespace CoreManager::PlayerBattle
