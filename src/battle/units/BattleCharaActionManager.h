#pragma once

#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

class ArmyController;
class EnemyController;

// Decides twice a second what every unit does next: walk, strike, use a skill or stand. It also ages what
// holds on the units, and starts the skills that wait or that start by themselves.
class BattleCharaActionManager {
public:
    explicit BattleCharaActionManager(BattlePlayView& view) : PlayView(view) {}

    void ActionUpdate(); // every frame

private:
    static constexpr float ConstAtkBuffDis = 0.1f; // how far beyond its reach a unit still strikes
    static constexpr float ConstCheckTime = 0.5f;

    void CheckCharaActionUpdate();
    void CheckBattleExcepStatus(const CharacterRefs& units);
    void CheckCharaMainSkillCombol();
    void CheckCharaAllSkillAuto();
    void Decide(CharacterBase& unit);
    void ArmyExecuteCommand(ArmyController& army);
    void EnemyExecuteCommand(EnemyController& enemy);

    BattlePlayView& PlayView;
    float UpdateCheckTime = 0;
};

} // namespace Gui::Battle
