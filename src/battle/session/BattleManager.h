#pragma once

#include "battle/records/BattleMasterModel.h"
#include "battle/records/BattleSessionModel.h"
#include "player/GameBaseManager.h"
#include "records/BattleResultStatus.h"

namespace CoreManager::Battle {

struct BattleResultModel;

// Starts and ends battles of quests. The server decides who is met and what is won.
class BattleManager : public Application::GameBaseManager {
public:
    using Session = Engine::Ptr<BattleSessionModel>;
    using Result = Engine::Ptr<BattleResultModel>;
    using Codes = std::vector<std::string>;
    using Characters = PlayerModel::List<Character::UserCharacterModel>;
    using Proficiencies = PlayerModel::List<Character::UserProficiencyModel>;

    Engine::Ptr<const BattleMasterModel> BattleMaster;
    Session BattleSessionData; // of the battle last started or skipped

    void Initialize() override;

    // The rules of a battle type; missing when the master data has none.
    Engine::Ptr<const BattleConfigMasterModel> GetBattleConfig(Core::BattleTypeState battleTypeState) const;

    // Readies the battle scene. A refusal is shown, and then nobody is called.
    void StartBattle(int32_t questId, int32_t deckId, const Codes& reinforcementUserCds,
                     std::function<void(const Session&)> callback);

    // How the battle went. A failure after which it may be sent again comes without a result; any other one
    // is shown and leads to the title.
    void BattleEnd(Core::BattleResultStatus battleStatus, bool isUpdateStep, const Codes& aliveCharacterCds,
                   const Codes& reinforcementUserCds,
                   std::function<void(int32_t status, const Result&)> callback);

    // Clears a quest by ticket, several times at once.
    void BattleSkip(Core::BattleResultStatus battleStatus, int32_t questId, int32_t deckId, int32_t skipCount,
                    const Codes& reinforcementUserCds, std::function<void(const Result&)> callback);
    void ContinueBattle(std::function<void(int32_t status)> callback);

    // For all kinds of battles. The waves of a "start" reply, whose enemies are tied to their rows, and what
    // came of an "end" reply that has already been applied.
    using EnemyDecks = PlayerModel::List<Enemy::EnemyDeckModel>;
    static EnemyDecks CreateEnemyDecks(const Engine::Json& reply);
    static void ReadResult(BattleResultModel& result, const BattleSessionModel& session,
                           Core::BattleResultStatus battleStatus, const Engine::Json& reply);
    Result CreateBattleResultData(const BattleSessionModel& sessionData,
                                  Core::BattleResultStatus battleStatus, const Engine::Json& reply) const;

    // Copies of the deck's characters, in the order of their places, and of their arts.
    static Characters CopyDeckCharacters(const Deck::DeckModel& deck);
    static Proficiencies CopyUserProficiencies(const Deck::DeckModel& deck);

private:
    Session CreateBattleSessionData(int32_t questId, int32_t deckId, const Engine::Json& reply) const;
};

} // namespace CoreManager::Battle
