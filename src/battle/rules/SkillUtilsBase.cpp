#include "battle/rules/SkillUtilsBase.h"

#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/rules/Randomizer.h"
#include "battle/units/CharacterBase.h"
#include "features/skill/records/SkillAbilityModel.h"
#include "framework/ListUtils.h"

#include <functional>

namespace Gui::Battle {

using Units = SkillUtilsBase::Units;
using Core::ListUtils;
using UnitRef = Engine::Ref<CharacterBase>;

namespace {

bool IsOwnSide(const CharacterBase& attacker, const CharacterBase& unit) {
    return unit.UnitType == attacker.UnitType;
}

bool MeetsCondition1(const CharacterBase& attacker, const CharacterBase& unit, int32_t condition) {
    const bool isOwner = &unit == &attacker;
    switch (static_cast<Core::SkillTargetCon1Character>(condition)) {
    case Core::SkillTargetCon1Character::EnemyAll:
        return !IsOwnSide(attacker, unit);
    case Core::SkillTargetCon1Character::ArmyAll:
        return IsOwnSide(attacker, unit);
    case Core::SkillTargetCon1Character::Owner:
        return isOwner;
    case Core::SkillTargetCon1Character::AllExOwner:
        return !isOwner;
    case Core::SkillTargetCon1Character::ArmyExOwner:
        return IsOwnSide(attacker, unit) && !isOwner;
    default:
        return true;
    }
}

// Conditions 2 and 3: each digit is an accepted value; 0 alone accepts everyone.
template <class Value> bool IsAmongDigits(int32_t digits, Value value) {
    if (digits <= 0) return true;
    for (; digits > 0; digits /= 10)
        if (digits % 10 == static_cast<int32_t>(value)) return true;
    return false;
}

bool MeetsCondition4(const CharacterBase& unit, int32_t condition) {
    const BattleCharacterParam& param = *unit.CharaParam;
    const auto has = [&](Core::SkillContentKind kind) {
        return param.GetExcep().CheckCharacterBuffAndExcepIn(BattleSkillType::All, kind);
    };
    switch (static_cast<Core::SkillTargetCon4>(condition)) {
    case Core::SkillTargetCon4::None:
        return true;
    case Core::SkillTargetCon4::DamageGet:
        return param.Health() < param.MaxHealth();
    case Core::SkillTargetCon4::HPFull:
        return param.Health() == param.MaxHealth();
    case Core::SkillTargetCon4::ExcepGet:
        return has(Core::SkillContentKind::ExceptionIn);
    case Core::SkillTargetCon4::Buff:
        return has(Core::SkillContentKind::BuffUp);
    case Core::SkillTargetCon4::Debuff:
        return has(Core::SkillContentKind::Debuff);
    default:
        return false;
    }
}

Units Filter(Units units, const std::function<bool(const CharacterBase&)>& keeps) {
    std::erase_if(units, [&](const UnitRef& unit) { return !unit || !keeps(*unit); });
    return units;
}

// Random picks from the whole pool, all other choices from one side only. Fallen units can be chosen, too.
Units ChooseOne(const CharacterBase& attacker, const Units& pool, Core::SkillTargetChoice1 choice) {
    using enum Core::SkillTargetChoice1;
    if (choice == Random) return ListUtils::PickAtRandom(pool, 1);

    const bool isOwnSide = choice == MinHpOwner;
    const Units side =
        Filter(pool, [&](const CharacterBase& unit) { return IsOwnSide(attacker, unit) == isOwnSide; });
    if (choice == FirstOne || choice == Targeting) {
        // The one with the shortest reach fights in front.
        const UnitRef* foremost = nullptr;
        float shortestReach = BattleConstant::Number_1000; // beyond any unit's
        for (const UnitRef& unit : side) {
            if (unit->CharaParam->disValue() >= shortestReach) continue;
            shortestReach = unit->CharaParam->disValue();
            foremost = &unit;
        }
        return foremost ? Units{*foremost} : Units{};
    }

    if (side.empty()) return {};
    const auto health = [](const UnitRef& unit) { return unit->CharaParam->Health(); };
    const auto [weakest, healthiest] = std::ranges::minmax(side, {}, health);
    const int32_t wantedHealth = health(choice == MaxHpTarget ? healthiest : weakest);
    const Units equals =
        Filter(side, [&](const CharacterBase& unit) { return unit.CharaParam->Health() == wantedHealth; });
    return ListUtils::PickAtRandom(equals, 1);
}

// Adds living units from either side that haven't been chosen yet, until there are enough.
void FillInEmptyMember(const Units& pool, Units& chosen, int32_t count) {
    for (const UnitRef& unit : pool) {
        if (static_cast<int32_t>(chosen.size()) >= count) return;
        if (unit->IsAlive()) ListUtils::AddToNotDuplicate(chosen, unit);
    }
}

Units ChooseGroup(const CharacterBase& attacker, const Units& pool, Core::SkillTargetChoice1 choice,
                  int32_t count) {
    using enum Core::SkillTargetChoice1;
    const bool isOwnSide = choice == MinHpOwnerComplete;
    Units group = Filter(pool, [&](const CharacterBase& unit) {
        const bool isOnWantedSide = choice == RandomComplete || IsOwnSide(attacker, unit) == isOwnSide;
        return unit.IsAlive() && isOnWantedSide;
    });
    if (group.empty()) return {};
    count = std::clamp(count, 1, static_cast<int32_t>(group.size()));
    if (choice == RandomComplete) return ListUtils::PickAtRandom(group, count);

    const auto health = [](const UnitRef& unit) { return unit->CharaParam->Health(); };
    if (choice == MaxHpTargetComplete)
        std::ranges::stable_sort(group, std::greater{}, health);
    else
        std::ranges::stable_sort(group, {}, health);
    group.resize(static_cast<size_t>(count));
    return group;
}

} // namespace

Units SkillUtilsBase::AddTargetsConditions(const CharacterBase& attacker, const Units& units,
                                           const CoreManager::Skill::SkillAbilityModel& ability) {
    // Conditions 2 and 3 list the accepted values as digits.
    return Filter(units, [&](const CharacterBase& unit) {
        const BattleMainParameters& parameters = unit.CharaParam->BattleParameters;
        return MeetsCondition1(attacker, unit, ability.TargetCondition1) &&
               IsAmongDigits(ability.TargetCondition2, parameters.attribute) &&
               IsAmongDigits(ability.TargetCondition3, parameters.unitType) &&
               MeetsCondition4(unit, ability.TargetCondition4);
    });
}

Units SkillUtilsBase::AddAbilityTargetList(const CharacterBase& attacker, const Units& pool, int32_t choice1,
                                           int32_t choice2) {
    using enum Core::SkillTargetChoice1;
    const auto choice = static_cast<Core::SkillTargetChoice1>(choice1);
    switch (choice) {
    case Random:
    case FirstOne:
    case Targeting:
    case MinHpTarget:
    case MaxHpTarget:
    case MinHpOwner: {
        if (pool.empty()) return {};
        Units chosen = ChooseOne(attacker, pool, choice);
        FillInEmptyMember(pool, chosen, choice2);
        return chosen;
    }
    case RandomComplete:
    case MinHpTargetComplete:
    case MaxHpTargetComplete:
    case MinHpOwnerComplete:
        return ChooseGroup(attacker, pool, choice, choice2);
    }
    return {};
}

bool SkillUtilsBase::IsHpBarrierKind(Core::SkillContentKind kind) {
    // Their numbers are 111 to 139, and end in the attribute they block, or in 9 for any.
    const int32_t number = static_cast<int32_t>(kind);
    const int32_t against = number % 10;
    const bool isAttribute = (against >= 1 && against <= 5) || against == 9;
    return number > 110 && number < 140 && isAttribute;
}

} // namespace Gui::Battle
