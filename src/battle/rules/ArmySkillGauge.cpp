#include "battle/rules/ArmySkillGauge.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/records/BattleMasterModel.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/rules/DamageUtils.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/SkillCommands.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/records/NormalSkillRows.h"
#include "framework/IntegerUtils.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

void ArmySkillGauge::InitSkillGuage() {
    currentGauge = 0;
    const auto& skill = m_unit.CharaParam->BattleParameters.CharaMainModel->SkillMainMaster;
    if (!skill) return;
    charaMaxGuage = skill->SkillGauge / 1000; // given in thousandths of a point
    Show(0);
}

void ArmySkillGauge::SetSkillInfo(int32_t points) {
    CheckCurrent(currentGauge + points);
}

void ArmySkillGauge::SetSkillRateGauge(Cause cause) {
    const CoreManager::Battle::BattleConfigMasterModel& config = DamageUtils::GetBattleConfig();
    const auto value = static_cast<float>(config.SkillGaugeUpValue);
    const auto current = static_cast<float>(currentGauge);
    float raised = 0;
    if (cause == Cause::HitTaken) {
        // Adds the same number of points whatever the gauge's size: the usual value, raised by the rate. Both
        // are in thousandths.
        const float rate =
            static_cast<float>(config.SkillGaugeUpCondition1Rate) / BattleConstant::Number_1000;
        raised = value / BattleConstant::Number_1000 + current + rate * value / BattleConstant::Number_1000;
    } else {
        // Adds a share of the whole gauge: rate / value, or nothing if the rules have no value for it.
        if (value == 0) return;
        const auto rate =
            static_cast<float>(cause == Cause::CompanionFallen ? config.SkillGaugeUpCondition2Rate
                                                               : config.SkillGaugeUpCondition3Rate);
        raised = rate * static_cast<float>(charaMaxGuage) / value + current;
    }
    CheckCurrent(Core::IntegerUtils::Truncate(raised));
}

void ArmySkillGauge::CheckCurrent(int32_t current) {
    if (skillFill >= 1) return; // full until the skill is used
    currentGauge = std::min(current, charaMaxGuage);
    const bool canCharge = charaMaxGuage >= 1 && m_unit.IsAlive();
    Show(canCharge ? static_cast<float>(currentGauge) / static_cast<float>(charaMaxGuage) : 0);
}

void ArmySkillGauge::Show(float fill) {
    skillFill = fill;
    m_unit.Screen().SetSkillGauge(m_unit, fill);
    if (!BattleUtils::IsArmy(m_unit)) return;

    const auto slot = static_cast<size_t>(m_unit.posIndex);
    const bool isFull = fill >= 1;
    const bool canTapCard = isFull && m_unit.PlayView->Commands->SkillButtonActive.at(slot);
    m_unit.Screen().SetArmySkillFireOpen(m_unit.posIndex, canTapCard);
    if (isFull) m_unit.PlaySE(Core::SeType::BattleSpecialFull);
}

} // namespace Gui::Battle
