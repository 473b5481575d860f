#pragma once

#include "features/battlePass/records/BattlePassMasterModel.h"
#include "features/battlePass/records/UserBattlePassModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::BattlePass {

// The battle pass and the player's progress in it. The server counts the tasks and puts the rewards into the
// present box; this class only reports the results.
class BattlePassManager : public Application::GameBaseManager {
public:
    // If the pass is null, the status says why: Expired when no pass is open any more, NotFoundMasterData, or
    // Success when the reply has no pass that the master data knows. Any other error is shown to the player,
    // and then `failed` is called.
    using PassCallback = std::function<void(int32_t status, const Engine::Ptr<UserBattlePassModel>& pass)>;

    Engine::Ptr<const BattlePassMasterModel> BattlePassMaster;
    Engine::Ptr<UserBattlePassModel> UserBattlePass; // null until the first reply

    void Initialize() override;

    int32_t GetMoveableBattlePassId() const;    // the pass that is open now; 0 if there is none
    bool IsSession(int32_t battlePassId) const; // whether this pass is open now; has no caller yet

    // Reloads the master data, then requests the pass that is open now.
    void GetBattlePassData(PassCallback callback, Callback failed = {});
    void Upgrade(PassCallback callback, Callback failed = {}); // buys the paid rewards

    // The rank that the player has reached, and the points at which it and the next rank begin. At the
    // highest rank, the points are those of the last two ranks.
    int32_t GetBattlePassIndex() const;
    struct Points {
        int32_t Min, Max;
    };
    Points GetAchevePointMinMax() const;

private:
    void Request(const char* function, Core::Network::RequestParameters parameters, PassCallback callback,
                 Callback failed);
    Engine::Ptr<UserBattlePassModel> CreateUserBattlePassData(const Engine::Json& reply);
    int32_t PointsOfRank(int32_t rank, int32_t defaultValue) const;
};

} // namespace CoreManager::BattlePass
