#pragma once

#include "battle/flow/BattleCharacterListBase.h"

namespace Gui::Battle {

// The roster: everybody in the battle asks it for units. Lists come in the order of creation. The wave's
// units are the main army, then the supports, then the enemies of the current wave.
class BattleCharacterList : public BattleCharacterListBase {
public:
    using CharacterRefs = std::vector<Engine::Ref<CharacterBase>>;
    using BattleCharacterListBase::BattleCharacterListBase;

    CharacterRefs GetMainAliveArmies() const;
    CharacterRefs GetSupAliveArmies() const; // who has not left; a fallen one leaves when its death is over
    CharacterRefs GetAliveEnemies() const;
    CharacterRefs GetWaveInAliveArmies() const;
    CharacterRefs GetWaveInAliveCharacters() const;
    // The same without helpers who have fallen and not left yet: who walks in, acts and is waited for.
    CharacterRefs GetStandingArmies() const;
    CharacterRefs GetStandingCharacters() const;
    const Units& GetArmies() const { return MainArmieList; }
    const Units& GetSupArmies() const { return SupArmieList; }
    const std::vector<Units>& GetAllWaveEnemies() const { return Enemies; }
    CharacterRefs GetAllEnemies() const; // of every wave created so far

    bool IsAliveWaveEnemies() const;
    bool IsActiveWaveEnemies() const; // one is still to be seen
    bool IsAliveAllArmies() const;
    bool IsDeadArmies() const; // every main unit has fallen and is gone from sight
    float GetArmyTotalHpRate() const;
    float GetEnemyTotalHpRate() const;

    void DelSupAliveArmie(const CharacterBase& suppt);
    void StopAllState();
    // Whoever has fallen stands up again: the player's five as good as new, an enemy with so many HP.
    void ResurrectArmies();
    static void ResurrectEnemy(const Engine::Ref<CharacterBase>& deathEnemy, int32_t returnHp);
    void DestroyArmies();
    Engine::Routine DestroyArmiesAsync() { return DestroyChildrenAsync(MainArmiesParent); } // one a frame
};

} // namespace Gui::Battle
