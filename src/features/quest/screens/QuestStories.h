#pragma once

#include "features/quest/records/QuestPlayRegistModel.h"
#include "features/quest/records/UserQuestModel.h"

#include <functional>

namespace Gui::Quest {

class QuestView;

// The stories before the first play of a quest, after its first clear, and when an event opens.
struct QuestStories {
    using Callback = std::function<void()>;

    // Goes on at once where there is none to tell.
    static void PlayStart(const CoreManager::Quest::UserQuestModel& quest, Callback next);

    // False when there is none. Else the scene waits for its end, and then shows where the player had fought.
    static bool PlayEnd(QuestView& view, const CoreManager::Quest::QuestPlayRegistModel& played);

    // One after the other, each once in a player's life. The scene waits hidden, and is uncovered then.
    static void PlayOpenings(QuestView& view, int32_t eventAreaGroupId);
};

} // namespace Gui::Quest
