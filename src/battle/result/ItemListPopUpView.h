#pragma once

#include "battle/records/BattleResultModel.h"
#include "battle/result/ResultPopup.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Battle {

// An item that was won, in its box.
class ItemResModel : public Core::BaseBehaviour {
    COMPONENT(ItemResModel)
public:
    void SetReward(const CoreManager::Battle::BattleDropRewardModel& reward);
    Engine::Tween Open(float wait = 1); // reveals the item; the wait builds suspense

private:
    Engine::Ref<Engine::SceneObject> m_boxList, m_reward;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_count;
    Core::DropType m_dropType{};
};

// All item boxes dropped by the enemies. They open together.
class ItemListPopUpView : public ResultPopup {
    COMPONENT(ItemListPopUpView)
public:
    using BattleResultModel = CoreManager::Battle::BattleResultModel;

    void OnViewShow(const BattleResultModel& result, const std::string& titleName);
    void ShowOverLimitMessage(const BattleResultModel& result); // if not all the coins fitted
    void SetQuestBoost(int32_t boostType);                      // 0 for none
    bool IsTweenAnimation() const { return m_opening.IsPlaying(); }

protected:
    // Returns how much of the list is out of view. If all of it is visible, a tap on it leads to the next
    // window, as a tap anywhere else does.
    float MeasureList();

    Engine::Ref<Engine::SceneObject> m_few, m_lines, m_itemList; // up to five in a large row, else a list
    Engine::Ref<Engine::SceneObject> m_overLimitMessage;
    Engine::Ref<ItemResModel> m_template;

private:
    Engine::Ref<Engine::SceneObject> m_winBadge;
    Engine::Ref<Engine::Image> m_questBoostIconImage;
    AssetSlot<Engine::Picture> m_questBoost{*this};
    Engine::Tween m_opening;
};

// One of a quest's stars, with its reward if it was earned in this battle.
class ItemClearModel : public Core::BaseBehaviour {
    COMPONENT(ItemClearModel)
public:
    void Show(bool isEarned, const Engine::Ptr<CoreManager::Battle::BattleClearRewardModel>& reward);
    void Open();

private:
    Engine::Ref<Engine::SceneObject> m_boxList, m_reward, m_finish;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_count;
    Engine::Ptr<CoreManager::Battle::BattleClearRewardModel> m_clearReward;
    bool m_isEarned = false;
};

// The one-time rewards for a quest's three stars.
class FristClearItemPopUpView : public ResultPopup {
    COMPONENT(FristClearItemPopUpView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    std::vector<Engine::Ref<ItemClearModel>> m_itemList;
    Engine::Ref<Engine::Label> m_stoneCount; // the total, if all rewards are the same item
};

} // namespace Gui::Battle
