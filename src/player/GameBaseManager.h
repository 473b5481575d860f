#pragma once

#include "engine/Guard.h"
#include "engine/data/MessagePack.h"
#include "framework/BaseManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "network/services/BaseDataService.h"
#include "player/BattleReport.h"
#include "player/PlayerModel.h"

namespace CoreManager::Application {

// The base of all feature managers. A reply's callback goes: on success UpdateUserData, then the manager's
// own keys, then the caller; otherwise ShowError.
class GameBaseManager : public Core::BaseManager {
public:
    using PlayerModel = User::PlayerModel;
    using Status = Core::Network::UserActionResultStatus;

    // Who has tables or knows something of the player asks for it here. All others are done at once.
    void Initialize() override { FinishWithoutMasterData(); }
    void LoadUserData() override { FinishWithoutUserData(); }

    // Reports a failure; what waits behind the failed request is dropped.
    using BaseManager::ShowError;
    void ShowError(int32_t status, const std::string& msg) override;
    void ShowError(int32_t status, const std::vector<Engine::Json>& list) override;
    void ShowError(int32_t status, const Engine::Json& data) override;
    void ShowError(int32_t status, const std::exception& ex) override;

    // Hands every character of the player what it wears and knows.
    void SetEquipmentAndProficiencyToCharacters();

protected:
    // Applies what a successful reply tells of the player and what it grants. Any other status changes
    // nothing.
    void UpdateUserData(int32_t status, const Engine::Json& data);
    // What a reply puts into the present box, and the sheets of login bonuses.
    static void TakeGifts(const Engine::Json& data);

    // Asks the server for something. The reply is applied, then the caller hears of it. Failures are shown,
    // and then nobody is called, but for those that the caller wants to hear of himself:
    //
    //     Ask(Service, "cancel", {{"expeditionId", id}}, OneOf({Status::AlreadyEndedExpedition}),
    //         [=](int32_t status, const Json& reply) { ... });
    //
    // For somebody who goes on in any case, `failed` is called when a failure was shown and the player stays
    // on the screen: its own, or another's behind which it was dropped.
    using Parameters = Core::Network::RequestParameters;
    using ReplyCallback = std::function<void(const Engine::Json& reply)>;
    using AnswerCallback = std::function<void(int32_t status, const Engine::Json& reply)>;
    using Heard = std::function<bool(int32_t status)>;
    void Ask(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
             ReplyCallback callback);
    void Ask(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
             Callback callback); // may be empty
    void Ask(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
             Heard heard, AnswerCallback callback, Callback failed = {});
    void Ask(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
             ReplyCallback callback, Callback failed);
    // Takes out of a list what it promises. A refusal is shown; whoever is refused knows the list as it was,
    // and gets it anew before he hears of it.
    void Take(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
              std::function<void(bool isSuccess)> callback);
    // Makes something out of a reply and hands it on. Whoever reads it does all, the player's share too, in
    // the order that he needs. A refusal that is heard goes to `refused`.
    template <class Read, class Then>
    void AskFor(const Core::Network::BaseDataService& service, const char* function, Parameters parameters,
                Read read, Then then, Heard heard = {}, std::function<void(int32_t status)> refused = {});
    // Tells how a battle ended, so that it counts once and is never lost (BattleReport). The answer is
    // applied, then `read` makes the battle's result of it. Of a failure after which it can be told again,
    // and of the refusals in `heard`, the caller hears without a result.
    template <class Read, class Then> void ReportBattle(const Core::Network::BaseDataService& service,
                                                        const char* function, Parameters told, Read read,
                                                        Then then, Heard heard = OneOf({}));
    static bool Any(int32_t) { return true; }
    static Heard OneOf(std::vector<int32_t> statuses);
    static Heard LostOrOneOf(std::vector<int32_t> statuses);

    // Runs what sends a request. One that cannot go out is reported like a failure of the server.
    template <class Send> void TrySending(Send&& send, int32_t whenUnsent = Status::ServerError) {
        try {
            send();
        } catch (const std::exception& error) {
            ShowError(whenUnsent, error);
        }
    }

    // Reads a reply. One that lacks what it must tell is broken: what is left to do with it is left, and the
    // server is asked again.
    template <class Read> bool TryReading(Read&& read) {
        try {
            read();
            return true;
        } catch (const std::exception& error) {
            AskAgain(error);
            return false;
        }
    }
    static void AskAgain(const std::exception& whatIsWrong);

    // The server could not be reached, or did not answer in time.
    static bool IsLostConnection(int32_t status);
    // Whether whoever told the server something can tell it again: the connection was lost, or the server
    // said no and the player stays on the screen.
    static bool MayTryAgain(int32_t status);

    // What becomes of a command's reply: it is applied and handed on. A failure is shown, and then nobody is
    // called.
    Core::Network::RequestModel::ObjectCallback ApplyThen(ReplyCallback callback);
    Core::Network::RequestModel::ObjectCallback ApplyThen(Callback callback);

    // Tie records to their master rows; other players' as well.
    static void SetCharacterMaster(Character::UserCharacterModel& character);
    void SetEquipSkillsMaster(const PlayerModel::List<Character::UserEquipSkillModel>& equipSkills);
    void SetEquipmentMaster(const PlayerModel::List<Character::UserCharacterModel>& characters,
                            const PlayerModel::List<Equipment::UserEquipmentModel>& equipments);
    void SetProficienciesMaster(const PlayerModel::List<Character::UserCharacterModel>& characters,
                                const PlayerModel::List<Character::UserProficiencyModel>& proficiencies);
    void SetFacilitiesMaster(const PlayerModel::List<Town::UserFacilityModel>& facilities);

    static PlayerModel& Player();

    // The steps of the start-up. Each ends with the manager's Finish… call.
    template <class Master>
    void LoadMasterData(const Core::Network::BaseDataService& service, Engine::Ptr<const Master>& master,
                        int32_t whenUnreadable = Status::ServerError,
                        const Parameters& asked = {{"version", "1.0.0"}, {"hash", "0"}});
    void LoadUserDataFrom(const Core::Network::BaseDataService& service);
    void FinishWithoutMasterData();
    void FinishWithoutUserData();
    // Whether to ask for it now: the player is known, and it is neither here nor on its way.
    bool IsUserDataDue() const {
        return !IsReceivedUserData() && !IsUserDataLoading() && IsReceivedPlayerData();
    }
};

template <class Read, class Then> void GameBaseManager::AskFor(const Core::Network::BaseDataService& service,
                                                               const char* function, Parameters parameters,
                                                               Read read, Then then, Heard heard,
                                                               std::function<void(int32_t status)> refused) {
    const auto answer = [=, this](int32_t status, const Engine::Json& reply) {
        if (heard && heard(status)) return refused(status);
        if (status != Status::Success) return ShowError(status, reply);
        std::invoke_result_t<Read, const Engine::Json&> made{};
        if (TryReading([&] { made = read(reply); })) then(made);
    };
    TrySending([&] { service.ConnectServer(function, std::move(parameters), answer); });
}

template <class Read, class Then>
void GameBaseManager::ReportBattle(const Core::Network::BaseDataService& service, const char* function,
                                   Parameters told, Read read, Then then, Heard heard) {
    const auto answer = [=, this](int32_t status, const Engine::Json& reply) {
        std::invoke_result_t<Read, const Engine::Json&> result{};
        if (MayTryAgain(status) || heard(status)) return then(status, result);
        if (status != Status::Success) return ShowError(status, reply);
        const bool isRead = TryReading([&] {
            UpdateUserData(status, reply);
            result = read(reply);
        });
        if (isRead) then(status, result);
    };
    TrySending([&] { Battle::BattleReport::Send(service, function, std::move(told), answer); });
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
            return ShowError(whenUnreadable, error); // the old bundle stays
        }
        FinishMasterDataLoading();
    });
    SetIsInitialized(true);
}

} // namespace CoreManager::Application
