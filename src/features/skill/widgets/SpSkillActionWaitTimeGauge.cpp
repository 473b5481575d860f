#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"

#include "engine/stage/SceneObject.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace Gui {

COMPONENT_TYPE(SpSkillActionWaitTimeGauge, Core::BaseBehaviour, FIELD("gauges", m_gauges));

void SpSkillActionWaitTimeGauge::SetGauge(const CoreManager::Skill::CharacterSpSkillMainMasterModel* skill) {
    constexpr std::array Thresholds{2500, 3500, 5500, 7500, 10000}; // milliseconds; each adds a mark
    Host().SetActive(skill);
    if (!skill) return;
    size_t marks = 1;
    for (const int32_t threshold : Thresholds)
        if (skill->SpecialSkillTime >= threshold) ++marks;
    for (size_t i = 0; i < m_gauges.size(); ++i) m_gauges[i]->SetActive(i < marks);
}

} // namespace Gui
