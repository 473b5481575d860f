#include "battle/result/LevelPanel.h"

#include "battle/records/BattleResultModel.h"
#include "battle/result/ResultReveal.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "network/player/UserInfoModel.h"

namespace Gui::Battle {

COMPONENT_TYPE(LevelPanel, Core::BaseBehaviour, FIELD("level", m_level), FIELD("gainedExp", m_gainedExp),
               FIELD("missingExp", m_missingExp), FIELD("gauge", m_gauge), FIELD("coinRows", m_coinRows),
               FIELD("gainedCoins", m_gainedCoins), FIELD("coins", m_coins), FIELD("overLimit", m_overLimit));

void LevelPanel::Show(const CoreManager::User::UserInfoModel& user,
                      const CoreManager::Battle::BattleResultModel& result) {
    m_level->SetText(std::to_string(user.Level));
    m_gainedExp->SetText(Engine::Format("+{0:#,0}", result.AddUserExp));
    m_missingExp->SetText(
        Engine::Format("{0:#,0}", std::max(user.NextLevelExp() + user.TotalExp() - user.Exp, 0)));
    m_gauge->SetFill(BattleUserAnimation::Level::Of(user).Amount);
    m_gainedCoins->SetText(Engine::Format("+{0:#,0}", result.AddGold));
    m_coins->SetText(Engine::Format("{0:#,0}", user.Gold));
    m_overLimit->SetActive(result.IsOverLimitGetGoldResource > 0);
}

void LevelPanel::ShowCoins(bool isShown) {
    m_coinRows->SetActive(isShown);
}

} // namespace Gui::Battle
