#pragma once

#include "battle/StateMachine.h"
#include "battle/units/CharacterBase.h"

#include <map>

namespace CoreManager::Enemy {
struct EnemyCharacterModel;
}

namespace Gui::Battle {

class ArmySkillController;
class ArmySPSkillController;
class EXSkillController;
class SkillController;
struct BattleUserCharacterModel;

// A character in battle: one of the player's five, a helper, or one on the enemy's side.
class ArmyController : public CharacterBase {
public:
    Engine::Ptr<ArmySkillController> ArmySkillCtr;
    Engine::Ptr<ArmySPSkillController> ArmySPSkillCtr;
    Engine::Ptr<EXSkillController> ArmyEXSkillCtr;
    SkillController& Skill() const;
    SuppStatus SupStatus{}; // helpers only

    ArmyController(Engine::SceneObject& self, Engine::SceneObject& model);

    void Initialize(BattlePlayView& view, BattleUnitType unitType, CharaModelType modelType) override;
    void SetMainArmyParameter(const BattleUserCharacterModel& character);
    void SetSupArmyParameter(const BattleUserCharacterModel& character, int32_t supportCount);
    void SetEnemyArmyParameter(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy,
                               int32_t index);
    void SetPVPEnemyParameter(const BattleUserCharacterModel& character, int32_t index);
    void SetStartPosition(int32_t distanceType); // its place in the formation

    void UpdateProcess() override;
    void SetActionState(::Gui::Battle::ActionState state) override;
    void StopAllState() override;

    ExSkillMain ExSkillMaster() const override;
    ExSkillRows ExSkillAbilities() const override;
    AwakeningSkillMain AwakeningSkillMaster() const override;
    AwakeningSkillRows AwakeningSkillAbilities() const override;
    void ExecExSkill(bool isPreExec) override;

    void OnArmySkillStart();       // the caller must have set ArmySkilling
    bool OnArmySpSKillAutoStart(); // starts the next special skill that is due, if any
    void OnArmyExSKillAutoStart() { SetActionState(::Gui::Battle::ActionState::EXSkill); }
    void ResetSupportChara(); // hides the helper banner if no helper is left

private:
    using ArmyState = State<ArmyController>;

    void SetParameter(Engine::Ptr<BattleCharacterParam> param, int32_t index);
    void BattleUpdateTimeDown();
    void OnArmySpSKillAddList();
    void BattleUpdateSuppTime();
    Engine::Routine LeaveField();

    static constexpr float SupportConstTime = 30; // seconds that a helper stays
    float SupportCurrentTime = 0;
    std::map<::Gui::Battle::ActionState, Engine::Ptr<ArmyState>> States;
    StateMachine<ArmyController> stateMachine{*this};
};

} // namespace Gui::Battle
