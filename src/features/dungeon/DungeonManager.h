#pragma once

#include "player/GameBaseManager.h"
#include "records/BattleResultStatus.h"

namespace CoreManager::Battle {
struct BattleSessionModel;
}
namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Deck {
struct DeckModel;
}

namespace CoreManager::BattleContents {

struct DungeonBattleResultModel;
struct DungeonDataModel;

// The labyrinth: its data, and the requests for moving and fighting in it.
class DungeonManager : public Application::GameBaseManager {
public:
    using StatusCallback = std::function<void(int32_t status)>;
    using ResultCallback =
        std::function<void(int32_t status, const Engine::Ptr<DungeonBattleResultModel>& result)>;

    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData; // of the battle last started

    // The labyrinth as of the last reply; null until GetOpenData has succeeded.
    Engine::Ptr<const DungeonDataModel> GetDungeonData() const { return m_dungeonData; }
    void GetOpenData(Callback callback); // fetches it again; on failure only shows the error
    void ResetDungeonData();

    // Enter at a floor, choose a square of the next step, and leave, which ends the run. The callback is
    // called on success, on a lost connection, and if the server refuses for an expected reason, such as a
    // labyrinth that has closed. Other failures are only shown to the player.
    void Enter(int32_t dungeonId, int32_t floor, StatusCallback callback);
    void SelectSquare(int32_t dungeonId, int32_t squareNum, int32_t position, StatusCallback callback);
    void Retire(int32_t dungeonId, StatusCallback callback);

    // A character's remaining HP, from 0 to 1; 1 if it hasn't fought in this run.
    float GetHpGauge(const Character::UserCharacterModel& character) const;
    using Characters = std::vector<Engine::Ptr<Character::UserCharacterModel>>;
    // Returns the party for the next battle: `chosen`, or the last party if that is empty. Defeated
    // characters are left out.
    Characters GetLastStartDeckCharacters(const Characters& chosen = {}) const;

    // Start a battle and prepare its scene, and report how it ended. The callback is called on success, on a
    // lost connection, and if the labyrinth or run has ended meanwhile. EndBattle also calls it after any
    // other error that allows another try. All other failures are only shown.
    void StartBattle(int32_t dungeonId, int32_t squareNum, const Engine::Ptr<Deck::DeckModel>& deck,
                     StatusCallback callback);
    // The HP gauges of the deck are in the order of its codes; those of enemies are "wave:position:gauge".
    void EndBattle(int32_t dungeonId, int32_t squareNum, Core::BattleResultStatus battleStatus,
                   const std::vector<std::string>& deckCharacterCds,
                   const std::vector<float>& deckCharacterHpGauges,
                   const std::vector<std::string>& enemyHpGauges, ResultCallback callback);

private:
    void Command(const char* function, Parameters parameters, std::vector<int32_t> handledByCaller,
                 StatusCallback callback);
    void ResponseGetDungeonData(const Engine::Json& reply);
    void CreateBattleSessionData(int32_t dungeonId, int32_t squareNum,
                                 const Engine::Ptr<Deck::DeckModel>& deck, const Engine::Json& reply);
    Engine::Ptr<DungeonBattleResultModel> CreateBattleEndData(Core::BattleResultStatus battleStatus,
                                                              const Engine::Json& reply) const;

    Engine::Ptr<const DungeonDataModel> m_dungeonData;
};

} // namespace CoreManager::BattleContents
