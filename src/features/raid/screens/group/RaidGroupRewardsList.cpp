#include "features/raid/screens/group/RaidGroupRewardsList.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/raid/screens/group/RaidGroupContext.h"

namespace Gui::RaidGroup {

COMPONENT_TYPE(RaidGroupRewardListItem, RewardListItemHandler, FIELD("rank", _rankImage),
               FIELD("count", _defeatCount));
COMPONENT_TYPE(RaidGroupRewardsList, PopupWindowBase, FIELD("list", m_list));
COMPONENT_TYPE(RaidGroupResultPopup, PopupWindowBase, FIELD("rank", m_rankImage), FIELD("team", _teamName),
               FIELD("items", _itemHandler));

namespace {

void OpenItemDetail(const CommonItemModel& reward) {
    RaidGroupContext::RaiseEvent(RaidGroupEvents::OpenItemDetail, reward);
}

std::string BadgeOf(const RaidTop::RaidRewardsViewModel& reward) {
    return Engine::Format(AssetBundleNameConst::AssetName_PvpRankType, reward.RankType);
}

} // namespace

void RaidGroupRewardListItem::SetItem(const RaidTop::RaidRewardsViewModel& model) {
    SetIcons(model.Rewards, &OpenItemDetail);
    _defeatCount->SetText(Engine::Format("討伐数\n{0} 〜 ", model.StartRank));
    m_rank.Show(BadgeOf(model), RaidGroupContext::AddUnloadList, IntoImage(_rankImage));
}

void RaidGroupRewardsList::SetList(const std::vector<RaidTop::RaidRewardsViewModel>& models) {
    _models = models;
    m_list->Show<RaidGroupRewardListItem>(models.size(),
                                          [this](auto& cell, size_t row) { cell.SetItem(_models[row]); });
}

void RaidGroupResultPopup::Setup(const RaidTop::RaidRewardsViewModel& reward, const std::string& teamTitle) {
    _itemHandler->SetIcons(reward.Rewards, &OpenItemDetail);
    _teamName->SetText(teamTitle);
    m_rank.Show(BadgeOf(reward), RaidGroupContext::AddUnloadList, IntoImage(m_rankImage));
}

} // namespace Gui::RaidGroup
