#pragma once

#include "engine/data/Field.h"
#include "records/BattleTypeState.h"

namespace CoreManager {
namespace BattleContents {
struct DungeonBattleStartModel;
}
namespace Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace Character
namespace Deck {
struct DeckModel;
}
namespace Enemy {
struct EnemyDeckModel;
}
namespace PlayerBattle {
struct PlayerBattleStartModel;
}
namespace Quest {
struct QuestAdvModel;
struct QuestDataModel;
} // namespace Quest
} // namespace CoreManager

namespace CoreManager::Battle {

struct BattleReinforcementUserModel;

// The data a battle starts with. The manager that started it keeps it until the next battle.
struct BattleSessionModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    Engine::Ptr<const Quest::QuestDataModel> QuestMaster;
    Engine::Ptr<const Quest::QuestAdvModel> QuestAdvMaster; // the story shown before the battle
    Engine::Ptr<Deck::DeckModel> Deck;
    Core::BattleTypeState BattleType{};
    int32_t QuestId{};  // in raids, the boss's stage
    int32_t BattleId{}; // in raids, the raid's id
    std::string SessionId;
    int32_t DeckId{}; // in raids, the boss's loop
    int32_t BattleBg{};
    int32_t BattleFieldType{};
    bool IsFirstPlay{};                     // set by the screen that starts the battle
    List<Enemy::EnemyDeckModel> EnemyDecks; // one for each wave
    int32_t BattleTime{};                   // in seconds
    List<BattleReinforcementUserModel> ReinforcementUsers;

    // Copies of the deck's characters and their equipment mastery, as they were before the battle.
    List<Character::UserCharacterModel> BeforeCharacters;
    List<Character::UserProficiencyModel> BeforeProficiencies;

    Engine::Ptr<PlayerBattle::PlayerBattleStartModel> PlayerBattleStartData;     // player battles only
    Engine::Ptr<BattleContents::DungeonBattleStartModel> DungeonBattleStartData; // labyrinth only

    std::string QuestTitle() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Battle
