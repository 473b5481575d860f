#pragma once

#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

class ArmyController;
class EnemyController;

// Decides twice a second what every unit does next: walk, attack, use a skill or stand still. It also lets
// the effects on units run out, and starts queued and automatic skills. It pauses while a skill is running.
class BattleCharaActionManager {
public:
    explicit BattleCharaActionManager(BattlePlayView& view) : PlayView(view) {}

    void ActionUpdate(); // every frame

private:
    static constexpr float ConstAtkBuffDis = 0.1f; // how far beyond its range a unit still attacks
    static constexpr float ConstCheckTime = 0.5f;

    void CheckCharaActionUpdate();
    void CheckBattleExcepStatus(CharacterBase& unit);
    void CheckCharaMainSkillCombol();
    void CheckCharaAllSkillAuto();
    bool CheckMainArmySkillAuto();
    void ArmyExecuteCommand(ArmyController& army);
    void EnemyExecuteCommand(EnemyController& enemy);

    static bool InterruptByStatus(CharacterBase& unit);
    static void MoveOrAttack(CharacterBase& unit, bool mayWalk);
    static void Act(CharacterBase& unit, ActionState state);

    BattlePlayView& PlayView;
    float UpdateCheckTime = 0;
};

} // namespace Gui::Battle
