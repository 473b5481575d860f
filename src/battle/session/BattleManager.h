#pragma once

#include "battle/records/BattleMasterModel.h"
#include "battle/records/BattleSessionModel.h"
#include "player/GameBaseManager.h"
#include "records/BattleResultStatus.h"

namespace CoreManager::Battle {

struct BattleResultModel;

// Starts and ends quest battles. The server decides on the enemies and the rewards.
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

    // Returns the rules for a battle type; null if the master data has none.
    Engine::Ptr<const BattleConfigMasterModel> GetBattleConfig(Core::BattleTypeState battleTypeState) const;

    // Starts a battle and prepares the battle scene. A failure is shown to the player, and the callback isn't
    // called.
    void StartBattle(int32_t questId, int32_t deckId, const Codes& reinforcementUserCds,
                     std::function<void(const Session&)> callback);

    // Reports how the battle went. After a failure that allows another attempt, the callback gets no result.
    // Any other failure is shown to the player and leads to the title screen.
    void BattleEnd(Core::BattleResultStatus battleStatus, bool isUpdateStep, const Codes& aliveCharacterCds,
                   const Codes& reinforcementUserCds,
                   std::function<void(int32_t status, const Result&)> callback);

    // Clears a quest with tickets, skipCount times at once.
    void BattleSkip(Core::BattleResultStatus battleStatus, int32_t questId, int32_t deckId, int32_t skipCount,
                    const Codes& reinforcementUserCds, std::function<void(const Result&)> callback);
    void ContinueBattle(std::function<void(int32_t status)> callback);

    // Shared by all kinds of battles. CreateEnemyDecks reads the waves from a "start" reply and links their
    // enemies to the master data. The other two read the result from an "end" reply that has already been
    // applied.
    using EnemyDecks = PlayerModel::List<Enemy::EnemyDeckModel>;
    static EnemyDecks CreateEnemyDecks(const Engine::Json& reply);
    static void ReadResult(BattleResultModel& result, const BattleSessionModel& session,
                           Core::BattleResultStatus battleStatus, const Engine::Json& reply);
    Result CreateBattleResultData(const BattleSessionModel& sessionData,
                                  Core::BattleResultStatus battleStatus, const Engine::Json& reply) const;

    // Return copies of the deck's characters, in deck order, and of their arts.
    static Characters CopyDeckCharacters(const Deck::DeckModel& deck);
    static Proficiencies CopyUserProficiencies(const Deck::DeckModel& deck);
    // Returns the arts in `after` that their characters didn't have in `before`. Has no caller yet.
    static Proficiencies CompareProficiencies(const Proficiencies& before, const Proficiencies& after);

private:
    Session CreateBattleSessionData(int32_t questId, int32_t deckId, const Engine::Json& reply) const;
};

} // namespace CoreManager::Battle
