#include "features/quest/screens/event/QuestBossTrendView.h"

#include "battle/session/BossBattleManager.h"
#include "engine/stage/SceneObject.h"
#include "features/playerBattle/widgets/DeckTrendView.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "framework/LibraryManager.h"
#include "texts/PvpMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBossTrendView, Core::BaseBehaviour, FIELD("trend", m_trend));

void QuestBossTrendView::OnCreated() {
    m_trend->Initialize(
        {.Get =
             [](DeckTrendActions::FilterType filterType) {
                 return Core::Library<CoreManager::BossBattle::BossBattleManager>()->GetBossBattleTrendData(
                     filterType);
             },
         .AddUnloadList = QuestContext::AddUnloadList,
         .OpenCharacterDetail = [](int32_t id) { QuestContext::View().OpenCharacterDetail(id); }});
}

void QuestBossTrendView::Open() {
    QuestContext::View().SpecialList().Host().SetActive(false);
    Host().SetActive(true);
    QuestContext::View().SetHeaderInfo(MessageConstants::PvpTrendTitle, [this] { Close(); });
    m_trend->Open();
}

void QuestBossTrendView::Close() {
    Host().SetActive(false);
    QuestContext::View().SpecialList().ReturnToDailyQuest();
}

} // namespace Gui::Quest
