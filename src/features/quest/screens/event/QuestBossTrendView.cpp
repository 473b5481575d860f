#include "features/quest/screens/event/QuestBossTrendView.h"

#include "battle/session/BossBattleManager.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "framework/LibraryManager.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/messages/PvpMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBossTrendItemHandler, Core::BaseBehaviour, FIELD("rank", m_rank),
               FIELD("nickname", m_positionText), FIELD("name", m_nameText), FIELD("rate", m_useRateText),
               FIELD("icon", m_icon));
COMPONENT_TYPE(QuestBossTrendView, Core::BaseBehaviour, FIELD("tabs", m_tabController),
               FIELD("rows", m_trendItemList), FIELD("empty", m_empty));

using CoreManager::BossBattle::PlayerBattleSummaryFilterType;

void QuestBossTrendItemHandler::SetItemData(
    const CoreManager::BossBattle::BossBattleSummaryCharacterModel& model, int32_t rank) {
    const auto row =
        Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMasterModel(model.CharacterId);
    const bool isShown = row && model.Rate >= 0.1f;
    Host().SetActive(isShown);
    if (!isShown) return;
    m_icon->SetCharacterInfo(row, QuestContext::AddUnloadList,
                             [id = row->CharacterId] { QuestContext::View().OpenCharacterDetail(id); });
    m_positionText->SetText(row->Nickname);
    m_nameText->SetText(row->CharacterName);
    m_useRateText->SetText(Engine::Format("{0:0.0}%", model.Rate));
    m_rank->SetRank(rank);
}

void QuestBossTrendView::OnCreated() {
    for (size_t tab = 0; tab < m_tabController->TabButtons().size(); ++tab)
        Listen(m_tabController->TabButtons()[tab], [this, tab] { Show(tab); });
}

void QuestBossTrendView::Open() {
    QuestContext::View().SpecialList().Host().SetActive(false);
    Host().SetActive(true);
    QuestContext::View().SetHeaderInfo(MessageConstants::PvpTrendTitle, [this] { Close(); });
    Show(0);
}

void QuestBossTrendView::Show(size_t tab) {
    constexpr std::array filters{PlayerBattleSummaryFilterType::NONE, PlayerBattleSummaryFilterType::FRONT,
                                 PlayerBattleSummaryFilterType::MIDDLE, PlayerBattleSummaryFilterType::BACK};
    m_tabController->OnClickTabButton(m_tabController->TabButtons().at(tab)->Host().Name());
    const auto characters =
        Core::Library<CoreManager::BossBattle::BossBattleManager>()->GetBossBattleTrendData(filters.at(tab));
    for (size_t i = 0; i < m_trendItemList.size(); ++i) {
        if (i < characters.size())
            m_trendItemList[i]->SetItemData(*characters[i], static_cast<int32_t>(i) + 1);
        else
            m_trendItemList[i]->SetEmptyData();
    }
    m_empty->SetActive(characters.empty());
}

void QuestBossTrendView::Close() {
    Host().SetActive(false);
    QuestContext::View().SpecialList().ReturnToDailyQuest();
}

} // namespace Gui::Quest
