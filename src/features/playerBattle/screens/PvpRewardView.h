#pragma once

#include "features/playerBattle/records/PlayerBattleRankRewardModel.h"
#include "ui/AssetSlot.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine
namespace Gui {
class ItemIcon;
class PvpRankSelector;
class UITabButtonController;
} // namespace Gui

namespace Gui::Pvp {

// The rewards for a range of places or for a rank.
class PvpRewardListItemHandler : public ScrollItemHandler {
    COMPONENT(PvpRewardListItemHandler)
public:
    using RewardModel = CoreManager::PlayerBattle::PlayerBattleRankRewardModel;
    using AchieveRewardModel = CoreManager::PlayerBattle::PlayerRankBattleAchieveRewardModel;

    void SetRewardItemData(const RewardModel& reward);           // for the final places
    void SetRankResultRewardItemData(const RewardModel& reward); // for the final rank
    void SetRankAchieveRewardItemData(const AchieveRewardModel& reward);

private:
    void SetRank(int32_t rankType, const std::string& points);
    void SetRewardIcons(const CoreManager::PlayerBattle::RewardSlots& items);

    Engine::Ref<PvpRankSelector> m_rank;
    Engine::Ref<Engine::Label> m_points;
    Engine::Ref<Engine::Image> m_rankIcon;
    std::vector<Engine::Ref<ItemIcon>> m_iconList;
    AssetSlot<Engine::Picture> m_rankPicture{*this};
};

// All rewards of the contest. In a ranked contest they are on two tabs: for the final rank, and for reaching
// a rank for the first time.
class PvpRewardView : public Core::BaseBehaviour {
    COMPONENT(PvpRewardView)
public:
    void OnCreated() override;
    void Open();
    void Close();

private:
    void ShowRow(PvpRewardListItemHandler& cell, size_t row);
    void UpdateScrollList(bool isAchievement);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::Label> m_note;
    Engine::Ref<UITabButtonController> m_rankRewardListTabController; // only in ranked contests
    bool m_isAchievement = false;
};

} // namespace Gui::Pvp
