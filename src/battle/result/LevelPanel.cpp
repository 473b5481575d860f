#include "battle/result/LevelPanel.h"

#include "battle/records/BattleResultModel.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "player/LevelProgress.h"
#include "player/UserInfoModel.h"

namespace Gui::Battle {

COMPONENT_TYPE(LevelPanel, Core::BaseBehaviour, FIELD("level", m_level), FIELD("gainedExp", m_gainedExp),
               FIELD("missingExp", m_missingExp), FIELD("gauge", m_gauge), FIELD("coinRows", m_coinRows),
               FIELD("gainedCoins", m_gainedCoins), FIELD("coins", m_coins), FIELD("overLimit", m_overLimit));

void LevelPanel::Show(const CoreManager::User::UserInfoModel& user,
                      const CoreManager::Battle::BattleResultModel& result) {
    m_level->SetText(std::to_string(user.Level));
    const bool isLost = result.ResultStatus == Core::BattleResultStatus::LOSE;
    m_gainedExp->SetText(Engine::Format(isLost ? "{0}" : "+{0}", result.AddUserExp));
    const auto progress = CoreManager::User::LevelProgress::Of(user);
    m_missingExp->SetText(std::to_string(progress.Missing));
    m_gauge->SetFill(progress.Fraction);
    m_gainedCoins->SetText(Engine::Format("+{0}", result.AddGold));
    m_coins->SetText(std::to_string(user.Gold));
    m_overLimit->SetActive(result.IsOverLimitGetGoldResource > 0);
}

void LevelPanel::ShowCoins(bool isShown) {
    m_coinRows->SetActive(isShown);
}

} // namespace Gui::Battle
