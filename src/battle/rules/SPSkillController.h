#pragma once

#include "engine/Event.h"
#include "engine/Ptr.h"

#include <functional>
#include <vector>

namespace Gui::Battle {

class CharacterBase;
struct BattleSkillTargetModel;

// Carries out a special skill: it takes effect at the first "hit" of the movement "special" and is over as
// that ends. It takes its targets out of the unit's AbilityTargets, which a normal skill may need meanwhile.
class SPSkillController {
public:
    virtual ~SPSkillController() = default;
    void Execute(CharacterBase& entity, std::function<void()> cbEndSkill);

    // After a normal skill, which makes everybody else stand still: a special skill that was cut off takes
    // effect now, if it hasn't yet, and is over.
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

// Of characters, on either side.
class ArmySPSkillController : public SPSkillController {
protected:
    void OnStart(CharacterBase& entity) override;
    void OnHit(CharacterBase& entity) override;
};

// Of enemies proper, which use theirs after a while, and only so often in their lives.
class EnemySPSkillController : public SPSkillController {
public:
    explicit EnemySPSkillController(const CharacterBase& entity);

    bool CanExecute() const { return waitElapsedTime >= waitTime && invokedCount < invokingMax; }
    void Update(); // a frame in which it can act

protected:
    void OnEnd() override;

private:
    float waitTime = 0; // seconds
    float waitElapsedTime = 0;
    int32_t invokedCount = 0;
    int32_t invokingMax = 0;
};

} // namespace Gui::Battle
