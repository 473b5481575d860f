#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"

#include "engine/stage/SceneObject.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace Gui {

COMPONENT_TYPE(SpSkillActionWaitTimeGauge, Core::BaseBehaviour, FIELD("gauges", m_gauges));

void SpSkillActionWaitTimeGauge::SetGauge(const CoreManager::Skill::CharacterSpSkillMainMasterModel* skill) {
    constexpr std::array Slower{2500, 3500, 5500, 7500, 10000}; // milliseconds; each adds a mark
    Host().SetActive(skill);
    if (!skill) return;
    const auto steps =
        std::ranges::count_if(Slower, [skill](int32_t time) { return skill->SpecialSkillTime >= time; });
    for (size_t i = 0; i < m_gauges.size(); ++i) m_gauges[i]->SetActive(static_cast<int64_t>(i) <= steps);
}

} // namespace Gui
