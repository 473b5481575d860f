#pragma once

#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

class ArmyController;
class EnemyController;

// Decides twice a second what every unit does next: walk, strike, use a skill or stand. It also ages what
// lies on the units, and starts the skills that wait or that start by themselves. During a skill nobody
// decides anything.
class BattleCharaActionManager {
public:
    explicit BattleCharaActionManager(BattlePlayView& view) : PlayView(view) {}

    void ActionUpdate(); // every frame

private:
    static constexpr float ConstAtkBuffDis = 0.1f; // how far beyond its reach a unit still strikes
    static constexpr float ConstCheckTime = 0.5f;

    void CheckCharaActionUpdate();
    void CheckBattleExcepStatus(CharacterBase& unit);
    void CheckCharaMainSkillCombol();
    void CheckCharaAllSkillAuto();
    bool CheckMainArmySkillAuto();
    void ArmyExecuteCommand(ArmyController& army);
    void EnemyExecuteCommand(EnemyController& enemy);

    static bool IsHeldUp(CharacterBase& unit);
    static void WalkOrStrike(CharacterBase& unit, bool mayWalk);
    static void Act(CharacterBase& unit, ActionState state);

    BattlePlayView& PlayView;
    float UpdateCheckTime = 0;
};

} // namespace Gui::Battle
