#pragma once

#include "features/item/widgets/RewardListItemHandler.h"
#include "features/raid/widgets/RaidRewardsViewModel.h"
#include "ui/AssetSlot.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::RaidGroup {

class RaidGroupRewardListItem : public RewardListItemHandler {
    COMPONENT(RaidGroupRewardListItem)
public:
    void SetItem(const RaidTop::RaidRewardsViewModel& model);

private:
    Engine::Ref<Engine::Image> _rankImage;
    Engine::Ref<Engine::Label> _defeatCount;
    AssetSlot<Engine::Picture> m_rank{*this};
};

// Lists the rewards for each grade of a team.
class RaidGroupRewardsList : public PopupWindowBase {
    COMPONENT(RaidGroupRewardsList)
public:
    void SetList(const std::vector<RaidTop::RaidRewardsViewModel>& models);

private:
    Engine::Ref<EndlessList> m_list;
    std::vector<RaidTop::RaidRewardsViewModel> _models;
};

// Shows the rewards that the player's team has won.
class RaidGroupResultPopup : public PopupWindowBase {
    COMPONENT(RaidGroupResultPopup)
public:
    void Setup(const RaidTop::RaidRewardsViewModel& reward, const std::string& teamTitle);

private:
    Engine::Ref<Engine::Image> m_rankImage;
    Engine::Ref<Engine::Label> _teamName;
    Engine::Ref<RewardListItemHandler> _itemHandler;
    AssetSlot<Engine::Picture> m_rank{*this};
};

} // namespace Gui::RaidGroup
