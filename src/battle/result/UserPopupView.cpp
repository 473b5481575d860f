#include "battle/result/UserPopupView.h"

#include "battle/records/BattleResultModel.h"
#include "battle/result/LevelPanel.h"
#include "battle/result/ResultReveal.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/draw/Image.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/profile/widgets/CommonMotionPlayer.h"
#include "framework/EventSystemUtils.h"
#include "player/UserManager.h"

namespace Gui::Battle {

COMPONENT_TYPE(UserPopupView, ResultPopup, FIELD("level", m_level), FIELD("hero", m_hero),
               FIELD("starRoot", m_starRoot), FIELD("stars", m_stars), FIELD("winBadge", m_winBadge),
               FIELD("centerWinBadge", m_centerWinBadge));
COMPONENT_TYPE(LosePopupView, ResultPopup, FIELD("level", m_level), FIELD("hero", m_hero),
               FIELD("hint", m_hint));

using CoreManager::Battle::BattleResultModel;
using CoreManager::User::Player;

void UserPopupView::OnViewShow(const BattleResultModel& result, const std::string& titleName) {
    const bool isBoss = result.BattleType == Core::BattleTypeState::BossBattle;
    m_starRoot->SetActive(!isBoss);
    m_winBadge->SetActive(!isBoss);
    m_centerWinBadge->SetActive(isBoss);
    m_level->Show(*Player().UserInfo, result);
    m_hero->ShowLeader(/*addUnloadList=*/{});
    m_level->Gauge()->SetFill(PlayManageSingleton::Instance().BeforeAmount()); // FillUp() starts from there
    for (size_t i = 0; i < m_stars.size(); ++i)
        m_stars[i]->SetActive(std::cmp_less(i, result.GetClearRank()));
    Open(titleName, [this] { FillUp(); });
}

void UserPopupView::FillUp() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    // Blocks input until the new level has been celebrated.
    if (battle.BeforeLevel() < Player().UserInfo->Level) m_input = InputLock::Take();
    const auto celebrate = [this] {
        CommonMotionPlayer::OpenPlayerLevelUpMotion(IfAlive([this] { m_input.Release(); }));
    };
    StartRoutine(BattleUserAnimation::PlayExpUpAnimation(
        m_level->Gauge(), {battle.BeforeLevel(), battle.BeforeAmount()},
        BattleUserAnimation::Level::Of(*Player().UserInfo), celebrate));
}

void LosePopupView::OnViewShow(const BattleResultModel& result, const std::string& titleName) {
    m_level->Show(*Player().UserInfo, result);
    m_hero->ShowLeader(/*addUnloadList=*/{});
    const bool hasCoins = result.BattleType == Core::BattleTypeState::BossBattle &&
                          (result.AddGold > 0 || result.IsOverLimitGetGoldResource > 0);
    m_level->ShowCoins(hasCoins);
    m_hint->SetActive(!hasCoins);
    Open(titleName);
}

} // namespace Gui::Battle
