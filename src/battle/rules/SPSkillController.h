#pragma once

#include "engine/Event.h"
#include "engine/Ptr.h"

#include <functional>
#include <vector>

namespace Gui::Battle {

class CharacterBase;
struct BattleSkillTargetModel;

// Runs a special skill. It takes effect at the first "hit" event of the animation "special" and ends with
// that animation. Its targets are moved out of the unit's AbilityTargets, which a normal skill may need in
// the meantime.
class SPSkillController {
public:
    virtual ~SPSkillController() = default;
    void Execute(CharacterBase& entity, std::function<void()> cbEndSkill);

    // Called after a normal skill, which interrupts all other units. Ends a special skill that was
    // interrupted, after applying it if that hasn't happened yet.
    void SkillEndSpCheck();

protected:
    virtual void OnStart(CharacterBase&) {}
    virtual void OnHit(CharacterBase&) {}
    virtual void OnEnd() {}

private:
    void OnAbilityStart();
    void SpEndCallBack();

    Engine::Ref<CharacterBase> m_unit;
    std::vector<Engine::Ptr<BattleSkillTargetModel>> m_abilities;
    Engine::Subscription m_events;
    std::function<void()> CallBackEndSkill;
    bool SpSkilling = false; // in use
    bool m_hasHit = false;
    int32_t m_useCount = 0;
};

// For characters on either side.
class ArmySPSkillController : public SPSkillController {
protected:
    void OnStart(CharacterBase& entity) override;
    void OnHit(CharacterBase& entity) override;
};

// For monsters and bosses. They need some time before each use, and have a limited number of uses.
class EnemySPSkillController : public SPSkillController {
public:
    explicit EnemySPSkillController(const CharacterBase& entity);

    bool CanExecute() const { return waitElapsedTime >= waitTime && invokedCount < invokingMax; }
    void Update(); // called in every frame in which the enemy can act

protected:
    void OnEnd() override;

private:
    float waitTime = 0; // seconds
    float waitElapsedTime = 0;
    int32_t invokedCount = 0;
    int32_t invokingMax = 0;
};

} // namespace Gui::Battle
