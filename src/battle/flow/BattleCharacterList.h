#pragma once

#include "battle/flow/BattleCharacterListBase.h"

namespace Gui::Battle {

// The roster, from which the rest of the battle gets its units. Lists are in order of creation. "WaveIn"
// lists have the main army first, then the supports, then any enemies of the current wave.
class BattleCharacterList : public BattleCharacterListBase {
public:
    using CharacterRefs = std::vector<Engine::Ref<CharacterBase>>;
    using BattleCharacterListBase::BattleCharacterListBase;

    CharacterRefs GetMainAliveArmies() const;
    CharacterRefs GetSupAliveArmies() const; // still on the field; fallen ones leave after their death
    CharacterRefs GetAliveEnemies() const;
    CharacterRefs GetWaveInAliveArmies() const;
    CharacterRefs GetWaveInAliveCharacters() const;
    // Like the "WaveIn" lists, but without supports that have fallen and not left yet.
    CharacterRefs GetStandingArmies() const;
    CharacterRefs GetStandingCharacters() const;
    const Units& GetArmies() const { return MainArmieList; }
    const Units& GetSupArmies() const { return SupArmieList; }
    const std::vector<Units>& GetAllWaveEnemies() const { return Enemies; }
    CharacterRefs GetAllEnemies() const; // of every wave created so far

    bool IsAliveWaveEnemies() const;
    bool IsActiveWaveEnemies() const; // one is still visible
    bool IsAliveAllArmies() const;
    bool IsDeadArmies() const; // every main unit has fallen and disappeared
    float GetArmyTotalHpRate() const;
    float GetEnemyTotalHpRate() const;

    void DelSupAliveArmie(const CharacterBase& suppt);
    void StopAllState();
    // Revive fallen units: the player's main army with full HP, an enemy boss with the given HP.
    void ResurrectArmies();
    static void ResurrectEnemy(const Engine::Ref<CharacterBase>& deathEnemy, int32_t returnHp);
    void DestroyArmies();
    Engine::Routine DestroyArmiesAsync() { return DestroyChildrenAsync(MainArmiesParent); } // one per frame
};

} // namespace Gui::Battle
