#include "features/quest/screens/event/QuestBossRankingView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/deck/screens/SimpleDeckView.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestService.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "network/player/UserManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/messages/PvpMessages.h"
#include "ui/messages/QuestMessages.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(QuestBossRankingListItemHandler, ScrollItemHandler, FIELD("rank", m_rank),
               FIELD("points", m_pointText), FIELD("name", m_nameText), FIELD("level", m_levelText),
               FIELD("clears", m_winsText), FIELD("icon", m_icon), FIELD("other", m_enemyFrame),
               FIELD("me", m_myFrame), FIELD("party", m_iconList), FIELD("deck", m_openInfoButton));
COMPONENT_TYPE(QuestBossRankingView, Core::BaseBehaviour, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll),
               FIELD("tabs", m_tabController), FIELD("top", m_topRankingButton),
               FIELD("mine", m_myRankingButton), FIELD("empty", m_Message), FIELD("time", m_refreshTime),
               FIELD("deckView", m_deckView));

using Engine::Format;

void QuestBossRankingListItemHandler::SetItemData(const User& model, bool isMe, Callback openDeck) {
    const int32_t face = Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterAssetName(
        model->LeaderCharacterId);
    m_face.Show(Format(AssetBundleNameConst::AssetName_CharacterItemIcon, face), QuestContext::AddUnloadList,
                Onto(m_icon));
    m_nameText->SetText(model->UserName);
    m_levelText->SetText(Format("Lv {0}", model->Level));
    m_pointText->SetText(Format(MessageConstants::PvpBattlePointFormat, model->TotalPoint));
    m_winsText->SetText(Format(MessageConstants::BossBattleRankingWinCount, model->TotalClearCount));
    m_rank->SetRank(model->Ranking);
    m_enemyFrame->SetActive(!isMe);
    m_myFrame->SetActive(isMe);
    if (isMe) return;
    for (size_t i = 0; i < m_iconList.size(); ++i) {
        const auto& party = model->LastSortieCharacters;
        if (i < party.size() && party[i]->MainMaster)
            m_iconList[i]->SetCharacterInfo(party[i]->MainMaster, QuestContext::AddUnloadList);
        else
            m_iconList[i]->SetBlankFrame();
    }
    Listen(m_openInfoButton, std::move(openDeck));
}

void QuestBossRankingView::OnCreated() {
    Listen(m_topRankingButton, [this] { Choose(BossBattleRankingType::NONE); });
    Listen(m_myRankingButton, [this] {
        if (m_isMyRankEnable) return Choose(BossBattleRankingType::MYSELF);
        AlertPopupManager::Tell(MessageConstants::BossBattleGetMyRankingNG);
    });
}

void QuestBossRankingView::OpenRanking(int32_t areaId, bool isMyRankEnable) {
    m_areaId = areaId;
    m_isMyRankEnable = isMyRankEnable;
    Choose(BossBattleRankingType::NONE);
}

void QuestBossRankingView::Choose(BossBattleRankingType type) {
    const std::pair key(m_areaId, type);
    if (m_rankings.contains(key)) return Show(type);
    QuestService::GetRanking(m_areaId, type, [self = Engine::Ref(this), key](const Users& users) {
        if (!self) return;
        self->m_rankings[key] = {users, Core::ServerTimer::Instance()->GetServerTimeNow()};
        self->Show(key.second);
    });
}

void QuestBossRankingView::Show(BossBattleRankingType type) {
    const Ranking& ranking = m_rankings.at({m_areaId, type});
    m_shown = ranking.Models;
    QuestContext::View().SpecialList().Host().SetActive(false);
    Host().SetActive(true);
    QuestContext::View().SetHeaderInfo(MessageConstants::PvpRankingTitle, [this] { Close(); });
    m_tabController->OnClickTabButton(
        (type == BossBattleRankingType::NONE ? m_topRankingButton : m_myRankingButton)->Host().Name());
    m_Message->SetActive(m_shown.empty());
    m_refreshTime->SetText(ranking.Date.ToString(MessageConstants::PvpRefreshTime));
    const auto count = static_cast<int32_t>(m_shown.size());
    m_itemControllerLimited->SetMaxItemCount(count);
    Initialize();
    ResetScroll();
    if (type != BossBattleRankingType::MYSELF) return;
    const std::string& me = Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo->UserCd;
    const auto mine = std::ranges::find(m_shown, me, [](const auto& user) { return user->UserCd; });
    const auto above = static_cast<int32_t>(mine - m_shown.begin()) - 1;
    if (mine != m_shown.end() && above >= 1) AdjustScrollPosition(above, count);
}

void QuestBossRankingView::OnUpdateItem(int32_t index, QuestBossRankingListItemHandler& item) {
    if (index < 0 || index >= static_cast<int32_t>(m_shown.size())) return;
    const auto& user = m_shown[static_cast<size_t>(index)];
    item.SetItemData(
        user, user->UserCd == Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo->UserCd,
        [this, code = user->UserCd] { OpenDeck(code); });
}

void QuestBossRankingView::OpenDeck(const std::string& userCd) {
    using Profile = Engine::Ptr<CoreManager::BossBattle::BossBattleUserDetailModel>;
    QuestService::GetUserProfile(m_areaId, userCd, [self = Engine::Ref(this)](const Profile& profile) {
        if (!self || !self->Host().IsActive()) return;
        self->m_deckView->Open(*profile->Deck,
                               {.UserEquipments = profile->UserEquipments,
                                .Proficiencies = profile->UserProficiencies,
                                .EquipSkills = profile->UserEquipSkills},
                               QuestContext::AddUnloadList);
    });
}

void QuestBossRankingView::Close() {
    if (m_deckView->Host().IsActive()) return m_deckView->Close();
    Host().SetActive(false);
    QuestContext::View().SpecialList().ReturnToDailyQuest();
}

} // namespace Gui::Quest
