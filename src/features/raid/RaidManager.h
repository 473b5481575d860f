#pragma once

#include "features/raid/records/RaidBattleRecords.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Battle {
struct BattleSessionModel;
}
namespace CoreManager::Deck {
struct DeckModel;
}

namespace CoreManager::Raid {

// Raids, whose master data comes with their replies.
class RaidManager : public Application::GameBaseManager {
public:
    using ErrorCallback = std::function<void(int32_t status)>;

    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData; // of the battle last started

    void Initialize() override;
    void LoadUserData() override;

    // Readies the battle scene, and tells how the battle went. What has become of the raid meanwhile the
    // caller says itself; any other failure is shown, and nobody is called.
    void StartRaidBossBattle(const RaidBossStage& boss, const Engine::Ptr<Deck::DeckModel>& deck,
                             Callback callback, ErrorCallback onError);
    void EndRaidBossBattle(uint64_t givenDamage, const RaidBossStage& boss,
                           const std::vector<int32_t>& characterIds, Core::BattleResultStatus resultStatus,
                           std::function<void(const Engine::Ptr<RaidBattleResultModel>&)> callback,
                           ErrorCallback onFailed);
    static bool IsHandledError(int32_t status);

private:
    void CreateBattleSessionData(const RaidBossStage& boss, const Engine::Ptr<Deck::DeckModel>& deck,
                                 const Engine::Json& reply);
    Engine::Ptr<RaidBattleResultModel> CreateResultModel(int32_t totalDamagePoint) const;
};

} // namespace CoreManager::Raid
