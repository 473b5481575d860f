#pragma once

#include "features/quest/records/QuestPlayRegistModel.h"
#include "features/quest/records/UserQuestModel.h"

#include <functional>

namespace Gui::Quest {

class QuestView;

// The stories before the first play of a quest, after its first clear, and when an event opens.
struct QuestStories {
    using Callback = std::function<void()>;

    // Calls `next` after the story, or at once if there is none.
    static void PlayStart(const CoreManager::Quest::UserQuestModel& quest, Callback next);

    // Returns false if there is no story. Otherwise the scene is hidden until the story ends, and then
    // returns to the quest just played.
    static bool PlayEnd(QuestView& view, const CoreManager::Quest::QuestPlayRegistModel& played);

    // Plays an event's opening stories one after another, each only once per player. The scene is hidden
    // meanwhile.
    static void PlayOpenings(QuestView& view, int32_t eventAreaGroupId);
};

} // namespace Gui::Quest
