#pragma once

#include "battle/rules/BattleSkilled.h"
#include "engine/Ref.h"

namespace Gui::Battle {

class CharacterBase;

// The behaviour of one effect on a unit while it lasts. Each object belongs to one entry, which is passed to
// every call.
class StatusEffectBase {
public:
    using Entry = Engine::Ptr<BattleSkilled>;

    virtual ~StatusEffectBase() = default;
    // Null for kinds that leave nothing on a unit.
    static Engine::Ptr<StatusEffectBase> Create(const BattleSkilled& entry, CharacterBase& character);

    virtual void StartEffectAndImage(const Entry&) {} // also called when it is renewed
    virtual void RemoveEffect(const Entry&) {}        // ends a lasting effect; the others end by themselves
    virtual void BeginDamage(const Entry&) {}         // poison and burns: one hit, two seconds later

    // Barriers only: absorbs a hit, or a status that it blocks. Returns true if that broke the barrier.
    virtual bool DamageToBarrier(const Entry&, int32_t /*damage*/) { return false; }

protected:
    explicit StatusEffectBase(CharacterBase& character);

    Engine::Ref<CharacterBase> Character; // the affected unit
};

} // namespace Gui::Battle
