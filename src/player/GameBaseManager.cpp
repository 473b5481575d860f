#include "player/GameBaseManager.h"

#include "engine/Log.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/present/PresentManager.h"
#include "features/quest/QuestManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "network/errors/ErrorManager.h"
#include "network/requests/ApiClient.h"
#include "player/MasterLinks.h"
#include "player/PlayerReply.h"
#include "player/UserManager.h"

#include <algorithm>

namespace CoreManager::Application {

using Core::Network::ApiClient;
using Core::Network::ErrorManager;

User::PlayerModel& GameBaseManager::Player() {
    return User::Player();
}

void GameBaseManager::ShowError(int32_t status, const std::string& msg) {
    ApiClient::Instance().ClearAllRequest(MayTryAgain(status));
    BaseManager::ShowError(status, msg);
}

void GameBaseManager::ShowError(int32_t status, const std::vector<Engine::Json>& list) {
    ApiClient::Instance().ClearAllRequest(MayTryAgain(status));
    BaseManager::ShowError(status, list);
}

void GameBaseManager::ShowError(int32_t status, const Engine::Json& data) {
    ApiClient::Instance().ClearAllRequest(MayTryAgain(status));
    const Engine::Ref<ErrorManager> errors = Core::Library<ErrorManager>();
    switch (status) {
    case Status::TimedOut:
        return errors->OpenTimeoutErrorPopup(status);
    case Status::IllegalMasterData:
        return errors->OpenMasterVersionErrorPopup(status);
    case Status::Maintenance:
        return errors->OpenMaintenancePopup(status, data);
    case Status::OldVersion:
        return errors->OpenAppVersionUpdatePopup(status);
    case Status::ForbiddenUserAccess:
        return errors->OpenForbiddenUserAccessErrorPopup(status);
    default:
        BaseManager::ShowError(status, data);
    }
}

void GameBaseManager::ShowError(int32_t status, const std::exception& ex) {
    ApiClient::Instance().ClearAllRequest(MayTryAgain(status));
    BaseManager::ShowError(status, ex);
}

void GameBaseManager::UpdateUserData(int32_t status, const Engine::Json& data) {
    if (status != Status::Success || !data) return;
    PlayerReply(Player()).Apply(data);
    if (data.Has("addCharacters")) Core::Library<Character::CharacterManager>()->AddUserCharacters(data);
    if (data.Has("addEquipSkills")) Core::Library<Character::CharacterManager>()->AddUserEquipSkills(data);
    if (data.Has("addEquipments")) Core::Library<Equipment::EquipmentManager>()->AddUserEquipments(data);
    if (data.Has("addQuests")) Core::Library<Quest::QuestManager>()->AddUserQuests(data);
    TakeGifts(data);
}

void GameBaseManager::TakeGifts(const Engine::Json& data) {
    if (data.Has("addPresents")) Core::Library<Present::PresentManager>()->AddUserPresents(data);
    if (data["loginBonus"])
        Core::Library<LoginBonus::LoginBonusManager>()->SetLoginBonusData(data["loginBonus"]);
}

void GameBaseManager::Request(const Core::Network::BaseDataService& service, const char* function,
                              Parameters parameters, ReplyCallback callback) {
    TrySending(
        [&] { service.ConnectServer(function, std::move(parameters), ApplyThen(std::move(callback))); });
}

void GameBaseManager::Request(const Core::Network::BaseDataService& service, const char* function,
                              Parameters parameters, Callback callback) {
    TrySending(
        [&] { service.ConnectServer(function, std::move(parameters), ApplyThen(std::move(callback))); });
}

void GameBaseManager::Request(const Core::Network::BaseDataService& service, const char* function,
                              Parameters parameters, StatusFilter isHandled, AnswerCallback callback,
                              Callback failed) {
    const auto answer = [=, this, isHandled = std::move(isHandled),
                         callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
        if (status == Status::Success || isHandled(status)) {
            if (TryReading([&] { UpdateUserData(status, reply); })) callback(status, reply);
            return;
        }
        ShowError(status, reply);
        if (failed && MayTryAgain(status)) failed();
    };
    TrySending([&] { service.ConnectServer(function, std::move(parameters), answer, failed); });
}

void GameBaseManager::Request(const Core::Network::BaseDataService& service, const char* function,
                              Parameters parameters, ReplyCallback callback, Callback failed) {
    Request(
        service, function, std::move(parameters), /*isHandled=*/OneOf({}),
        [callback = std::move(callback)](int32_t, const Engine::Json& reply) { callback(reply); },
        std::move(failed));
}

void GameBaseManager::ClaimRewards(const Core::Network::BaseDataService& service, const char* function,
                                   Parameters parameters, std::function<void(bool isSuccess)> callback) {
    const auto reload = [=, this, &service] { // all services last as long as the program
        service.GetUserData([=, this](int32_t status, const Engine::Json& list) {
            if (TryReading([&] { UpdateUserData(status, list); })) callback(false);
        });
    };
    Request(service, function, std::move(parameters), /*isHandled=*/Any,
            [=, this](int32_t status, const Engine::Json& reply) {
                if (status == Status::Success) return callback(true);
                ShowError(status, reply);
                // The server has refused a reward that is still in the list here.
                const bool isListOutdated = MayTryAgain(status) && !IsLostConnection(status);
                if (isListOutdated)
                    reload();
                else
                    callback(false);
            });
}

GameBaseManager::StatusFilter GameBaseManager::OneOf(std::vector<int32_t> statuses) {
    return [statuses = std::move(statuses)](int32_t status) {
        return std::ranges::find(statuses, status) != statuses.end();
    };
}
GameBaseManager::StatusFilter GameBaseManager::LostConnectionOrOneOf(std::vector<int32_t> statuses) {
    return [isOne = OneOf(std::move(statuses))](int32_t status) {
        return IsLostConnection(status) || isOne(status);
    };
}

void GameBaseManager::RetryCurrentRequest(const std::exception& whatIsWrong) {
    Engine::Log::Warning(std::string("invalid reply: ") + whatIsWrong.what());
    ApiClient::Instance().RetryCurrentRequest();
}

bool GameBaseManager::IsLostConnection(int32_t status) {
    return status == Status::TimedOut || status == Status::NetworkError || status == Status::ConnectionFailed;
}
bool GameBaseManager::MayTryAgain(int32_t status) {
    return status != Status::Success && (IsLostConnection(status) || !ErrorManager::IsBackToTitle(status));
}

Core::Network::RequestModel::ObjectCallback GameBaseManager::ApplyThen(ReplyCallback callback) {
    return [this, callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
        if (status != Status::Success) return ShowError(status, reply);
        if (TryReading([&] { UpdateUserData(status, reply); })) callback(reply);
    };
}

Core::Network::RequestModel::ObjectCallback GameBaseManager::ApplyThen(Callback callback) {
    return ApplyThen([callback = std::move(callback)](const Engine::Json&) {
        if (callback) callback();
    });
}

void GameBaseManager::SetCharacterMaster(Character::UserCharacterModel& character) {
    MasterLinks::Link(character);
}

void GameBaseManager::SetEquipSkillsMaster(
    const PlayerModel::List<Character::UserEquipSkillModel>& equipSkills) {
    for (const auto& equipSkill : equipSkills) MasterLinks::Link(*equipSkill);
}

void GameBaseManager::SetEquipmentMaster(const PlayerModel::List<Character::UserCharacterModel>& characters,
                                         const PlayerModel::List<Equipment::UserEquipmentModel>& equipments) {
    CharactersByCode(characters).LinkAndAssign(equipments);
}

void GameBaseManager::SetProficienciesMaster(
    const PlayerModel::List<Character::UserCharacterModel>& characters,
    const PlayerModel::List<Character::UserProficiencyModel>& proficiencies) {
    CharactersByCode(characters).LinkAndAssign(proficiencies);
}

void GameBaseManager::SetFacilitiesMaster(const PlayerModel::List<Town::UserFacilityModel>& facilities) {
    for (const auto& facility : facilities) MasterLinks::Link(*facility);
}

void GameBaseManager::SetEquipmentAndProficiencyToCharacters() {
    const PlayerModel& player = Player();
    const CharactersByCode owners(player.UserCharacters);
    owners.Assign(player.UserEquipments);
    owners.Assign(player.UserProficiencies);
}

void GameBaseManager::LoadUserDataFrom(const Core::Network::BaseDataService& service) {
    if (!IsUserDataDue()) return;
    StartUserDataLoading();
    service.GetUserData(ApplyThen([this] { FinishUserDataLoading(); }));
}

void GameBaseManager::FinishWithoutMasterData() {
    if (IsInitialized()) return;
    SetIsInitialized(true);
    StartMasterDataLoading();
    FinishMasterDataLoading();
}

void GameBaseManager::FinishWithoutUserData() {
    StartUserDataLoading();
    FinishUserDataLoading();
}

} // namespace CoreManager::Application
