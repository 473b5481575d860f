#pragma once

#include "battle/StateMachine.h"
#include "battle/units/CharacterBase.h"

#include <map>

namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace Gui::Battle {

class EnemySkillController;
class EnemySPSkillController;
class EXSkillController;
class SkillController;

// An enemy that isn't a character: a monster or a boss.
class EnemyController : public CharacterBase {
public:
    Engine::Ptr<EnemySPSkillController> EnemySPSkillCtr;
    Engine::Ptr<EnemySkillController> EnemySkillCtr;
    Engine::Ptr<EXSkillController> EnemyEXSkillCtr;
    SkillController& Skill() const;

    EnemyController(Engine::SceneObject& self, Engine::SceneObject& model);

    void Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) override;
    void SetEnemyParameter(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy, int32_t index);
    void SetStartPosition(int32_t distanceType);

    void UpdateProcess() override;
    void SetActionState(::Gui::Battle::ActionState state) override;
    void StopAllState() override; // until the next fight begins

    ExSkillMain ExSkillMaster() const override;
    ExSkillRows ExSkillAbilities() const override;
    AwakeningSkillMain AwakeningSkillMaster() const override;
    AwakeningSkillRows AwakeningSkillAbilities() const override;
    void ExecExSkill(bool isPreExec) override;
    void CheckEnemyExSKillAutoStart() { SetActionState(::Gui::Battle::ActionState::EXSkill); }

private:
    using EnemyState = State<EnemyController>;

    std::map<::Gui::Battle::ActionState, Engine::Ptr<EnemyState>> States;
    StateMachine<EnemyController> stateMachine{*this};
};

} // namespace Gui::Battle
