#include "battle/result/PvpResultPopups.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/deck/widgets/PvpBaseDeckView.h"
#include "features/deck/widgets/PvpCharacterDetailView.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "framework/LibraryManager.h"
#include "texts/PvpMessages.h"

#include <algorithm>
#include <iterator>

namespace Gui::Battle {

COMPONENT_TYPE(PVPTitlePopupView, ResultPopup, FIELD("win", m_winTop), FIELD("winStep", m_winStep),
               FIELD("step", m_step), FIELD("lose", m_loseStep));
COMPONENT_TYPE(PVPPointPopupView, ResultPopup, FIELD("base", m_basePoint), FIELD("bonus", m_bonusPoint),
               FIELD("boostRow", m_boostPointBase), FIELD("boost", m_boostPoint),
               FIELD("total", m_getTotalPoint), FIELD("rewardReceived", m_achieveRankRewardReceive),
               FIELD("rank", m_rankRow), FIELD("rankBefore", m_rankBefore), FIELD("rankArrow", m_rankArrow),
               FIELD("rankAfter", m_rankAfter), FIELD("rankUpdate", m_rankUpdate));
COMPONENT_TYPE(BattleResultEnemyDeckView, ResultPopup, FIELD("user", m_userName), FIELD("deck", m_deck),
               FIELD("memberDetail", m_characterDetailView));
COMPONENT_TYPE(BossBattlePointPopupView, ResultPopup, FIELD("damage", m_givenDamagePoint),
               FIELD("base", m_basePoint), FIELD("total", m_allPoint));

namespace {

void SetNumber(Engine::Label& label, int64_t number) {
    label.SetText(std::to_string(number));
}

std::string StageMessageOf(const PlayerBattleEndModel& result) {
    if (result.IsStageComplete) return "最終ステージ 制覇！";
    if (result.Stage <= result.BeforeStage) return {}; // no stage gained, e.g. because the contest had ended
    if (result.BeforeStage == result.MaxStage - 1) return "最終ステージへ！";
    if (result.BeforeStage < result.MaxStage) return Engine::Format("ステージ{0}へ進出！", result.Stage);
    return {};
}

} // namespace

void PVPTitlePopupView::OnViewShow(const PlayerBattleEndModel& result) {
    const bool isWon = result.BattleStatus == Core::BattleResultStatus::WIN;
    if (isWon)
        Engine::Log::Debug(Engine::Format("After {0} Befor {1} Max Stage: {2}", result.Stage,
                                          result.BeforeStage, result.MaxStage));
    const std::string step = isWon ? StageMessageOf(result) : std::string();
    m_winTop->SetActive(isWon);
    m_winStep->SetActive(!step.empty());
    m_step->SetText(step);
    m_loseStep->SetActive(!isWon);
    Open(/*title=*/{});
}

void PVPPointPopupView::OnViewShow(const PlayerBattleEndModel& result, int32_t areaId,
                                   PlayerBattleRuleType type) {
    const int64_t points = int64_t{result.GetPoint} + result.GetAddPoint + result.GetBoostAddPoint;
    const bool isRanked = type == PlayerBattleRuleType::RANK_BATTLE;
    SetNumber(*m_basePoint, result.GetPoint);
    SetNumber(*m_bonusPoint, result.GetAddPoint);
    SetNumber(*m_boostPoint, result.GetBoostAddPoint);
    m_boostPointBase->SetActive(result.GetBoostAddPoint > 0);
    SetNumber(*m_getTotalPoint, points);
    m_rankRow->SetActive(isRanked);
    m_achieveRankRewardReceive->SetActive(isRanked && result.AchieveRankRewardCount > 0);
    if (isRanked) {
        const auto arena = Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>();
        const auto pointsBefore = static_cast<int32_t>(std::max<int64_t>(result.TotalPoint - points, 0));
        SetRankUpdate(arena->GetRankBattleRankTypeBy(areaId, pointsBefore),
                      arena->GetRankBattleRankTypeBy(areaId, result.TotalPoint));
    }
    Open(/*title=*/{});
}

void PVPPointPopupView::SetRankUpdate(int32_t before, int32_t after) {
    const auto showRank = [](int32_t rank, AssetSlot<Engine::Picture>& slot,
                             const Engine::Ref<Engine::Image>& image) {
        slot.Show(Engine::Format(AssetBundleNameConst::AssetName_PvpRankType, rank), /*addUnloadList=*/{},
                  IntoImage(image));
    };
    const bool hasChanged = before != after;
    if (before < after)
        m_rankUpdate->SetText("RANKアップ！");
    else if (before > after)
        m_rankUpdate->SetText("RANKダウン");
    else
        m_rankUpdate->SetText("RANK維持");
    m_rankArrow->SetActive(hasChanged);
    m_rankBefore->Host().SetActive(hasChanged);
    if (hasChanged) showRank(before, m_before, m_rankBefore);
    showRank(after, m_after, m_rankAfter);
}

void BattleResultEnemyDeckView::OnViewShow(const Engine::Ptr<PlayerBattleUserModel>& opponent) {
    m_userName->SetText(opponent->UserName);
    if (const auto deck = CoreManager::PlayerBattle::PlayerBattleUserModelUtils::GetDeck(opponent))
        m_deck->SetDeckParams(*deck, MessageConstants::PvpEnemyDeck, /*addUnloadList=*/{});
    m_deck->SetOpenDetailCallback([this, opponent](const auto& character) {
        m_characterDetailView->Open({.UserCharacter = character,
                                     .UserEquipments = opponent->Equipments,
                                     .Proficiencies = opponent->Proficiencies,
                                     .EquipSkills = opponent->EquipSkills,
                                     .GotoEquipmentAction = {}},
                                    /*addUnloadList=*/{});
    });
    Open(/*title=*/{});
}

void BossBattlePointPopupView::OnViewShow(const std::string& title, const std::string& givenDamage,
                                          int32_t addPoint, int32_t totalPoint) {
    m_givenDamagePoint->SetText(givenDamage); // may be too large for an integer
    SetNumber(*m_basePoint, addPoint);
    SetNumber(*m_allPoint, totalPoint);
    Open(title);
}

} // namespace Gui::Battle
