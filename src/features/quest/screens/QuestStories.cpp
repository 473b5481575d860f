#include "features/quest/screens/QuestStories.h"

#include "features/adventure/AdvUtils.h"
#include "features/adventure/OpeningAdvHelper.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestSceneOpener.h"
#include "features/quest/screens/QuestView.h"
#include "features/tutorial/TutorialManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Quest {

using CoreManager::Quest::AdvType;

namespace {

using Openings = Helper::OpeningAdvHelper::Adventures;

// Plays a quest's story. If it is also the current step of the tutorial, that step is then completed.
void PlayStory(int32_t story, QuestStories::Callback next) {
    AdvUtils::StartScenario(story, [story, next = std::move(next)] {
        const auto step = Core::Library<CoreManager::User::UserManager>()->GetTutorialMaster();
        if (!step || step->AdventureId != story) return next();
        Core::Library<CoreManager::Tutorial::TutorialManager>()->UpdateStep(next);
    });
}

// Plays the first of these stories, then the others. After the last one, the quest scene appears.
void PlayNext(const Engine::Ref<QuestView>& view, Openings stories) {
    if (!view) return;
    if (stories.empty()) {
        QuestContext::Instance()->ActiveScene(true);
        return QuestSceneOpener(*view).FinishLoading();
    }
    const int32_t story = stories.front()->AdventureId;
    stories.erase(stories.begin());
    constexpr float PauseBetweenStories = 0.5f;
    AdvUtils::StartScenario(story, [view, stories = std::move(stories)] {
        if (view) view->CallLater(PauseBetweenStories, [view, stories] { PlayNext(view, stories); });
    });
}

} // namespace

void QuestStories::PlayStart(const CoreManager::Quest::UserQuestModel& quest, Callback next) {
    const auto& story = quest.Mst_QuestAdvData;
    const bool hasStory =
        story && story->AdventureId > 0 && story->AdvType == static_cast<int32_t>(AdvType::QuestStart);
    if (!quest.IsNew() || !hasStory) return next();
    QuestContext::Instance()->ActiveScene(false);
    PlayStory(story->AdventureId, std::move(next));
}

bool QuestStories::PlayEnd(QuestView& view, const CoreManager::Quest::QuestPlayRegistModel& played) {
    const auto quest = QuestLists::Manager().GetUserQuestData(played.questId);
    const auto story = QuestLists::Manager().GetQuestAdv(played.questId, AdvType::QuestEnd);
    const bool isFirstClear = quest && played.questPrevWinCount == 0 && quest->ClearCount == 1;
    const bool hasStory = story && story->AdventureId > 0;
    if (!isFirstClear || !hasStory) return false;
    view.isReady = true; // the tutorial goes on during the story
    QuestContext::Instance()->ActiveScene(false);
    PlayStory(story->AdventureId, [view = Engine::Ref(&view), played] {
        QuestContext::Instance()->ActiveScene(true);
        QuestSceneOpener(*view).OpenPrevQuest(played);
    });
    return true;
}

void QuestStories::PlayOpenings(QuestView& view, int32_t eventAreaGroupId) {
    const Openings stories = Helper::OpeningAdvHelper::HaveOpeningEventQuestAdv(eventAreaGroupId);
    if (stories.empty()) return QuestSceneOpener(view).FinishLoading();
    const auto play = [view = Engine::Ref(&view), stories] {
        if (!view) return;
        QuestContext::Instance()->ActiveScene(false);
        PlayNext(view, stories);
    };
    const auto skip = [view = Engine::Ref(&view)] {
        if (view) QuestSceneOpener(*view).FinishLoading();
    };
    // The server is told first that they were seen. If that fails, they wait for the next visit.
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [stories, play, skip] {
            Core::Library<CoreManager::Adventure::AdventureManager>()->Read(stories, play, skip);
        });
}

} // namespace Gui::Quest
