#pragma once

#include "framework/BaseBehaviour.h"

namespace CoreManager::Battle {
struct BattleResultModel;
}
namespace CoreManager::BossBattle {
struct BossBattleResultModel;
}
namespace CoreManager::BattleContents {
struct DungeonBattleResultModel;
}

namespace Gui::Battle {

class BattleResultEnemyDeckView;
class BattleResultRoot;
class BossBattlePointPopupView;
class CharaOneLevelPopUpView;
class DungeonCharacterPopupView;
class FriendApplyPopUpView;
class FristClearItemPopUpView;
class ItemListPopUpView;
class LosePopupView;
class PVPPointPopupView;
class PVPTitlePopupView;
class UserPopupView;

// Shows the result of one kind of battle, window by window. The last one leaves the scene.
class BattleResultViewBase : public Core::BaseBehaviour {
    COMPONENT(BattleResultViewBase)
public:
    virtual void OnViewShow(BattleResultRoot& root) = 0;
};

// Quests and event bosses.
class BattleResultView : public BattleResultViewBase {
    COMPONENT(BattleResultView)
public:
    void OnViewShow(BattleResultRoot& root) override;

private:
    void OnFacilityButton();
    void OnFristClearItemButton();
    void OnItemListButton();
    void OnCharaExpButton();
    void OnLoseButton();
    void ShowDropsOr(void (BattleResultView::*next)()); // goes on with `next` if there are none
    void ShowCharacters();
    void LeaveAfterPoints(); // event bosses only
    void OnClickBattleEnd();

    bool IsBossBattle() const;
    int32_t QuestBoostOfDeck() const;

    Engine::Ref<UserPopupView> m_userView;
    Engine::Ref<LosePopupView> m_loseView;
    Engine::Ref<FristClearItemPopUpView> m_firstClearItemView;
    Engine::Ref<ItemListPopUpView> m_itemListView;
    Engine::Ref<CharaOneLevelPopUpView> m_characterView;
    Engine::Ref<FriendApplyPopUpView> m_friendView;
    Engine::Ref<BossBattlePointPopupView> m_bossPointView;
    Engine::Ref<BattleResultRoot> m_root;
    Engine::Ptr<CoreManager::Battle::BattleResultModel> m_resultModel;
    Engine::Ptr<CoreManager::BossBattle::BossBattleResultModel> m_bossResultModel;
    std::string m_titleName;
};

// Battles between players. After a practice battle, only the opponent's deck is shown.
class PvpBattleResultView : public BattleResultViewBase {
    COMPONENT(PvpBattleResultView)
public:
    void OnViewShow(BattleResultRoot& root) override;

private:
    void OnPVPTitleButton();
    void ShowOpponent();

    Engine::Ref<PVPTitlePopupView> m_titleView;
    Engine::Ref<PVPPointPopupView> m_pointView;
    Engine::Ref<BattleResultEnemyDeckView> m_deckView;
};

// The labyrinth.
class DungeonBattleResultView : public BattleResultViewBase {
    COMPONENT(DungeonBattleResultView)
public:
    void OnViewShow(BattleResultRoot& root) override;
    void ShowDefeat(); // has no caller yet: after a defeat, too, only drops and characters are shown

private:
    void ShowCharacters();

    Engine::Ref<ItemListPopUpView> m_itemListView;
    Engine::Ref<DungeonCharacterPopupView> m_characterView;
    Engine::Ref<LosePopupView> m_loseView;
    Engine::Ptr<CoreManager::BattleContents::DungeonBattleResultModel> m_resultModel;
};

} // namespace Gui::Battle
