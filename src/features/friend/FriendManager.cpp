#include "features/friend/FriendManager.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/friend/records/FriendGreetResultModel.h"
#include "features/friend/records/ProfileModel.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/present/PresentManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "framework/ServerTimer.h"
#include "network/services/ApiCategory.h"
#include "player/MasterLinks.h"
#include "player/UserInfoModel.h"

#include <algorithm>

namespace CoreManager::Friend {

using Core::JsonUtils;
using Engine::Json;
using Engine::Ptr;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Friend);

const FriendModel* Find(const FriendManager::FriendList& friends, const std::string& userCd) {
    const auto found = std::ranges::find(friends, userCd, [](const auto& other) { return other->UserCd; });
    return found == friends.end() ? nullptr : found->Get();
}

// The player's side of a practice battle: the members of a quest deck, with copies of their characters.
Ptr<PlayerBattle::PlayerBattleUserModel> CreateOwnSide(const User::PlayerModel& player, int32_t deckId) {
    const auto characters = Core::Library<Character::CharacterManager>();
    const auto own = Engine::MakePtr<PlayerBattle::PlayerBattleUserModel>();
    own->UserName = player.UserInfo->UserName;
    own->Level = player.UserInfo->Level;
    own->Equipments = player.UserEquipments;
    own->EquipSkills = player.UserEquipSkills;
    own->Proficiencies = player.UserProficiencies;
    own->Facilities = player.UserFacilities;
    own->LeaderCharacterId = characters->GetUserLeaderCharacterId();
    for (const auto& row : player.UserDecks) {
        const bool isMember = row->DeckType == Core::DeckType::QUEST && row->DeckId == deckId;
        if (isMember && characters->GetUserCharacter(row->CharacterCd)) own->Decks.push_back(row);
    }
    std::ranges::stable_sort(own->Decks, {}, [](const auto& row) { return row->Position; });
    for (const auto& row : own->Decks) {
        const auto fighter = Engine::MakePtr<Character::PlayerBattleUserCharacterModel>();
        fighter->CopyFrom(*characters->GetUserCharacter(row->CharacterCd));
        own->Characters.push_back(fighter);
    }
    return own;
}

} // namespace

void FriendManager::Initialize() {
    LoadMasterData(Service, FriendMaster, /*whenUnreadable=*/Status::SystemError, /*asked=*/{});
}

void FriendManager::LoadUserData() {
    if (!IsUserDataDue()) return;
    StartUserDataLoading();
    UpdateUserData([this] { FinishUserDataLoading(); });
}

void FriendManager::UpdateUserData(Callback callback) {
    Request(Service, "getFriendData", /*parameters=*/{},
            [this, callback = std::move(callback)](const Json& reply) {
                UpdateFriendData(reply);
                if (callback) callback();
            });
}

void FriendManager::UpdateFriendData(const Json& reply) {
    if (!reply.Has("friends")) return;
    Friends = JsonUtils::ParseJsonObjectToList<FriendModel>(reply["friends"]);
    const auto withStatus = [this](FriendStatus status) {
        FriendList friends;
        std::ranges::copy_if(Friends, std::back_inserter(friends),
                             [status](const auto& other) { return other->Status == status; });
        return friends;
    };
    ApprovedFriends = withStatus(FriendStatus::APPROVED);
    ApplyingFriends = withStatus(FriendStatus::APPLYING);
    UnapprovedFriends = withStatus(FriendStatus::UNAPPROVED);
}

void FriendManager::Search(const std::string& displayId, ProfileCallback callback) {
    RequestProfile("search", {{"displayId", displayId}}, std::move(callback));
}
void FriendManager::GetProfile(const std::string& userCd, ProfileCallback callback) {
    RequestProfile("getProfile", {{"userCd", userCd}}, std::move(callback));
}

void FriendManager::RequestProfile(const char* function, Core::Network::RequestParameters parameters,
                                   ProfileCallback callback) {
    const auto answer = [callback = std::move(callback)](int32_t status, const Json& reply) {
        callback(status, status == Status::Success ? CreateProfile(reply) : nullptr);
    };
    TrySending([&] { Service.ConnectServer(function, std::move(parameters), answer); });
}

Ptr<ProfileModel> FriendManager::CreateProfile(const Json& reply) {
    const auto profile = JsonUtils::ParseJsonObject<ProfileModel>(reply["profile"]);
    profile->Town = JsonUtils::ParseJsonObject<Town::UserTownModel>(reply["town"]);
    Application::MasterLinks::Link(*profile->Town);
    profile->Facilities = JsonUtils::ParseJsonObjectToList<Town::UserFacilityModel>(reply["facilities"]);
    for (const auto& facility : profile->Facilities) Application::MasterLinks::Link(*facility);
    profile->TownUnits = JsonUtils::ParseJsonObjectToList<Town::UserTownUnitModel>(reply["townUnits"]);
    return profile;
}

void FriendManager::Apply(const UserCds& userCds, StatusCallback callback) {
    ChangeRelation("apply", userCds, std::move(callback));
}
void FriendManager::BattleApply(const UserCds& userCds, StatusCallback callback) {
    const auto isHandledByCaller = LostConnectionOrOneOf(
        {Status::NotMatchCondition, Status::OverLimitUserFriendCount, Status::OverLimitOtherFriendCount});
    // Takes any status, because the callback also runs after an error that is shown here.
    Request(Service, "apply", {{"userCds", userCds}}, Any,
            [=, this, callback = std::move(callback)](int32_t status, const Json& reply) {
                if (status == Status::Success)
                    UpdateFriendData(reply);
                else if (!isHandledByCaller(status))
                    ShowError(status, reply);
                callback(status);
            });
}
void FriendManager::Approve(const UserCds& userCds, StatusCallback callback) {
    ChangeRelation("approve", userCds, std::move(callback));
}
void FriendManager::Cancel(const UserCds& userCds, StatusCallback callback) {
    ChangeRelation("cancel", userCds, std::move(callback));
}
void FriendManager::Reject(const UserCds& userCds, StatusCallback callback) {
    ChangeRelation("reject", userCds, std::move(callback));
}
void FriendManager::Remove(const UserCds& userCds, StatusCallback callback) {
    ChangeRelation("remove", userCds, std::move(callback));
}

void FriendManager::ChangeRelation(const char* function, const UserCds& userCds, StatusCallback callback) {
    Request(Service, function, {{"userCds", userCds}}, OneOf({Status::NotMatchCondition}),
            [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                if (status == Status::Success) UpdateFriendData(reply);
                callback(status);
            });
}

void FriendManager::Greet(const UserCds& userCds, GreetCallback callback) {
    Request(Service, "greet", {{"userCds", userCds}}, OneOf({Status::NotMatchCondition}),
            [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                if (status != Status::Success) return callback(status, nullptr);
                UpdateFriendData(reply);
                callback(status, JsonUtils::ParseJsonObject<FriendGreetResultModel>(reply));
            });
}

void FriendManager::ReceiveGreet(ReceiveCallback callback) {
    Request(Service, "receiveGreet", /*parameters=*/{}, Any,
            [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                if (status != Status::Success) return callback(0, status);
                UpdateFriendData(reply);
                callback(Core::ObjectUtils::GetInt(reply, "receiveCount"), status);
            });
}

// Practice battles

void FriendManager::GetFriendUserModel(const std::string& friendCd, int32_t deckId, StartCallback callback,
                                       StatusCallback onError) {
    // The reply has the friend's data under the player's own keys, so it must not update the player's data.
    RequestAndRead(
        Service, "getFriendUserDeck", {{"userCd", friendCd}},
        [=, this](const Json& reply) { return CreateMockBattleStartModel(reply, deckId); },
        std::move(callback), OneOf({Status::NOT_FOUND_FRIEND_DATA}), std::move(onError));
}

Engine::Ptr<PlayerBattle::PlayerBattleStartModel>
FriendManager::CreateMockBattleStartModel(const Json& reply, int32_t deckId) const {
    using PlayerBattle::PlayerBattleUserModelUtils;
    const auto start = Engine::MakePtr<PlayerBattle::PlayerBattleStartModel>();
    start->BattleType = Core::BattleTypeState::PVPChara;
    start->EnemyPlayerUser = PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(reply);
    for (const auto& row : start->EnemyPlayerUser->Decks) row->DeckType = Core::DeckType::PLAYER_BATTLE;
    start->ArmyPlayerUser = CreateOwnSide(Player(), deckId);
    PlayerBattleUserModelUtils::SetupPlayerBattleUser(*start->ArmyPlayerUser);
    start->RequireFighters();

    if (FriendMaster && !FriendMaster->FriendBattleMasters.empty()) {
        start->BattleTime = FriendMaster->FriendBattleMasters.front().BattleTime;
        start->BattleBg = FriendMaster->FriendBattleMasters.front().BattleBg;
    }
    return start;
}

bool FriendManager::IsFriendUser(const std::string& userCd) const {
    return Find(ApprovedFriends, userCd);
}
bool FriendManager::IsApplyingUser(const std::string& userCd) const {
    return Find(ApplyingFriends, userCd);
}
bool FriendManager::IsUnapproveUser(const std::string& userCd) const {
    return Find(UnapprovedFriends, userCd);
}

std::string FriendManager::GetLastGreetDate(const std::string& userCd) const {
    const FriendModel* other = Find(ApprovedFriends, userCd);
    return other ? other->LastGreetDate : "";
}

bool FriendManager::IsAvailableGreet(const std::string& lastGreetDate) {
    return lastGreetDate.empty() || Core::ServerTimer::Instance()->IsBeforeCurrentDate(
                                        lastGreetDate, Core::ServerTimer::DefaultDateFormat);
}

} // namespace CoreManager::Friend
