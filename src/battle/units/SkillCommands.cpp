#include "battle/units/SkillCommands.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace Gui::Battle {

bool SkillCommands::IsReady(const CharacterBase& unit) {
    return unit.SkillGauge->MaxSkillGuage() > 0 && unit.SkillGauge->IsMax();
}

bool SkillCommands::IsUsable(const CharacterBase& unit) const {
    return IsReady(unit) && SkillButtonActive.at(static_cast<size_t>(unit.posIndex));
}

bool SkillCommands::IsQueuedSkill() const {
    return std::ranges::any_of(SkillComboArmyList,
                               [](const auto& queued) { return queued && queued->IsAlive(); });
}

void SkillCommands::ResetSkillCombo() {
    SkillComboArmyList.clear();
    PVPSkillComboEnemyList.clear();
}

void SkillCommands::InitCommandMemberInfo() {
    ResetSkillCombo();
    SkillButtonActive.fill(true);
    ArmySkillButtonClicking = false;
}

void SkillCommands::SkillOnclickCheck(int32_t slot) {
    if (Engine::Clock::TimeScale() <= 0 || BattlePlayView::BattlePlayStatus != BattleState::InBattle ||
        !m_view.CharaList->IsAliveWaveEnemies())
        return;
    const Engine::Ref<ArmyController> unit = FindUnit(slot);
    if (unit && !IsUsable(*unit)) return; // without a unit, the calls below do nothing
    const bool mustWait = ArmySkillButtonClicking || CharacterBase::ArmySkilling || IsQueuedSkill();
    if (mustWait) return ArmySkillStartCombo(slot);
    ArmySkillButtonClicking = true;
    ArmySkillStartPlaying(slot);
}

bool SkillCommands::ArmySkillStartPlaying(int32_t slot) {
    const Engine::Ref<ArmyController> unit = FindUnit(slot);
    if (!unit || CharacterBase::ArmySkilling) {
        ArmySkillButtonClicking = false; // no skill has started
        return false;
    }
    unit->SkillGauge->InitSkillGuage();
    CharacterBase::ArmySkilling = true;
    unit->OnArmySkillStart();
    return true;
}

void SkillCommands::ArmySkillStartCombo(int32_t slot) {
    if (PVPSkillComboEnemyList.empty()) AddTo(SkillComboArmyList, FindUnit(slot));
}

void SkillCommands::PVPEnemySkillStartCombo(int32_t slot) {
    if (SkillComboArmyList.empty()) AddTo(PVPSkillComboEnemyList, FindUnit(slot, BattleUnitType::Enemy));
}

void SkillCommands::AddTo(Queue& queue, const Engine::Ref<ArmyController>& unit) {
    if (!unit || std::ranges::count(queue, unit) > 0) return;
    unit->SkillGauge->InitSkillGuage();
    queue.push_back(unit);
}

bool SkillCommands::IsQueued(const CharacterBase& unit) const {
    return std::any_of(SkillComboArmyList.begin(), SkillComboArmyList.end(),
                       [&unit](const auto& queued) { return queued.Get() == &unit; });
}

// Null once the fight is decided, and for monsters and bosses, which have no cards.
Engine::Ref<ArmyController> SkillCommands::FindUnit(int32_t slot, BattleUnitType side) const {
    if (m_view.WaveCtr->WaveLoadOver) return {};
    const CharacterRefs units = side == BattleUnitType::Army ? m_view.CharaList->GetMainAliveArmies()
                                                             : m_view.CharaList->GetAliveEnemies();
    for (const CharacterRef& unit : units)
        if (unit->posIndex == slot && unit->CheckAction() && !BattleUtils::IsBossEnemy(*unit))
            return static_cast<ArmyController*>(unit.Get());
    return {};
}

void SkillCommands::SkillUiPopupReset(int32_t slot) {
    if (!IsQueuedSkill()) ArmySkillButtonClicking = false;
    BattleScreen::Current().SetArmySkillFireOpen(slot, /*isReady=*/false);
}

void SkillCommands::SetMainArmyGraySkillBarUI(int32_t slot, bool isGrey) {
    bool& isActive = SkillButtonActive.at(static_cast<size_t>(slot));
    const bool isGreyAlready = !isActive;
    if (isGrey == isGreyAlready) return;
    isActive = !isGrey;
    BattleScreen::Current().SetMainArmyGraySkillBarUI(slot, isGrey);
}

void SkillCommands::SetComboUi(const CharacterBase& attacker, bool isArmySkill) {
    const bool continuesCombo = isArmySkill && BattleUtils::IsArmy(attacker);
    const int32_t count = continuesCombo ? BattleSkillComboCount + 1 : 0;
    if (count == 0 && BattleSkillComboCount == 0) return;
    BattleSkillComboCount = count;
    BattleScreen::Current().SetComboUi(count);
}

} // namespace Gui::Battle
