#pragma once

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/data/MessagePack.h"
#include "framework/BaseManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "network/services/BaseDataService.h"
#include "player/BattleReport.h"
#include "player/PlayerModel.h"

namespace CoreManager::Application {

// The base of all feature managers. They all handle replies in the same way: on success they call
// UpdateUserData, read their own keys and call the caller back; otherwise they call ShowError.
class GameBaseManager : public Core::BaseManager {
public:
    using PlayerModel = User::PlayerModel;
    using Status = Core::Network::UserActionResultStatus;

    // Overridden by managers that load master data or player data. By default, both finish immediately.
    void Initialize() override { FinishWithoutMasterData(); }
    void LoadUserData() override { FinishWithoutUserData(); }

    // Shows the error to the player and drops the requests that are queued behind the failed one.
    using BaseManager::ShowError;
    void ShowError(int32_t status, const std::string& msg) override;
    void ShowError(int32_t status, const std::vector<Engine::Json>& list) override;
    void ShowError(int32_t status, const Engine::Json& data) override;
    void ShowError(int32_t status, const std::exception& ex) override;

    // Gives each of the player's characters its own equipment and proficiencies.
    void SetEquipmentAndProficiencyToCharacters();

protected:
    // Applies the player data and the gifts in a successful reply. Does nothing for any other status.
    void UpdateUserData(int32_t status, const Engine::Json& data);
    // Applies the new presents and login bonuses in a reply.
    static void TakeGifts(const Engine::Json& data);

    // Sends a request, applies the reply and then calls back. Errors are shown to the player and don't reach
    // the callback, except for the statuses that `isHandled` accepts:
    //
    //     Request(Service, "cancel", {{"expeditionId", id}}, OneOf({Status::AlreadyEndedExpedition}),
    //         [=](int32_t status, const Json& reply) { ... });
    //
    // `failed` is called after an error that leaves the player on the current screen, whether this request
    // failed or was dropped because an earlier one did.
    using Parameters = Core::Network::RequestParameters;
    using ReplyCallback = std::function<void(const Engine::Json& reply)>;
    using AnswerCallback = std::function<void(int32_t status, const Engine::Json& reply)>;
    using StatusFilter = std::function<bool(int32_t status)>;
    void Request(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
                 ReplyCallback callback);
    void Request(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
                 Callback callback); // may be empty
    void Request(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
                 StatusFilter isHandled, AnswerCallback callback, Callback failed = {});
    void Request(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
                 ReplyCallback callback, Callback failed);
    // Claims rewards from a list, such as presents or missions. If the server refuses, the list here is out
    // of date, so it is reloaded before the callback gets false.
    void ClaimRewards(const Core::Network::BaseDataService& service, const char* function,
                      Parameters parameters, std::function<void(bool isSuccess)> callback);
    // Sends a request and passes what `read` returns for the reply on to `then`. Unlike Request, it doesn't
    // apply the player data; `read` must do that where it is needed. Statuses that `isHandled` accepts go to
    // `refused`.
    template <class Read, class Then> void RequestAndRead(const Core::Network::BaseDataService& service,
                                                          const char* function, Parameters parameters,
                                                          Read read, Then then, StatusFilter isHandled = {},
                                                          std::function<void(int32_t status)> refused = {});
    // Reports the outcome of a battle so that it counts exactly once (see BattleReport). Applies the reply,
    // then passes what `read` returns for it on to `then`. After an error that allows another try, or a
    // status that `isHandled` accepts, `then` gets an empty result.
    template <class Read, class Then>
    void ReportBattle(const Core::Network::BaseDataService& service, const char* function,
                      Parameters parameters, Read read, Then then, StatusFilter isHandled = OneOf({}));
    static bool Any(int32_t) { return true; }
    static StatusFilter OneOf(std::vector<int32_t> statuses);
    static StatusFilter LostConnectionOrOneOf(std::vector<int32_t> statuses);

    // Runs code that sends a request. If it throws, the player sees the error for `whenUnsent`.
    template <class Send> void TrySending(Send&& send, int32_t whenUnsent = Status::ServerError) {
        try {
            send();
        } catch (const std::exception& error) {
            ShowError(whenUnsent, error);
        }
    }

    // Runs code that reads a reply. If it throws, the reply is broken: the request is sent again, and the
    // caller must stop handling this reply.
    template <class Read> bool TryReading(Read&& read) {
        try {
            read();
            return true;
        } catch (const std::exception& error) {
            RetryCurrentRequest(error);
            return false;
        }
    }
    static void RetryCurrentRequest(const std::exception& whatIsWrong);

    // The server could not be reached, or did not answer in time.
    static bool IsLostConnection(int32_t status);
    // Whether the request may be repeated: the connection was lost, or the server refused with an error that
    // leaves the player on the current screen.
    static bool MayTryAgain(int32_t status);

    // Returns a handler that applies a successful reply and then runs the callback. Errors are just shown.
    Core::Network::RequestModel::ObjectCallback ApplyThen(ReplyCallback callback);
    Core::Network::RequestModel::ObjectCallback ApplyThen(Callback callback);

    // Link records to their master rows. They also work for other players' records.
    static void SetCharacterMaster(Character::UserCharacterModel& character);
    void SetEquipSkillsMaster(const PlayerModel::List<Character::UserEquipSkillModel>& equipSkills);
    // These have no caller yet. The first two also give each character its own records.
    void SetEquipmentMaster(const PlayerModel::List<Character::UserCharacterModel>& characters,
                            const PlayerModel::List<Equipment::UserEquipmentModel>& equipments);
    void SetProficienciesMaster(const PlayerModel::List<Character::UserCharacterModel>& characters,
                                const PlayerModel::List<Character::UserProficiencyModel>& proficiencies);
    void SetFacilitiesMaster(const PlayerModel::List<Town::UserFacilityModel>& facilities);

    static PlayerModel& Player();

    // Loads a feature's master data again, as some changes every month. If it can't be read, the old data
    // stays.
    template <class Master> void ReloadMasterData(const Core::Network::BaseDataService& service,
                                                  Engine::Ptr<const Master>& master, Callback callback);

    // The loading steps of the start-up. Each ends with FinishMasterDataLoading or FinishUserDataLoading.
    template <class Master>
    void LoadMasterData(const Core::Network::BaseDataService& service, Engine::Ptr<const Master>& master,
                        int32_t whenUnreadable = Status::ServerError,
                        const Parameters& asked = {{"version", "1.0.0"}, {"hash", "0"}});
    void LoadUserDataFrom(const Core::Network::BaseDataService& service);
    void FinishWithoutMasterData();
    void FinishWithoutUserData();
    // Whether to request the user data now: the player's own record has arrived, and this data is neither
    // loaded nor loading.
    bool IsUserDataDue() const {
        return !IsReceivedUserData() && !IsUserDataLoading() && IsReceivedPlayerData();
    }
};

template <class Read, class Then>
void GameBaseManager::RequestAndRead(const Core::Network::BaseDataService& service, const char* function,
                                     Parameters parameters, Read read, Then then, StatusFilter isHandled,
                                     std::function<void(int32_t status)> refused) {
    const auto answer = [=, this](int32_t status, const Engine::Json& reply) {
        if (isHandled && isHandled(status)) return refused(status);
        if (status != Status::Success) return ShowError(status, reply);
        std::invoke_result_t<Read, const Engine::Json&> result{};
        if (TryReading([&] { result = read(reply); })) then(result);
    };
    TrySending([&] { service.ConnectServer(function, std::move(parameters), answer); });
}

template <class Read, class Then>
void GameBaseManager::ReportBattle(const Core::Network::BaseDataService& service, const char* function,
                                   Parameters parameters, Read read, Then then, StatusFilter isHandled) {
    const auto answer = [=, this](int32_t status, const Engine::Json& reply) {
        std::invoke_result_t<Read, const Engine::Json&> result{};
        if (MayTryAgain(status) || isHandled(status)) return then(status, result); // still empty
        if (status != Status::Success) return ShowError(status, reply);
        const bool isRead = TryReading([&] {
            UpdateUserData(status, reply);
            result = read(reply);
        });
        if (isRead) then(status, result);
    };
    TrySending([&] { Battle::BattleReport::Send(service, function, std::move(parameters), answer); });
}

template <class Master> void GameBaseManager::LoadMasterData(const Core::Network::BaseDataService& service,
                                                             Engine::Ptr<const Master>& master,
                                                             int32_t whenUnreadable,
                                                             const Parameters& asked) {
    if (IsInitialized()) return;
    StartMasterDataLoading();
    service.GetMasterData(asked, [=, this, &master](int32_t status, std::string_view bytes) {
        if (status != Status::Success) return ShowError(status, Engine::Json());
        try {
            master = Engine::ReadMessagePack<Master>(bytes);
        } catch (const std::exception& error) {
            return ShowError(whenUnreadable, error); // keeps the old bundle
        }
        FinishMasterDataLoading();
    });
    SetIsInitialized(true);
}

template <class Master> void GameBaseManager::ReloadMasterData(const Core::Network::BaseDataService& service,
                                                               Engine::Ptr<const Master>& master,
                                                               Callback callback) {
    TrySending([&] {
        const auto read = [=, &master, feature = service.GetApiCategory()](int32_t, std::string_view bytes) {
            try {
                master = Engine::ReadMessagePack<Master>(bytes);
            } catch (const std::exception& error) {
                Engine::Log::Warning(std::string("the new tables of ") + feature +
                                     " can't be read: " + error.what());
            }
            callback();
        };
        service.GetMasterData(/*version=*/"1.0.0", /*hash=*/"0", read); // as at the start-up
    });
}

} // namespace CoreManager::Application
