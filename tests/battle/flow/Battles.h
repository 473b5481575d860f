#pragma once

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"
#include "tests/play/Player.h"

namespace Play {

// Starts battles of every kind against the local server. Skips the menus: sends the request and opens the
// battle's scene.
class Battles {
public:
    explicit Battles(Player& player) : m_player(player) {}

    void StartQuest(int32_t questId, int32_t deckId = 1);
    void StartEventBoss(); // with two decks
    void StartPlayerBattle(CoreManager::PlayerBattle::PlayerBattleRuleType rule, size_t fighters);
    void StartPractice();
    void StartRaid();
    void StartDungeon();
    int32_t StepIntoLabyrinth(); // returns the number of the player's square

    bool Start(const std::string& kind); // "Fight/Quest", "Fight/Boss" …; false if it is unknown

    void Open(const char* scene); // opens the scene and waits until both sides walk in
    Gui::Battle::BattlePlayView& View() const;
    // Leave all enemies, or all of the player's characters, with 1 HP.
    void WeakenEnemies() const;
    void WeakenArmy() const;
    static void Defeat(const Gui::Battle::BattleCharacterList::CharacterRefs& units);

private:
    using Codes = std::vector<std::string>;

    static void RestoreStamina(); // lets time pass until the stamina is back
    // Sends a request and waits for the reply.
    void RequestAndWait(const std::function<void(std::function<void()> answered)>& ask);
    static Codes FirstCharacters(size_t count);

    Player& m_player;
};

} // namespace Play
