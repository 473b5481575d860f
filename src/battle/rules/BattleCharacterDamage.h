#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Ref.h"

#include <deque>

namespace Gui::Battle {

class CharacterBase;

// A hit that hasn't been applied yet.
struct CharaDamageModel {
    Engine::Ref<CharacterBase> Attacker;
    int32_t DamageValue{}; // 0 when it misses
    bool IsSkill{};
    AttackAttr damageAttr{};
    bool IgnoresBarriers{}; // true for poison and burns
};

// A unit's pending hits, and the total damage it has taken.
struct BattleCharacterDamage {
    std::deque<CharaDamageModel> DamageQueue;
    uint64_t TotalDamage = 0;

    void ConfirmDamage(const CharaDamageModel& hit) { TotalDamage += static_cast<uint64_t>(hit.DamageValue); }
};

} // namespace Gui::Battle
