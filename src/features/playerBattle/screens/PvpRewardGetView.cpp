#include "features/playerBattle/screens/PvpRewardGetView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/ItemIcon.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpRewardView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "framework/EventSystemUtils.h"
#include "texts/PvpMessages.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpRewardGetView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("title", m_rankTitleLabel), FIELD("warning", m_warningLabel), FIELD("rank", m_rank),
               FIELD("rankIcon", m_rankIcon), FIELD("items", m_iconList), FIELD("confirm", m_confirmButton));
COMPONENT_TYPE(PvpRankBattleEntryRankConfirmView, PopupWindowBase, FIELD("before", m_beforeRankImage),
               FIELD("after", m_afterRankImage));

using namespace MessageConstants;

namespace {

std::string PictureOf(int32_t rankType) {
    return Engine::Format(AssetBundleNameConst::AssetName_PvpRankType, rankType);
}

} // namespace

void PvpRewardGetView::OnCreated() {
    Listen(m_confirmButton, [this] { Close(); });
}

void PvpRewardGetView::Open(const CoreManager::PlayerBattle::PlayerBattleLastRanking& ranking) {
    const bool isRanked = PvpContext::View().BattleData().IsRanked();
    m_rankTitleLabel->SetText(isRanked ? PvpRankingRewardRankLabel : PvpRankingRewardDefaultLabel);
    m_warningLabel->SetText(isRanked ? PvpRankingRewardWarningRankLabel
                                     : PvpRankingRewardWarningDefaultLabel);
    m_rank->Host().SetActive(!isRanked);
    m_rank->SetRank(ranking.Rank);
    m_rankIcon->Host().SetActive(isRanked);
    if (isRanked)
        m_rankPicture.Show(PictureOf(ranking.RankType), PvpContext::AddUnloadList, IntoImage(m_rankIcon));

    for (size_t i = 0; i < m_iconList.size(); ++i) {
        m_iconList[i]->Host().SetActive(i < ranking.Items.size());
        if (i >= ranking.Items.size()) continue;
        const auto& item = ranking.Items[i];
        const bool isCharacter = item.ItemKind == Core::ItemType::Character;
        const auto openDetail = [isCharacter, id = item.ItemId] {
            if (isCharacter) PvpContext::View().OpenCharacterDetail(id);
        };
        m_iconList[i]->SetItemImage(item.ItemKind, item.ItemId, item.ItemAmount, openDetail);
    }

    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void PvpRewardGetView::Close() {
    ClosePopupWindow(*m_window, [this] {
        Host().SetActive(false);
        // Wait a frame: the new page fades out the last frame, which mustn't show this window any more.
        CallLater(0, [input = InputLock::Take()] { PvpContext::View().Reward().Open(); });
    });
}

void PvpRankBattleEntryRankConfirmView::Initialize(int32_t beforeRankType, int32_t afterRankType) {
    m_before.Show(PictureOf(beforeRankType), PvpContext::AddUnloadList, IntoImage(m_beforeRankImage));
    m_after.Show(PictureOf(afterRankType), PvpContext::AddUnloadList, IntoImage(m_afterRankImage));
}

} // namespace Gui::Pvp
