#pragma once

#include "features/playerBattle/records/PlayerBattleDataModel.h"
#include "network/player/GameBaseManager.h"
#include "records/BattleResultStatus.h"

namespace CoreManager::Battle {
struct BattleSessionModel;
}

namespace CoreManager::PlayerBattle {

struct PlayerBattleEndModel;
struct PlayerBattleUserModel;

// Battles against other players' decks.
class PlayerBattleManager : public Application::GameBaseManager {
public:
    template <class Record> using ReplyCallback =
        std::function<void(int32_t status, const Engine::Ptr<Record>&)>;

    std::vector<Engine::Ptr<PlayerBattleDataModel>> PlayerBattleDatas; // none until the arena opens
    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData;         // of the battle last started

    void Initialize() override;
    void LoadUserData() override;

    // The first event of that type, or that of an area; empty when there is none.
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(PlayerBattleType type) const;
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(int32_t playerBattleAreaId) const;

    // Readies the battle scene, and tells how the battle went. The caller hears of a lost connection, of an
    // event that is over and of what else it has words for; any other failure is shown, and nobody is called.
    void PlayerBattleStart(int32_t playerBattleAreaId, ReplyCallback<Battle::BattleSessionModel> callback);
    void PlayerBattleEnd(int32_t playerBattleAreaId, Core::BattleResultStatus battleStatus,
                         const std::vector<std::string>& aliveCharacterCds,
                         ReplyCallback<PlayerBattleEndModel> callback);

    // A stored entry out of a reply: its characters stand in the order of the deck, ready for a battle.
    Engine::Ptr<PlayerBattleUserModel> CreatePlayerBattleUserModel(const Engine::Json& data);
    void SetupPlayerBattleUser(PlayerBattleUserModel& playerBattleUser);

private:
    void CreateBattleSessionData(int32_t playerBattleAreaId, const Engine::Json& reply);
    Engine::Ptr<PlayerBattleEndModel> CreateBattleEndData(int32_t playerBattleAreaId,
                                                          Core::BattleResultStatus battleStatus,
                                                          const Engine::Json& reply) const;
};

} // namespace CoreManager::PlayerBattle
