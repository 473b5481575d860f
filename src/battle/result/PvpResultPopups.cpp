#include "battle/result/PvpResultPopups.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"

#include <iterator>

namespace Gui::Battle {

COMPONENT_TYPE(PVPTitlePopupView, ResultPopup, FIELD("win", m_winTop), FIELD("winStep", m_winStep),
               FIELD("step", m_step), FIELD("lose", m_loseStep));
COMPONENT_TYPE(PVPPointPopupView, ResultPopup, FIELD("base", m_basePoint), FIELD("bonus", m_bonusPoint),
               FIELD("boostRow", m_boostPointBase), FIELD("boost", m_boostPoint),
               FIELD("total", m_getTotalPoint), FIELD("rewardReceived", m_achieveRankRewardReceive));
COMPONENT_TYPE(BattleResultEnemyDeckView, ResultPopup, FIELD("user", m_userName), FIELD("power", m_power),
               FIELD("icons", m_icons));
COMPONENT_TYPE(BossBattlePointPopupView, ResultPopup, FIELD("damage", m_givenDamagePoint),
               FIELD("base", m_basePoint), FIELD("total", m_allPoint));

namespace {

void SetNumber(Engine::Label& label, int64_t number) {
    label.SetText(Engine::Format("{0:#,0}", number));
}

std::string StepOf(const PlayerBattleEndModel& result) {
    if (result.IsStageComplete) return "最終ステージ 制覇！";
    if (result.BeforeStage == result.MaxStage - 1) return "最終ステージへ！";
    if (result.BeforeStage < result.MaxStage) return Engine::Format("ステージ{0}へ進出！", result.Stage);
    return {};
}

} // namespace

void PVPTitlePopupView::OnViewShow(const PlayerBattleEndModel& result) {
    const bool isWon = result.BattleStatus == Core::BattleResultStatus::WIN;
    const std::string step = isWon ? StepOf(result) : std::string();
    m_winTop->SetActive(isWon);
    m_winStep->SetActive(!step.empty());
    m_step->SetText(step);
    m_loseStep->SetActive(!isWon);
    Open({});
}

void PVPPointPopupView::OnViewShow(const PlayerBattleEndModel& result, PlayerBattleRuleType type) {
    SetNumber(*m_basePoint, result.GetPoint);
    SetNumber(*m_bonusPoint, result.GetAddPoint);
    SetNumber(*m_boostPoint, result.GetBoostAddPoint);
    m_boostPointBase->SetActive(result.GetBoostAddPoint > 0);
    SetNumber(*m_getTotalPoint, result.GetPoint + result.GetAddPoint + result.GetBoostAddPoint);
    m_achieveRankRewardReceive->SetActive(type == PlayerBattleRuleType::RANK_BATTLE &&
                                          result.AchieveRankRewardCount > 0);
    Open({});
}

void BattleResultEnemyDeckView::OnViewShow(const PlayerBattleUserModel& opponent) {
    m_userName->SetText(opponent.UserName);
    int32_t power = 0;
    for (size_t i = 0; i < m_icons.size(); ++i) {
        m_icons[i]->Host().SetActive(i < opponent.Characters.size());
        if (i < opponent.Characters.size()) m_icons[i]->SetCharacterInfo(opponent.Characters[i]->MainMaster);
    }
    for (const auto& character : opponent.Characters) power += character->Total();
    SetNumber(*m_power, power);
    Open("今回の対戦相手デッキ");
}

void BossBattlePointPopupView::OnViewShow(const std::string& title, const std::string& givenDamage,
                                          int32_t addPoint, int32_t totalPoint) {
    std::string damage = givenDamage; // it may be too long for a number
    for (auto end = std::ssize(damage) - 3; end > 0; end -= 3) damage.insert(end, 1, ',');
    m_givenDamagePoint->SetText(damage);
    SetNumber(*m_basePoint, addPoint);
    SetNumber(*m_allPoint, totalPoint);
    Open(title);
}

} // namespace Gui::Battle
