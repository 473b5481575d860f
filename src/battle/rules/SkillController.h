#pragma once

#include "battle/rules/BattleSkillTargetModel.h"

#include <functional>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace Gui::Battle {

// Carries out the normal skill of a unit, whose targets stand in its AbilityTargets: a cut-in, the movement
// "skill", and as that ends everything that the skill does.
class SkillController {
public:
    virtual ~SkillController() = default;
    void Execute(CharacterBase& attacker, std::function<void()> cbEndSkill); // also when it came to nothing

    // All take effect. When a target of one has fallen, that one chooses anew.
    static void ApplyAbilities(CharacterBase& invoker,
                               std::vector<Engine::Ptr<BattleSkillTargetModel>>& abilities);
    // Who is to see its effect: those who are struck, or, where a skill strikes nobody, those whom it helps.
    static std::vector<Engine::Ref<CharacterBase>> GetReached(const CharacterBase& attacker);

protected:
    virtual void PlayCutin(CharacterBase& attacker, std::function<void()> seen) = 0;
    virtual void OnStart(CharacterBase&) {}
    virtual void OnHit(CharacterBase&) {}
    virtual void OnApplied(CharacterBase&) {}

private:
    void StartExecuteSkill(CharacterBase& attacker);
    void OnAnimationEnd(CharacterBase& attacker);

    std::function<void()> CallBackEndSkill;
};

// Of characters, on either side.
class ArmySkillController : public SkillController {
public:
    // The great ones have an effect of their own, with two parts: "Cast" around them, "Blow" on whom it
    // reaches. Empty for all others.
    static std::string GetOwnEffect(const CoreManager::Character::CharacterMainMasterModel& character);

protected:
    void PlayCutin(CharacterBase& attacker, std::function<void()> seen) override;
    void OnStart(CharacterBase& attacker) override;
    void OnHit(CharacterBase& attacker) override;
    void OnApplied(CharacterBase& attacker) override;
};

// Of enemies proper.
class EnemySkillController : public SkillController {
protected:
    void PlayCutin(CharacterBase& attacker, std::function<void()> seen) override;
    void OnApplied(CharacterBase& attacker) override;
};

} // namespace Gui::Battle
