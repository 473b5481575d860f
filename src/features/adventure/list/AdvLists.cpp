#include "features/adventure/list/AdvLists.h"

#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/StoryMessages.h"

#include <map>

namespace Gui::ScenarioList {

using Core::QuestCategory;
using CoreManager::Adventure::AdventureManager;
using CoreManager::Adventure::UserAdventureModel;
using CoreManager::Quest::QuestAdvModel;
using CoreManager::Quest::QuestManager;

AdvLists::AdvLists() : m_quests(*Core::Library<QuestManager>()) {
    // In the order of AdvCategory. The first two tabs remove their stories from `additional`; the last one
    // gets what is left.
    Additional additional = Core::Library<AdventureManager>()->GetReadableAdditionalAdventuresList();
    m_rows[0] = GetQuestAdvList(QuestCategory::Normal, AdvCategory::NormalQuest, additional);
    m_rows[0].insert(m_rows[0].begin(), GetTutorialAdvs());
    m_rows[1] = GetQuestAdvList(QuestCategory::Event, AdvCategory::EventQuest, additional);
    m_rows[2] = CreateOpeningAdvList(additional);
}

// An area's additional stories come before those of its quests.
AdvLists::Rows AdvLists::GetQuestAdvList(QuestCategory category, AdvCategory tab,
                                         Additional& additional) const {
    Details details;
    const auto moveToDetails = [&](const auto& isWanted) {
        for (const auto& story : additional)
            if (isWanted(*story)) Add(details, *story);
        std::erase_if(additional, [&](const auto& story) { return isWanted(*story); });
    };
    for (const auto& story : m_quests.GetPlayableAdvList(category)) {
        const auto quest = m_quests.GetQuestMasterData(story->QuestId);
        const auto area = quest ? m_quests.GetQuestAreaMasterData(quest->AreaId) : nullptr;
        if (!area) continue;
        moveToDetails([&](const UserAdventureModel& other) { return other.AreaId == area->AreaId; });
        details.push_back({.advId = story->AdventureId,
                           .advType = story->AdvType,
                           .title = area->AreaName,
                           .advName = story->AdvName,
                           .questId = story->QuestId,
                           .areaId = area->AreaId});
    }
    // Now those of the areas without a quest story in the list.
    moveToDetails([&](const UserAdventureModel& story) {
        const auto area = m_quests.GetQuestAreaMasterData(story.AreaId);
        return area && area->Category == category;
    });
    return Group(details, tab);
}

AdvLists::Rows AdvLists::CreateOpeningAdvList(const Additional& additional) const {
    Additional latestFirst = additional;
    std::ranges::stable_sort(latestFirst, std::greater(), [](const auto& story) { return story->Order; });
    Details details;
    for (const auto& story : latestFirst) Add(details, *story);
    return Group(details, AdvCategory::Opening);
}

// Skips stories whose rows are missing from the tables.
void AdvLists::Add(Details& details, const UserAdventureModel& story) const {
    const auto area = m_quests.GetQuestAreaMasterData(story.AreaId);
    const auto& rows = m_quests.QuestMaster->QuestAdvMasters;
    const auto row = std::ranges::find(rows, story.AdventureId, &QuestAdvModel::AdventureId);
    if (!area || row == rows.end()) return;
    details.push_back({.advId = story.AdventureId,
                       .advType = row->AdvType,
                       .title = area->AreaName,
                       .advName = row->AdvName,
                       .questId = row->QuestId,
                       .areaId = area->AreaId});
}

AdvLists::Rows AdvLists::Group(const Details& details, AdvCategory tab) const {
    std::map<int32_t, AdvListModel> areas; // sorted by their ids
    for (const AdvDetailListModel& detail : details) {
        AdvListModel& row = areas[detail.areaId];
        row.advCategory = tab;
        row.areaId = detail.areaId;
        row.title = detail.title;
        row.detailList.push_back(detail);
    }
    Rows rows;
    for (auto& area : areas) rows.push_back(std::move(area.second));
    return rows;
}

AdvListModel AdvLists::GetTutorialAdvs() {
    const auto& steps = Core::Library<CoreManager::User::UserManager>()->UserMaster->UserTutorialMasters;
    AdvListModel row{.advCategory = AdvCategory::NormalQuest, .title = MessageConstants::Adv_Prologue};
    if (steps.empty()) return row;
    row.areaId = steps.front().AreaId;
    row.detailList.push_back({.advId = steps.front().AdventureId,
                              .title = MessageConstants::Adv_Prologue,
                              .advName = MessageConstants::Adv_PrologueSub,
                              .questId = steps.front().QuestId,
                              .areaId = steps.front().AreaId});
    return row;
}

} // namespace Gui::ScenarioList
