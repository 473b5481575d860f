#include "battle/flow/BattleCharacterList.h"

#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/EnemyController.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

namespace {

bool HasLeft(const CharacterBase& support) {
    return static_cast<const ArmyController&>(support).SupStatus == SuppStatus::SuppOut;
}

void Join(BattleCharacterList::CharacterRefs& list, const BattleCharacterList::CharacterRefs& others) {
    list.insert(list.end(), others.begin(), others.end());
}

template <class Fits>
BattleCharacterList::CharacterRefs Select(const BattleCharacterConst::Units& units, const Fits& fits) {
    BattleCharacterList::CharacterRefs selected;
    for (const Engine::Ptr<CharacterBase>& unit : units)
        if (fits(*unit)) selected.emplace_back(*unit);
    return selected;
}

bool IsAlive(const CharacterBase& unit) {
    return unit.IsAlive();
}

bool IsShown(const CharacterBase& unit) {
    return unit.Self && unit.Self->IsActiveSelf();
}

void StandUp(CharacterBase& unit) {
    unit.Self->SetActive(true);
    unit.SetModelShadow(true);
    unit.StartOnAction();
    unit.SetActionState(ActionState::Idle);
}

} // namespace

const BattleCharacterConst::Units& BattleCharacterConst::NowWaveEnemies() const {
    static const Units s_none;
    const size_t wave = static_cast<size_t>(NowWave());
    return wave < Enemies.size() ? Enemies[wave] : s_none;
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetMainAliveArmies() const {
    return Select(MainArmieList, IsAlive);
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetSupAliveArmies() const {
    return Select(SupArmieList, [](const CharacterBase& support) { return !HasLeft(support); });
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetAliveEnemies() const {
    return Select(NowWaveEnemies(), IsAlive);
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetWaveInAliveArmies() const {
    CharacterRefs units = GetMainAliveArmies();
    Join(units, GetSupAliveArmies());
    return units;
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetWaveInAliveCharacters() const {
    CharacterRefs units = GetWaveInAliveArmies();
    Join(units, GetAliveEnemies());
    return units;
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetStandingArmies() const {
    CharacterRefs units = GetWaveInAliveArmies();
    std::erase_if(units, [](const CharacterRef& unit) { return unit->IsDead(); });
    return units;
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetStandingCharacters() const {
    CharacterRefs units = GetStandingArmies();
    Join(units, GetAliveEnemies());
    return units;
}

BattleCharacterList::CharacterRefs BattleCharacterList::GetAllEnemies() const {
    CharacterRefs all;
    for (const Units& wave : Enemies) Join(all, Select(wave, [](const CharacterBase&) { return true; }));
    return all;
}

bool BattleCharacterList::IsAliveWaveEnemies() const {
    return std::ranges::any_of(NowWaveEnemies(), [](const auto& unit) { return unit->IsAlive(); });
}

bool BattleCharacterList::IsActiveWaveEnemies() const {
    return std::ranges::any_of(NowWaveEnemies(), [](const auto& unit) { return IsShown(*unit); });
}

bool BattleCharacterList::IsAliveAllArmies() const {
    return std::ranges::any_of(MainArmieList, [](const auto& unit) { return unit->IsAlive(); }) ||
           std::ranges::any_of(SupArmieList,
                               [](const auto& unit) { return unit->IsAlive() && !HasLeft(*unit); });
}

bool BattleCharacterList::IsDeadArmies() const {
    return std::ranges::all_of(MainArmieList,
                               [](const auto& unit) { return unit->IsDead() && !IsShown(*unit); });
}

int64_t BattleCharacterListBase::TotalHp(const Units& units) {
    int64_t sum = 0;
    for (const auto& unit : units) sum += unit->CharaParam->Health();
    return sum;
}

int64_t BattleCharacterListBase::TotalMaxHp(const Units& units) {
    int64_t sum = 0;
    for (const auto& unit : units) sum += unit->CharaParam->MaxHealth();
    return sum;
}

float BattleCharacterList::GetArmyTotalHpRate() const {
    return armyTotalMaxHp > 0 ? static_cast<float>(ArmyTotalHp()) / static_cast<float>(armyTotalMaxHp) : 0;
}

float BattleCharacterList::GetEnemyTotalHpRate() const {
    return enemyTotalMaxHp > 0 ? static_cast<float>(EnemyTotalHp()) / static_cast<float>(enemyTotalMaxHp) : 0;
}

void BattleCharacterList::DelSupAliveArmie(const CharacterBase& suppt) {
    const auto found =
        std::ranges::find_if(SupArmieList, [&](const auto& unit) { return unit.Get() == &suppt; });
    if (found == SupArmieList.end()) return;
    DepartedSupports.push_back(*found); // keeps the unit alive: it is making this call
    SupArmieList.erase(found);
}

void BattleCharacterList::StopAllState() {
    for (const auto& unit : GetMainAliveArmies()) unit->StopAllState();
}

void BattleCharacterList::ResurrectArmies() {
    for (const auto& unit : MainArmieList) {
        unit->ReturnHP(unit->CharaParam->MaxHealth());
        unit->Screen().ClearDisplayNumber(*unit); // shown by ReturnHP()
        unit->Screen().SetMainArmyDeathUI(unit->posIndex, /*isDead=*/false);
        unit->SkillGauge->InitSkillGuage();
        StandUp(*unit);
    }
}

void BattleCharacterList::ResurrectEnemy(const Engine::Ref<CharacterBase>& deathEnemy, int32_t returnHp) {
    if (!deathEnemy || !BattleUtils::IsBossEnemy(*deathEnemy)) return;
    deathEnemy->ReturnHP(returnHp);
    deathEnemy->Screen().ClearDisplayDamage(*deathEnemy);
    if (deathEnemy->ActionState == ActionState::Dead) StandUp(*deathEnemy);
}

void BattleCharacterList::DestroyArmies() {
    if (MainArmiesParent) MainArmiesParent->DestroyChildren();
}

} // namespace Gui::Battle
