#include "features/adventure/OpeningAdvHelper.h"

#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"

namespace Gui::Helper {

using CoreManager::Adventure::AdditianalAdventureType;
using CoreManager::Adventure::AdventureManager;

OpeningAdvHelper::Adventures OpeningAdvHelper::HaveOpeningEventQuestAdv(int32_t selectEventAreaGroupId) {
    const auto& quests = *Core::Library<CoreManager::Quest::QuestManager>();
    const auto group = quests.GetOpenQuestEventAreaGroup(selectEventAreaGroupId);
    const std::vector<int32_t> areas = group ? group->Areas() : std::vector<int32_t>{};
    const auto isOpeningOfEvent = [&](const CoreManager::Adventure::UserAdventureModel& story) {
        if (story.MoveType != static_cast<int32_t>(AdditianalAdventureType::EventQuestTop)) return false;
        // Without a group, the stories of all areas count.
        const bool isInGroup = !group || std::ranges::find(areas, story.AreaId) != areas.end();
        const auto area = quests.GetQuestAreaMasterData(story.AreaId);
        return isInGroup && area &&
               Core::ServerTimer::Instance()->IsValidityDateTime(area->StartAt, area->EndAt);
    };
    Adventures stories = Core::Library<AdventureManager>()->GetNewestReadableAdditionalAdventures();
    std::erase_if(stories, [&](const auto& story) { return !isOpeningOfEvent(*story); });
    // The latest area first.
    std::ranges::stable_sort(stories, std::greater(),
                             [](const auto& story) { return std::pair(story->AreaId, story->Order); });
    return stories;
}

} // namespace Gui::Helper
