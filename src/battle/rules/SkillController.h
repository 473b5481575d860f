#pragma once

#include "battle/rules/BattleSkillTargetModel.h"

#include <functional>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace Gui::Battle {

// Runs a unit's normal skill on the targets in its AbilityTargets: a cut-in, then the animation "skill", and
// at its end all effects of the skill.
class SkillController {
public:
    virtual ~SkillController() = default;
    // Calls cbEndSkill when the skill is over, even if there were no targets.
    void Execute(CharacterBase& attacker, std::function<void()> cbEndSkill);

    // Applies all abilities. Those with a fallen target choose new targets first.
    static void ApplyAbilities(CharacterBase& invoker,
                               std::vector<Engine::Ptr<BattleSkillTargetModel>>& abilities);
    // Returns the units on which to show the skill: the opponents it hits or, if there are none, the allies
    // it helps.
    static std::vector<Engine::Ref<CharacterBase>> GetAffectedUnits(const CharacterBase& attacker);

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

// For characters on either side.
class ArmySkillController : public SkillController {
public:
    // Characters above rarity R4 have their own skill effect. It has two parts: "Cast" around the character
    // and "Blow" on the targets. Returns an empty name for all others.
    static std::string GetOwnEffect(const CoreManager::Character::CharacterMainMasterModel& character);

protected:
    void PlayCutin(CharacterBase& attacker, std::function<void()> seen) override;
    void OnStart(CharacterBase& attacker) override;
    void OnHit(CharacterBase& attacker) override;
    void OnApplied(CharacterBase& attacker) override;
};

// For monsters and bosses.
class EnemySkillController : public SkillController {
protected:
    void PlayCutin(CharacterBase& attacker, std::function<void()> seen) override;
    void OnApplied(CharacterBase& attacker) override;
};

} // namespace Gui::Battle
