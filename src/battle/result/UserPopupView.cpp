#include "battle/result/UserPopupView.h"

#include "battle/records/BattleResultModel.h"
#include "battle/result/LevelPanel.h"
#include "battle/result/ResultReveal.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/draw/Image.h"
#include "features/character/widgets/StandingCharacter.h"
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
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    const BattleUserAnimation::Level before{battle.BeforeLevel(), battle.BeforeAmount()};
    m_level->Gauge()->SetFill(before.Amount);
    for (size_t i = 0; i < m_stars.size(); ++i)
        m_stars[i]->SetActive(std::cmp_less(i, result.GetClearRank()));
    Open(titleName,
         [this, before] { StartRoutine(BattleUserAnimation::PlayerUserExpUp(m_level->Gauge(), before)); });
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
