#pragma once

#include "features/expedition/records/ExpeditionMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace CoreManager::Expedition {

struct ExpeditionEndModel;

// The expeditions that characters can be sent on, and the player's records of them.
class ExpeditionManager : public Application::GameBaseManager {
public:
    using UserExpedition = Engine::Ptr<UserExpeditionModel>;
    using Result = Engine::Ptr<ExpeditionEndModel>;
    using StatusCallback = std::function<void(int32_t status, const UserExpedition& expedition)>;
    using EndCallback = std::function<void(int32_t status, const Result& result)>;
    using CollectCallback = std::function<void(int32_t status, const std::vector<Result>& results)>;

    Engine::Ptr<const ExpeditionMasterModel> ExpeditionMaster;

    void Initialize() override;
    void LoadUserData() override;
    void GetUserExpeditionData(Callback callback); // on failure only shows the error

    // Start sends five characters out. End collects the rewards of one finished expedition, CollectEnd those
    // of all. ImmediateComplete pays crystals to skip the wait. The callback also runs, but without a result,
    // if the connection is lost or the server refuses for an expected reason, such as an expedition that has
    // already ended. Any other error is shown instead.
    void Start(int32_t expeditionId, const std::vector<std::string>& characterCds, StatusCallback callback);
    void End(int32_t expeditionId, EndCallback callback);
    void CollectEnd(CollectCallback callback);
    void ImmediateComplete(int32_t expeditionId, StatusCallback callback);
    void Cancel(int32_t expeditionId, StatusCallback callback);

    std::vector<Engine::Ptr<const ExpeditionMainMasterModel>> GetExpeditionMasters() const;
    // Every expedition has a record, running or not. Null if the server hasn't sent one.
    UserExpedition GetUserExpedition(int32_t expeditionId) const;

    int32_t GetImmediateCompleteGemCost(const UserExpeditionModel& expedition) const; // 0: can't be skipped
    // With running campaigns applied.
    int32_t GetExpeditionStartTime(const ExpeditionMainMasterModel& expedition) const; // seconds
    int32_t GetExpeditionStartGold(const ExpeditionMainMasterModel& expedition) const;

    bool HasExpeditions() const;
    bool IsAnyBack() const; // whether there are rewards to collect
    // The player's characters that are neither away nor in a deck. Has no caller yet.
    std::vector<Engine::Ptr<Character::UserCharacterModel>> GetExpeditionAvailableCharacters() const;

private:
    void SendCommand(int32_t expeditionId, const char* function, Parameters parameters,
                     std::vector<int32_t> handledByCaller, StatusCallback callback);
    Result CreateExpeditionEndData(int32_t expeditionId, const Engine::Json& data) const;
};

} // namespace CoreManager::Expedition
