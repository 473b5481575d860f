#pragma once

#include "engine/Event.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/battlePass/screens/BattlePassCommand.h"
#include "framework/GameBaseView.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine
namespace Gui {
class CommonHeaderCanvasView;
class CommonItemDetailPopup;
class StandingCharacter;
class UITabButtonController;
} // namespace Gui

namespace Gui::BattlePass {

class BattlePassGauge;
class BattlePassMissionListView;
class BattlePassRewardListView;
class BattlePassRewardReceivePopup;
class BattlePassUpgradePopup;

// Shows the pass: the rewards of its ranks, its tasks, and the offer to buy the golden track.
class BattlePassView : public Core::GameBaseView {
    COMPONENT(BattlePassView)
public:
    void Initialize();
    void ReturnFromOtherScene();

private:
    using UserPass = Engine::Ptr<CoreManager::BattlePass::UserBattlePassModel>;

    void GetBattlePassData();
    void ShowPage(bool isShown); // all but the header
    void ShowMessageAndGoHome(const char* message);
    void UpdateView(const BattlePassViewModel& model);
    void UpdateBySecond();
    void ShowCharacter(Callback shown);
    void ShowList(bool isMissions);

    void OnClickUpgrade();
    void ConfirmUpgrade();
    void DoUpgrade();
    void GotoShop();

    void OpenItemDetailPopup(const CommonItemModel& item);
    void OpenCharacterInfoView(int32_t characterId);
    void OpenTips(Callback seen);
    void OpenFirstTipsView(Callback seen);
    void OpenRewardPopup();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    std::vector<Engine::Ref<Engine::SceneObject>> m_page;
    Engine::Ref<Engine::Button> _buyButton, _tipsButton, _characterDetailButton, _rewardsTab, _missionsTab;
    Engine::Ref<Engine::SceneObject> _buyButtonInfoText; // visible when it is already bought
    Engine::Ref<Engine::Label> _remainTimeText;
    Engine::Ref<BattlePassGauge> _gauge;
    Engine::Ref<UITabButtonController> _tabs;
    Engine::Ref<BattlePassRewardListView> _rewardList;
    Engine::Ref<BattlePassMissionListView> _missionList;
    Engine::Ref<Engine::Image> _characterImage;
    Engine::Ref<StandingCharacter> _characterSD;
    Engine::Ref<CommonItemDetailPopup> _itemDetailPopup;
    Engine::Ref<BattlePassUpgradePopup> _upgradePopup;
    Engine::Ref<BattlePassRewardReceivePopup> _rewardPopup;

    BattlePassViewModel _model;
    AssetSlot<Engine::Picture> m_character{*this};
    Engine::Subscription _timer;
    bool m_isInShop = false;
};

} // namespace Gui::BattlePass
