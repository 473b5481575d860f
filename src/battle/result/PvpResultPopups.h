#pragma once

#include "battle/result/ResultPopup.h"
#include "engine/draw/Picture.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"
#include "ui/AssetSlot.h"

namespace CoreManager::PlayerBattle {
struct PlayerBattleEndModel;
struct PlayerBattleUserModel;
} // namespace CoreManager::PlayerBattle
namespace Engine {
class Image;
}

namespace Gui {
class PvpBaseDeckView;
class PvpCharacterDetailView;
} // namespace Gui

namespace Gui::Battle {

using CoreManager::PlayerBattle::PlayerBattleEndModel;
using CoreManager::PlayerBattle::PlayerBattleRuleType;
using CoreManager::PlayerBattle::PlayerBattleUserModel;

// Victory or defeat and, after a victory, the stage reached.
class PVPTitlePopupView : public ResultPopup {
    COMPONENT(PVPTitlePopupView)
public:
    void OnViewShow(const PlayerBattleEndModel& result);

private:
    Engine::Ref<Engine::SceneObject> m_winTop, m_winStep, m_loseStep;
    Engine::Ref<Engine::Label> m_step;
};

// The points earned in a battle and, in ranked battles, the resulting rank.
class PVPPointPopupView : public ResultPopup {
    COMPONENT(PVPPointPopupView)
public:
    void OnViewShow(const PlayerBattleEndModel& result, int32_t areaId, PlayerBattleRuleType type);

private:
    void SetRankUpdate(int32_t before, int32_t after);

    Engine::Ref<Engine::Label> m_basePoint, m_bonusPoint, m_boostPoint, m_getTotalPoint;
    Engine::Ref<Engine::SceneObject> m_boostPointBase, m_achieveRankRewardReceive, m_rankRow, m_rankArrow;
    Engine::Ref<Engine::Label> m_rankUpdate;
    Engine::Ref<Engine::Image> m_rankBefore, m_rankAfter;
    AssetSlot<Engine::Picture> m_before{*this}, m_after{*this};
};

// The opponent's name and deck.
class BattleResultEnemyDeckView : public ResultPopup {
    COMPONENT(BattleResultEnemyDeckView)
public:
    void OnViewShow(const Engine::Ptr<PlayerBattleUserModel>& opponent);

private:
    Engine::Ref<Engine::Label> m_userName;
    Engine::Ref<PvpBaseDeckView> m_deck;
    Engine::Ref<PvpCharacterDetailView> m_characterDetailView;
};

// The damage done to an event boss, and the points earned for it.
class BossBattlePointPopupView : public ResultPopup {
    COMPONENT(BossBattlePointPopupView)
public:
    void OnViewShow(const std::string& title, const std::string& givenDamage, int32_t addPoint,
                    int32_t totalPoint);

private:
    Engine::Ref<Engine::Label> m_givenDamagePoint, m_basePoint, m_allPoint;
};

} // namespace Gui::Battle
