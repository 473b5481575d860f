#include "features/quest/screens/QuestContext.h"

#include "features/quest/records/QuestRows.h"
#include "features/quest/screens/QuestSceneOpener.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/widgets/StageRewardItemHandler.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "player/UserManager.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestContext, Core::BaseBehaviour, FIELD("view", m_view));

QuestView& QuestContext::View() {
    return *Instance()->m_view;
}

void QuestContext::OpenQuest(const ScreenName& from,
                             const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest) {
    using Core::DataTransferKeys;
    if (RefuseDuringTutorial()) return;
    Core::DataManager& data = Core::DataManager::Instance();
    data.SetData(DataTransferKeys::BarrackToQuestKey, quest);
    data.SetData(DataTransferKeys::HomeToQuestViewKey, quest->Mst_QuestAreaData->Category);
    QuestSceneOpener::PreselectQuest(quest->QuestId);
    Open(from);
}

bool QuestContext::RefuseDuringTutorial() {
    if (CoreManager::User::Player().IsFinishedTutorial()) return false;
    AlertPopupManager::Show(MessageConstants::QuestAfterFirstSteps);
    return true;
}

void QuestContext::ShowRewards(const std::vector<Engine::Ref<StageRewardItemHandler>>& slots,
                               const CoreManager::Quest::QuestDataModel& quest) {
    StageRewardItemHandler::SetupRewardItemHandlers(
        slots, quest.ItemKind, quest.ItemId,
        {.AddUnloadList = AddUnloadList,
         .OpenCharacter = [](int32_t characterId) { View().OpenCharacterDetail(characterId); }});
}

bool QuestContext::IsReady() {
    return View().isReady;
}
void QuestContext::RunAfterStory(Callback then) {
    View().FinishedAdvCallback = std::move(then);
}

void QuestContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitiallizeFromService();
}

} // namespace Gui::Quest
