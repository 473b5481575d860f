#pragma once

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"
#include "tests/play/Player.h"

namespace Play {

// Somebody who fights each kind of battle against the local server. The menus that lead there are left out:
// the battle is started, and its scene opens.
class Battles {
public:
    explicit Battles(Player& player) : m_player(player) {}

    void StartQuest(int32_t questId, int32_t deckId = 1);
    void StartEventBoss(); // with two decks
    void StartPlayerBattle(CoreManager::PlayerBattle::PlayerBattleRuleType rule, size_t fighters);
    void StartPractice();
    void StartRaid();
    void StartDungeon();
    int32_t StepIntoLabyrinth(); // gives the square where the player stands

    bool Start(const std::string& kind); // "Fight/Quest", "Fight/Boss" … or false

    void Open(const char* scene); // and wait until the two sides walk in
    Gui::Battle::BattlePlayView& View() const;
    // Leaves an enemy, or the player's side, a single HP.
    void WeakenEnemies() const;
    void WeakenArmy() const;
    static void StrikeDown(const Gui::Battle::BattleCharacterList::CharacterRefs& units);

private:
    using Codes = std::vector<std::string>;

    static void Rest(); // until the stamina is back
    // Until an answer has come.
    void Ask(const std::function<void(std::function<void()> answered)>& ask);
    static Codes FirstCharacters(size_t count);

    Player& m_player;
};

} // namespace Play
