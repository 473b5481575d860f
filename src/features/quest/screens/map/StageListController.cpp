#include "features/quest/screens/map/StageListController.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/map/StageController.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageListController, Core::BaseBehaviour, FIELD("panels", m_StageControllerList),
               FIELD("slide", m_StageSlidePanel));

void StageListController::InitNormalAreaList() {
    if (QuestContext::View().totalUserNormalQuestAreaData.empty())
        return Engine::Log::Warning("<color=red>Quest area map is not found!</color>");
    for (size_t i = 0; i < m_StageControllerList.size(); ++i)
        m_StageControllerList[i]->Host().SetActive(i == m_areaTFIndex);
    GetCurrentStageController().InitStagePoints();
}

void StageListController::Slide(int direction, Callback callback) {
    const size_t count = m_StageControllerList.size();
    const auto panelAt = [&](int steps) { return (m_areaTFIndex + 2 * count + steps) % count; };
    m_areaTFIndex = panelAt(direction);
    InitNormalAreaList();
    const float way = static_cast<float>(direction) * m_stagePanel_width;
    Engine::Tweens::MoveLocalX(*m_StageSlidePanel, m_StageSlidePanel->LocalPosition().X - way,
                               AREA_SLIDE_DURATION)
        .SetEase(Engine::Ease::Linear)
        .OnComplete(this, [this, way, count, free = panelAt(-2 * direction), callback = std::move(callback)] {
            Engine::SceneObject& panel = m_StageControllerList[free]->Host();
            panel.SetAnchoredPosition(panel.AnchoredPosition() +
                                      Engine::Vector2{way * static_cast<float>(count), 0});
            callback();
        });
}

} // namespace Gui::Quest
