#pragma once

#include "battle/units/CharacterBase.h"

#include <array>

namespace Gui::Battle {

class ArmyController;

// Manages the player's skills in a battle: who can use one, who is queued, and how many were used in a row.
// It works without a screen; the command bar shows it and passes taps on. Slots count from 0.
class SkillCommands {
public:
    explicit SkillCommands(BattlePlayView& view) : m_view(view) {}

    using Queue = std::vector<Engine::Ref<ArmyController>>; // first come, first served
    Queue SkillComboArmyList;
    Queue PVPSkillComboEnemyList; // of the opponent, in battles between players
    std::array<bool, 5> SkillButtonActive{true, true, true, true, true}; // off if the unit can't use skills
    int32_t BattleSkillComboCount = 0;

    void InitCommandMemberInfo(); // clears both queues and enables all buttons
    bool IsQueuedSkill() const;   // true if any of the player's queued units is still alive
    void ResetSkillCombo();

    static bool IsReady(const CharacterBase& unit); // its gauge is full
    bool IsUsable(const CharacterBase& unit) const; // and its button is active
    bool IsQueued(const CharacterBase& unit) const;

    // Handles a tap on a card. Ignored unless the skill is usable.
    void SkillOnclickCheck(int32_t slot);
    bool ArmySkillStartPlaying(int32_t slot); // starts it now; false if it can't
    void ArmySkillStartCombo(int32_t slot);   // queues it, unless the opponent has queued skills
    // The same for the opponent's unit in this slot. Has no caller yet: opponents use their skills at once.
    void PVPEnemySkillStartCombo(int32_t slot);

    void SkillUiPopupReset(int32_t slot); // called after its skill
    void SetMainArmyGraySkillBarUI(int32_t slot, bool isGrey);
    void SetComboUi(const CharacterBase& attacker, bool isArmySkill); // false ends the combo

private:
    Engine::Ref<ArmyController> FindUnit(int32_t slot, BattleUnitType side = BattleUnitType::Army) const;
    static void AddTo(Queue& queue, const Engine::Ref<ArmyController>& unit);

    BattlePlayView& m_view;
    bool ArmySkillButtonClicking = false; // from a tap until that skill, and all queued ones, are over
};

} // namespace Gui::Battle
