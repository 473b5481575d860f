#pragma once

#include "features/expedition/records/ExpeditionMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Expedition {

struct ExpeditionEndModel;

// Where characters can be sent, and who is away.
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
    void GetUserExpeditionData(Callback callback); // anew; a failure is shown, and then nobody is called

    // Five set out; they come home; all who are back come home together; a wait is paid for; a journey is
    // broken off. The caller hears of success, of a lost connection and of what has become of the expedition
    // meanwhile, and only then is there no result. Any other failure is shown, and nobody is called.
    void Start(int32_t expeditionId, const std::vector<std::string>& characterCds, StatusCallback callback);
    void End(int32_t expeditionId, EndCallback callback);
    void CollectEnd(CollectCallback callback);
    void ImmediateComplete(int32_t expeditionId, StatusCallback callback);
    void Cancel(int32_t expeditionId, StatusCallback callback);

    std::vector<Engine::Ptr<const ExpeditionMainMasterModel>> GetExpeditionMasters() const;
    // The player has a record for each expedition, also for those not under way. Missing when the server has
    // sent none.
    UserExpedition GetUserExpedition(int32_t expeditionId) const;

    int32_t GetImmediateCompleteGemCost(const UserExpeditionModel& expedition) const; // 0: can't be paid for
    // As campaigns make them now.
    int32_t GetExpeditionStartTime(const ExpeditionMainMasterModel& expedition) const; // seconds
    int32_t GetExpeditionStartGold(const ExpeditionMainMasterModel& expedition) const;

    bool IsOffered() const; // there is somewhere to go
    bool IsAnyBack() const; // somebody waits with what they have found

private:
    void CommandOn(int32_t expeditionId, const char* function, Parameters more, std::vector<int32_t> told,
                   StatusCallback callback);
    Result CreateExpeditionEndData(int32_t expeditionId, const Engine::Json& data) const;
};

} // namespace CoreManager::Expedition
