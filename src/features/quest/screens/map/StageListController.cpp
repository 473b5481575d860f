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
    // The panels form a ring; steps are counted from the current one.
    const auto panelAt = [&](int steps) { return (m_areaTFIndex + 2 * count + steps) % count; };
    m_areaTFIndex = panelAt(direction);
    const size_t farPanel = panelAt(-2 * direction); // moves to the other side after the slide
    InitNormalAreaList();

    const float distance = static_cast<float>(direction) * m_stagePanel_width;
    Engine::Tweens::MoveLocalX(*m_StageSlidePanel, m_StageSlidePanel->LocalPosition().X - distance,
                               AREA_SLIDE_DURATION)
        .SetEase(Engine::Ease::Linear)
        .OnComplete(this, [this, distance, count, farPanel, callback = std::move(callback)] {
            Engine::SceneObject& panel = m_StageControllerList[farPanel]->Host();
            panel.SetAnchoredPosition(panel.AnchoredPosition() +
                                      Engine::Vector2{distance * static_cast<float>(count), 0});
            callback();
        });
}

} // namespace Gui::Quest
