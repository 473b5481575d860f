#include "features/playerBattle/widgets/RankingListView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(RankingListItem, ScrollItemHandler, FIELD("rank", m_rank), FIELD("name", m_nameText),
               FIELD("level", m_levelText), FIELD("points", m_pointText), FIELD("detail", m_detailText),
               FIELD("next", m_nextPointText), FIELD("icon", m_icon), FIELD("rankIcon", m_rankIcon),
               FIELD("other", m_enemyFrame), FIELD("me", m_myFrame), FIELD("party", m_iconList),
               FIELD("deck", m_openInfoButton));
COMPONENT_TYPE(RankingListView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("empty", m_empty));

using Engine::Format;

namespace {

bool IsPlayer(const RankingRow& row) {
    return row.UserCd == CoreManager::User::Player().UserInfo->UserCd;
}

void SetOrHide(const Engine::Ref<Engine::Label>& label, const std::string& text) {
    label->Host().SetActive(!text.empty());
    label->SetText(text);
}

} // namespace

void RankingListItem::SetItemData(const RankingRow& row, const RankingActions& actions) {
    const int32_t leader = Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterAssetName(
        row.LeaderCharacterId);
    m_face.Show(Format(AssetBundleNameConst::AssetName_CharacterItemIcon, leader), actions.AddUnloadList,
                IntoImage(m_icon));
    m_rank->SetRank(row.Rank);
    m_nameText->SetText(row.UserName);
    m_levelText->SetText(Format(row.LevelFormat, row.Level));
    m_pointText->SetText(row.Points);
    SetOrHide(m_detailText, row.Detail);

    m_rankIcon->Host().SetActive(row.RankType > 0);
    if (row.RankType > 0)
        m_rankPicture.Show(Format(AssetBundleNameConst::AssetName_PvpRankType, row.RankType),
                           actions.AddUnloadList, IntoImage(m_rankIcon));

    const bool isMe = IsPlayer(row);
    m_enemyFrame->SetActive(!isMe);
    m_myFrame->SetActive(isMe);
    SetOrHide(m_nextPointText, isMe ? row.NextPoints : "");
    if (!isMe) SetParty(row, actions); // only m_enemyFrame has places for it
}

void RankingListItem::SetParty(const RankingRow& row, const RankingActions& actions) {
    for (size_t i = 0; i < m_iconList.size(); ++i) {
        if (i < row.Party.size() && row.Party[i])
            m_iconList[i]->SetCharacterInfo(row.Party[i], actions.AddUnloadList);
        else
            m_iconList[i]->SetBlankFrame();
    }
    m_openInfoButton->SetInteractable(static_cast<bool>(actions.OpenDeck));
    Listen(m_openInfoButton, [open = actions.OpenDeck, row] { open(row); });
}

void RankingListView::Show(std::vector<RankingRow> rows, bool scrollsToPlayer) {
    m_rows = std::move(rows);
    m_empty->SetActive(m_rows.empty());
    m_list->GoTo(0);
    m_list->Show<RankingListItem>(
        m_rows.size(), [this](auto& cell, size_t row) { cell.SetItemData(m_rows[row], m_actions); });
    if (!scrollsToPlayer) return;
    const auto player = std::ranges::find_if(m_rows, IsPlayer);
    if (player == m_rows.end()) return;
    const auto place = static_cast<int32_t>(player - m_rows.begin());
    m_list->GlideTo(place - 1); // keeps the next better player in view, too
}

} // namespace Gui
