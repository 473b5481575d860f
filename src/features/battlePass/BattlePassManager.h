#pragma once

#include "features/battlePass/records/BattlePassMasterModel.h"
#include "features/battlePass/records/UserBattlePassModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::BattlePass {

// The battle pass and how far the player is. The server counts the tasks and pays the rewards into the
// present box; here it is only told.
class BattlePassManager : public Application::GameBaseManager {
public:
    // Without a pass the status says why: Expired when none is open any more, or NotFoundMasterData. Any
    // other refusal is shown here, and then `failed` is called.
    using PassCallback = std::function<void(int32_t status, const Engine::Ptr<UserBattlePassModel>& pass)>;

    Engine::Ptr<const BattlePassMasterModel> BattlePassMaster;
    Engine::Ptr<UserBattlePassModel> UserBattlePass; // missing until a reply has told of it

    void Initialize() override;

    int32_t GetMoveableBattlePassId() const; // that can be entered now; 0 without one

    // Of the one that is open by the newest master data.
    void GetBattlePassData(PassCallback callback, Callback failed = {});
    void Upgrade(PassCallback callback, Callback failed = {}); // buys the paid rewards

    // The rank that the player's points have reached, and the points between which the next one lies. At the
    // highest rank these are those of the last step.
    int32_t GetBattlePassIndex() const;
    struct Points {
        int32_t Min, Max;
    };
    Points GetAchevePointMinMax() const;

private:
    void Ask(const char* function, Core::Network::RequestParameters parameters, PassCallback callback,
             Callback failed);
    Engine::Ptr<UserBattlePassModel> CreateUserBattlePassData(const Engine::Json& reply);
    int32_t PointsOfRank(int32_t rank, int32_t without) const;
};

} // namespace CoreManager::BattlePass
