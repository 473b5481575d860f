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

// The labyrinth.
class DungeonManager : public Application::GameBaseManager {
public:
    using StatusCallback = std::function<void(int32_t status)>;
    using ResultCallback =
        std::function<void(int32_t status, const Engine::Ptr<DungeonBattleResultModel>& result)>;

    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData; // of the battle last started

    // The labyrinth as the last reply told of it; missing before.
    Engine::Ptr<const DungeonDataModel> GetDungeonData() const { return m_dungeonData; }
    void GetOpenData(Callback callback); // anew; a failure is shown, and then nobody is called

    // The player's way: in on a floor, on to a square of the next step, and out again, whereupon all begins
    // anew. The caller hears of success, of a lost connection and of what stands against it; any other
    // failure is shown, and nobody is called.
    void Enter(int32_t dungeonId, int32_t floor, StatusCallback callback);
    void SelectSquare(int32_t dungeonId, int32_t squareNum, int32_t position, StatusCallback callback);
    void Retire(int32_t dungeonId, StatusCallback callback);

    // What is left of a character's health, from 0 to 1: all, if it has not fought.
    float GetHpGauge(const Character::UserCharacterModel& character) const;
    // Who could go next: these, or else those who went the last time, without the fallen.
    using Characters = std::vector<Engine::Ptr<Character::UserCharacterModel>>;
    Characters GetLastStartDeckCharacters(const Characters& chosen = {}) const;

    // Readies the battle scene, and tells how the battle went. The caller hears of a lost connection and of
    // what has become of the labyrinth meanwhile; any other failure is shown, and nobody is called.
    void StartBattle(int32_t dungeonId, int32_t squareNum, const Engine::Ptr<Deck::DeckModel>& deck,
                     StatusCallback callback);
    // The gauges of the deck stand in the order of its codes; those of enemies go as "wave:place:what is
    // left".
    void EndBattle(int32_t dungeonId, int32_t squareNum, Core::BattleResultStatus battleStatus,
                   const std::vector<std::string>& deckCharacterCds,
                   const std::vector<float>& deckCharacterHpGauges,
                   const std::vector<std::string>& enemyHpGauges, ResultCallback callback);

private:
    void Command(const char* function, Parameters parameters, std::vector<int32_t> told,
                 StatusCallback callback);
    void ResponseGetDungeonData(const Engine::Json& reply);
    void CreateBattleSessionData(int32_t dungeonId, int32_t squareNum,
                                 const Engine::Ptr<Deck::DeckModel>& deck, const Engine::Json& reply);
    Engine::Ptr<DungeonBattleResultModel> CreateBattleEndData(Core::BattleResultStatus battleStatus,
                                                              const Engine::Json& reply) const;

    Engine::Ptr<const DungeonDataModel> m_dungeonData;
};

} // namespace CoreManager::BattleContents
