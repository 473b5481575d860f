#pragma once

#include "battle/rules/BattleSkilled.h"
#include "engine/Ref.h"

namespace Gui::Battle {

class CharacterBase;

// How something that lies on a unit behaves while it lasts. Each serves one entry, which it is given.
class StatusEffectBase {
public:
    using Entry = Engine::Ptr<BattleSkilled>;

    virtual ~StatusEffectBase() = default;
    // By the kind of the entry; missing for a kind that leaves nothing on a unit.
    static Engine::Ptr<StatusEffectBase> Create(const BattleSkilled& entry, CharacterBase& character);

    virtual void StartEffectAndImage(const Entry&) {} // also when it is renewed
    virtual void RemoveEffect(const Entry&) {}        // over, unless it ends by itself
    virtual void BeginDamage(const Entry&) {}         // poison and burns: one hit, in two seconds

    // Barriers: takes a hit, or a status that it keeps off. True when that broke it.
    virtual bool DamageToBarrier(const Entry&, int32_t /*damage*/) { return false; }

protected:
    explicit StatusEffectBase(CharacterBase& character);

    Engine::Ref<CharacterBase> Character; // who carries it
};

} // namespace Gui::Battle
