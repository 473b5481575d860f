#include "features/quest/screens/map/StageController.h"

#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/map/StagePointHandler.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageController, Core::BaseBehaviour, FIELD("point", m_pointRC));

void StageController::InitStagePoints() {
    const QuestView& view = QuestContext::View();
    const auto& quests = view.totalNormalQuestDataInArea;
    const size_t pointCount = 1 + quests.size(); // with the starting point
    if (m_StagePointHandlers.empty()) m_StagePointHandlers.push_back(m_pointRC);
    while (m_StagePointHandlers.size() < pointCount)
        m_StagePointHandlers.push_back(
            m_pointRC->Host().Copy(m_pointRC->Host().Parent()).GetComponent<StagePointHandler>());
    for (size_t i = 0; i < m_StagePointHandlers.size(); ++i) {
        m_StagePointHandlers[i]->Host().SetName(std::to_string(i));
        m_StagePointHandlers[i]->Host().SetActive(i < pointCount);
    }
    if (quests.empty()) return;

    const auto area = QuestLists::Manager().GetQuestAreaMasterData(quests.front()->AreaId);
    m_StagePointHandlers[0]->InitStartPoint(*area);
    for (size_t i = 0; i < quests.size(); ++i)
        m_StagePointHandlers[i + 1]->InitStagePoint(quests[i], view.FindInArea(quests[i]->QuestId));
    for (size_t i = 0; i < quests.size(); ++i)
        m_StagePointHandlers[i]->DrawStageLine(*m_StagePointHandlers[i + 1]);
}

StagePointHandler& StageController::GetNaviCharaStagePointHandler(
    const Engine::Ptr<CoreManager::Quest::UserQuestModel>& finalPlayUserQuestData) const {
    Engine::Ref<StagePointHandler> furthestPlayed = m_StagePointHandlers.at(0); // or the starting point
    for (const auto& point : m_StagePointHandlers) {
        if (!point->UserQuest() || !point->Host().IsActiveSelf()) continue;
        if (point->UserQuest() == finalPlayUserQuestData) return *point;
        if (point->UserQuest()->PlayCount > 0) furthestPlayed = point;
    }
    return *furthestPlayed;
}

void StageController::SetAllStageButtonsEnable(bool isEnabled) {
    for (const auto& point : m_StagePointHandlers) point->SetButtonEnable(isEnabled);
}

} // namespace Gui::Quest
