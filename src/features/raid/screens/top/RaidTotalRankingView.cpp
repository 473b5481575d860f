#include "features/raid/screens/top/RaidTotalRankingView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidTotalRankingItem, ScrollItemHandler, FIELD("rank", rankSelector), FIELD("name", userName),
               FIELD("points", totalPoint), FIELD("level", userLevel), FIELD("icon", leaderCharacterIcon),
               FIELD("party", deckIcons), FIELD("deck", infoButton), FIELD("other", deckParent),
               FIELD("me", m_mine));
COMPONENT_TYPE(RaidTotalRankingView, PopupWindowBase, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll),
               FIELD("empty", aggregateText));

void RaidTotalRankingItem::OnCreated() {
    Listen(infoButton, [this] { OnClickInfoButton(); });
}

void RaidTotalRankingItem::SetInfo(int32_t rank, const Engine::Ptr<RaidTotalRankingViewModel>& player) {
    model = player;
    rankSelector->SetRank(rank);
    totalPoint->SetText(model->TotalDamagePt);
    userName->SetText(model->UserName);
    userLevel->SetText(Engine::Format("Lv{0}", model->Level));
    const auto [bundle, asset] =
        AssetBundleUtils::NamesOf(Core::ItemType::Character, model->LeaderCharacterId);
    m_face.ShowFrom(bundle, asset, RaidTopContext::AddUnloadList, Onto(leaderCharacterIcon));
    deckParent->SetActive(!model->IsMine);
    m_mine->SetActive(model->IsMine);
    for (size_t i = 0; i < deckIcons.size(); ++i) {
        if (i < model->Characters.size() && model->Characters[i]->MainMaster)
            deckIcons[i]->SetCharacterInfo(model->Characters[i]->MainMaster, RaidTopContext::AddUnloadList);
        else
            deckIcons[i]->SetBlankFrame();
    }
}

void RaidTotalRankingItem::OnClickInfoButton() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    RaidTopContext::RaiseEvent(RaidTopEvents::GetUserProfile, model->UserCd);
}

void RaidTotalRankingView::Open(const Models& rankings) {
    models = rankings;
    aggregateText->SetActive(models.empty());
    m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(models.size()));
    ResetScroll();
    Initialize();
    PopupWindowBase::Open();
}

void RaidTotalRankingView::OnUpdateItem(int32_t index, RaidTotalRankingItem& item) {
    if (index >= 0 && index < std::ssize(models)) item.SetInfo(index + 1, models[static_cast<size_t>(index)]);
}

} // namespace Gui::RaidTop
