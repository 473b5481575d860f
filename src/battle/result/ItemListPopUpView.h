#pragma once

#include "battle/records/BattleResultModel.h"
#include "battle/result/ResultPopup.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Battle {

// Something that was won, in its box.
class ItemResModel : public Core::BaseBehaviour {
    COMPONENT(ItemResModel)
public:
    void SetReward(const CoreManager::Battle::BattleDropRewardModel& reward);
    Engine::Tween Open(float wait = 1); // shows what it is; one looks forward to that

private:
    Engine::Ref<Engine::SceneObject> m_boxList, m_reward;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_count;
    Core::DropType m_dropType{};
};

// All boxes that the enemies have left. They open together.
class ItemListPopUpView : public ResultPopup {
    COMPONENT(ItemListPopUpView)
public:
    using BattleResultModel = CoreManager::Battle::BattleResultModel;

    void OnViewShow(const BattleResultModel& result, const std::string& titleName);
    void ShowOverLimitMessage(const BattleResultModel& result); // the coins did not all fit
    void SetQuestBoost(int32_t boostType);                      // 0 for none
    bool IsTweenAnimation() const { return m_opening.IsPlaying(); }

protected:
    // How much of the list lies out of sight. Where nothing does, a tap on it leads on like any other.
    float MeasureList();

    Engine::Ref<Engine::SceneObject> m_few, m_lines, m_itemList; // as large as fits, or a list of them
    Engine::Ref<Engine::SceneObject> m_overLimitMessage;
    Engine::Ref<ItemResModel> m_template;

private:
    Engine::Ref<Engine::SceneObject> m_winBadge;
    Engine::Ref<Engine::Image> m_questBoostIconImage;
    AssetPlace<Engine::Picture> m_questBoost{*this};
    Engine::Tween m_opening;
};

// A star, and what it has brought if it is new.
class ItemClearModel : public Core::BaseBehaviour {
    COMPONENT(ItemClearModel)
public:
    void Show(bool isEarned, const Engine::Ptr<CoreManager::Battle::BattleClearRewardModel>& reward);
    void Open();

private:
    Engine::Ref<Engine::SceneObject> m_boxList, m_reward, m_finish;
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_count;
    Engine::Ptr<CoreManager::Battle::BattleClearRewardModel> m_held;
    bool m_isEarned = false;
};

// What a quest gives once for each of its three stars.
class FristClearItemPopUpView : public ResultPopup {
    COMPONENT(FristClearItemPopUpView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    std::vector<Engine::Ref<ItemClearModel>> m_itemList;
    Engine::Ref<Engine::Label> m_stoneCount; // of all together, where they are one thing
};

} // namespace Gui::Battle
