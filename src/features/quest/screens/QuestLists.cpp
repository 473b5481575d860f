#include "features/quest/screens/QuestLists.h"

#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"

#include <algorithm>

namespace Gui::Quest {

using Core::QuestCategory;
using Core::WeekType;

QuestLists::QuestManager& QuestLists::Manager() {
    return *Core::Library<QuestManager>();
}

bool QuestLists::LoadAreas(QuestDifficulty difficulty) {
    auto areas = Manager().GetUserQuestAreaModelList(QuestCategory::Normal, difficulty);
    if (areas.empty()) return false;
    questDifficulty = difficulty;
    totalUserNormalQuestAreaData = std::move(areas);
    return true;
}

void QuestLists::SetLastAreaNormalQuestData() {
    if (totalUserNormalQuestAreaData.empty()) return;
    const auto uncleared =
        std::ranges::find_if(totalUserNormalQuestAreaData, [](const auto& area) { return !area->IsClear; });
    const auto& area =
        uncleared == totalUserNormalQuestAreaData.end() ? totalUserNormalQuestAreaData.back() : *uncleared;
    SetLastNormalQuestInCurrentArea(area->AreaId);
}

void QuestLists::SetLastNormalQuestInCurrentArea(int32_t areaId) {
    totalNormalQuestDataInArea = Manager().GetQuestMasterDataList(areaId);
    userNormalQuestInArea = Manager().GetUserQuestDataList(areaId);
    // They are in the order in which they were unlocked.
    m_currentQuest = userNormalQuestInArea.empty() ? nullptr : userNormalQuestInArea.back();
}

void QuestLists::SetCurrentQuestIntCurrentArea(int32_t areaId, int32_t questId) {
    SetLastNormalQuestInCurrentArea(areaId);
    m_currentQuest = FindInArea(questId);
}

size_t QuestLists::GetAreaListIndex(int32_t areaId) const {
    const auto area = std::ranges::find(totalUserNormalQuestAreaData, areaId,
                                        [](const auto& area) { return area->AreaId; });
    return area == totalUserNormalQuestAreaData.end() ? 0 : area - totalUserNormalQuestAreaData.begin();
}

Engine::Ptr<QuestLists::UserQuestModel> QuestLists::FindInArea(int32_t questId) const {
    const auto quest =
        std::ranges::find(userNormalQuestInArea, questId, [](const auto& quest) { return quest->QuestId; });
    return quest == userNormalQuestInArea.end() ? nullptr : *quest;
}

bool QuestLists::HaveQuestOtherNormalLevel(QuestDifficulty difficulty) {
    return !Manager().GetUserQuestDataListByCategory(QuestCategory::Normal, difficulty).empty();
}

void QuestLists::SetUserSpecialQuestData() {
    const QuestManager& quests = Manager();
    const auto openQuests = [&](WeekType day, QuestCategory category) {
        return quests.GetOpenQuestDataByWeek(day, category, /*isValidity=*/true, QuestDifficulty::Normal);
    };
    const WeekType today = Core::ServerTimer::Instance()->GetServerTimeDayOfWeekType();
    userDailyQuestData = openQuests(today, QuestCategory::Daily);
    userTimeLimitQuestData = openQuests(WeekType::ALL, QuestCategory::TimeLimit);
    userEventQuestData = openQuests(WeekType::ALL, QuestCategory::Event);
}

QuestLists::QuestManager::UserQuests QuestLists::GetUserEventQuestData(int32_t groupId) const {
    QuestManager::UserQuests quests = userEventQuestData; // of all events, unless the group exists
    if (const auto group = Manager().GetOpenQuestEventAreaGroup(groupId)) {
        const std::vector<int32_t> areas = group->Areas();
        std::erase_if(quests, [&](const auto& quest) {
            return !std::ranges::count(areas, quest->Mst_QuestData->AreaId);
        });
    }
    return quests;
}

} // namespace Gui::Quest
