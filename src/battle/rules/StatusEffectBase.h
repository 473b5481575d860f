#pragma once

#include "battle/rules/BattleSkilled.h"
#include "engine/Ref.h"

namespace Gui::Battle {

class CharacterBase;

// How something that lies on a unit behaves while it lasts. Each serves one entry, which it is given.
class StatusEffectBase {
public:
    using Entry = Engine::Ptr<BattleSkilled>;

    explicit StatusEffectBase(CharacterBase& character);
    virtual ~StatusEffectBase() = default;

    virtual void StartEffectAndImage(const Entry&) {} // also when it is renewed
    virtual void RemoveEffect(const Entry&) {}        // over, unless it ends by itself
    virtual void BeginDamage(const Entry&) {}         // poison and burns: one hit, in two seconds

    // Barriers: takes a hit, or a status that it keeps off. True when that broke it.
    virtual bool DamageToBarrier(const Entry&, int32_t /*damage*/) { return false; }

protected:
    Engine::Ref<CharacterBase> Character; // who carries it
};

} // namespace Gui::Battle
