#include "features/equipment/widgets/PvpQualityInfoView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"

namespace Gui {

COMPONENT_TYPE(PvpQualityInfoView, Core::BaseBehaviour, FIELD("attack", m_attack),
               FIELD("defense", m_defence), FIELD("hp", m_hp), FIELD("speed", m_quickness),
               FIELD("hit", m_hitRate), FIELD("avoid", m_avoidRate));

using Core::SpecialEffectType;

std::string PvpQualityInfoView::TotalOf(const ProficiencyList& mastered, SpecialEffectType type) {
    int32_t total = 0;
    for (const auto& proficiency : mastered) {
        const auto& equipment = proficiency->EquipmentMainMaster;
        if (equipment && equipment->EquipmentSkillType == type) total += equipment->EquipmentSkill;
    }
    // EquipmentSkill has rates in tenths of a percent.
    const bool isRate = type == SpecialEffectType::HitRate || type == SpecialEffectType::Avoid;
    return isRate ? Engine::Format("+{0}", total / 10.0) : Engine::Format("+{0}", total);
}

void PvpQualityInfoView::Open(const ProficiencyList& mastered) {
    Host().SetActive(true);
    m_attack->SetText(TotalOf(mastered, SpecialEffectType::Attack));
    m_defence->SetText(TotalOf(mastered, SpecialEffectType::Defense));
    m_hp->SetText(TotalOf(mastered, SpecialEffectType::Hp));
    m_quickness->SetText(TotalOf(mastered, SpecialEffectType::Quickness));
    m_hitRate->SetText(TotalOf(mastered, SpecialEffectType::HitRate));
    m_avoidRate->SetText(TotalOf(mastered, SpecialEffectType::Avoid));
}

} // namespace Gui
