#include "features/quest/screens/QuestSceneOpener.h"

#include "features/quest/screens/QuestStories.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/confirm/StageConfirm.h"
#include "features/quest/screens/map/NormalStageView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Quest {

using Core::DataManager;
using Core::DataTransferKeys;
using Core::QuestCategory;

namespace {

// Whether the tutorial is at a step without a quest. It then continues by itself, behind the loading window.
bool IsTutorialWaiting() {
    auto& users = *Core::Library<CoreManager::User::UserManager>();
    if (users.GetPlayer().IsFinishedTutorial()) return false;
    const auto step = users.GetTutorialMaster();
    return step && step->QuestId == 0;
}

} // namespace

QuestSceneOpener::StartValues QuestSceneOpener::StartValues::Take() {
    DataManager& data = DataManager::Instance();
    return {data.GetDataOnce(DataTransferKeys::RegistKeyForPrevQuestData),
            data.GetDataOnce(DataTransferKeys::HomeToQuestViewKey),
            data.GetDataOnce(DataTransferKeys::BarrackToQuestKey)};
}

void QuestSceneOpener::PreselectQuest(int32_t questId) {
    DataManager& data = DataManager::Instance();
    data.SetData(DataTransferKeys::RegistKeyTargetQuestId, questId);
    data.SetData(DataTransferKeys::RegistKeyTargetEventAreaGroupId,
                 QuestLists::Manager().GetOpenQuestEventAreaGroupId(questId));
}

void QuestSceneOpener::Begin(const StartValues& startValues) {
    const auto& [played, category, target] = startValues;
    m_view.LoadAreas(played ? played->questDifficulty : m_view.questDifficulty);
    m_view.SetUserSpecialQuestData();
    const bool isSpecial = category && category != QuestCategory::Normal;
    if (played) {
        const bool hasStory = QuestStories::PlayEnd(m_view, *played); // opens the quest when it has ended
        if (!hasStory) OpenPrevQuest(*played);
    } else if (isSpecial || (category && !target)) {
        Open(*category); // a special quest is selected in its list, see PreselectQuest
    } else if (target) {
        OpenTarget(*target);
    } else {
        m_view.OpenQuestTop();
        FinishLoading();
    }
}

void QuestSceneOpener::FinishLoading(Callback closed) {
    m_view.LoadOutGameSound();
    m_view.isReady = true;
    const auto afterStory = std::exchange(m_view.FinishedAdvCallback, {}); // set by the tutorial
    if (afterStory)
        afterStory();
    else if (!IsTutorialWaiting()) // otherwise the tutorial goes on behind the loading window
        LoadingViewManager::Instance()->CloseLoadingWindow(std::move(closed));
}

void QuestSceneOpener::Open(QuestCategory category) {
    if (category != QuestCategory::Normal) return m_view.OpenSpecialQuest(category);
    m_view.OpenNormalAreaMap();
    FinishLoading();
}

void QuestSceneOpener::OpenTarget(const UserQuestModel& target) {
    const auto& area = target.Mst_QuestAreaData;
    if (!area || !m_view.LoadAreas(area->Difficulty)) {
        m_view.OpenQuestTop();
        return FinishLoading();
    }
    m_view.SetCurrentQuestIntCurrentArea(area->AreaId, target.QuestId);
    m_view.OpenNormalAreaMap(area->AreaId);
    if (!m_view.GetCurrentNormalQuest()) return FinishLoading(); // still locked
    m_view.Map().HideNavigator();
    FinishLoading([view = Engine::Ref(&m_view)] {
        if (view) view->Confirm().OpenQuestConfirmFromOtherScene(view->GetCurrentNormalQuest());
    });
}

void QuestSceneOpener::OpenPrevQuest(const QuestPlayRegistModel& played) {
    if (played.questCategory != QuestCategory::Normal) {
        PreselectQuest(played.questId);
        return Open(played.questCategory);
    }
    // A player who has repeated an earlier quest stays in its area.
    const bool isRepeated = played.questPrevWinCount != 0 && !played.isJumpToNextNormalQuest;
    if (isRepeated)
        m_view.SetLastNormalQuestInCurrentArea(played.questAreaId);
    else
        m_view.SetLastAreaNormalQuestData();
    m_view.SetLastPlaiedUserQuest(m_view.FindInArea(played.questId));
    if (const auto& quest = m_view.GetCurrentNormalQuest())
        m_view.OpenNormalAreaMap(quest->Mst_QuestData->AreaId);
    else
        m_view.OpenQuestTop();
    FinishLoading();
}

} // namespace Gui::Quest
