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

// What a battle is started with. Its manager keeps it until the next one starts.
struct BattleSessionModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    Engine::Ptr<const Quest::QuestDataModel> QuestMaster;
    Engine::Ptr<const Quest::QuestAdvModel> QuestAdvMaster; // the story before it
    Engine::Ptr<Deck::DeckModel> Deck;
    Core::BattleTypeState BattleType{};
    int32_t QuestId{};  // in a raid the boss's stage
    int32_t BattleId{}; // in a raid its id
    std::string SessionId;
    int32_t DeckId{}; // in a raid the boss's loop
    int32_t BattleBg{};
    int32_t BattleFieldType{};
    bool IsFirstPlay{};                     // set by who starts it
    List<Enemy::EnemyDeckModel> EnemyDecks; // one for each wave
    int32_t BattleTime{};                   // in seconds
    List<BattleReinforcementUserModel> ReinforcementUsers;

    // The deck's characters and their arts as they were before the battle, in copies.
    List<Character::UserCharacterModel> BeforeCharacters;
    List<Character::UserProficiencyModel> BeforeProficiencies;

    Engine::Ptr<PlayerBattle::PlayerBattleStartModel> PlayerBattleStartData;     // of player battles only
    Engine::Ptr<BattleContents::DungeonBattleStartModel> DungeonBattleStartData; // of the labyrinth only

    std::string QuestTitle() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Battle
