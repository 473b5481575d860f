#pragma once

#include "battle/units/CharacterBase.h"

#include <array>

namespace Gui::Battle {

class ArmyController;

// The player's skills in a battle: who may use theirs, who waits behind the running one, and how many came in
// a row. It works without a screen; the command bar shows it and passes taps on. Slots count from 0.
class SkillCommands {
public:
    explicit SkillCommands(BattlePlayView& view) : m_view(view) {}

    std::vector<Engine::Ref<ArmyController>> SkillComboArmyList; // first come, first served
    std::array<bool, 5> SkillButtonActive{true, true, true, true,
                                          true}; // off while its unit can't use skills
    int32_t BattleSkillComboCount = 0;

    void InitCommandMemberInfo(); // for another five
    bool IsQueuedSkill() const;   // of somebody who still stands
    void ResetSkillCombo() { SkillComboArmyList.clear(); }

    static bool IsReady(const CharacterBase& unit); // its gauge is full
    bool IsUsable(const CharacterBase& unit) const; // and nothing keeps one of the five from it
    bool IsQueued(const CharacterBase& unit) const;

    // A tap on a card. Only a full gauge counts.
    void SkillOnclickCheck(int32_t slot);
    bool ArmySkillStartPlaying(int32_t slot); // now; false when it can't
    void ArmySkillStartCombo(int32_t slot);   // after those that wait

    void SkillUiPopupReset(int32_t slot); // its skill is over
    void SetMainArmyGraySkillBarUI(int32_t slot, bool isGrey);
    void SetComboUi(const CharacterBase& attacker,
                    bool isArmySkill); // anything but such a skill ends the row

private:
    Engine::Ref<ArmyController> FindUnit(int32_t slot) const;

    BattlePlayView& m_view;
    bool ArmySkillButtonClicking = false;
};

} // namespace Gui::Battle
