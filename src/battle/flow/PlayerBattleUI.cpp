#include "battle/flow/PlayerBattleUI.h"

#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/records/BattleDataModel.h"
#include "battle/session/PlayManageSingleton.h"
#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/widgets/Toggle.h"
#include "ui/ImageNumber.h"

namespace Gui::Battle {

COMPONENT_TYPE(PlayerBattleGaugeView, Engine::Component, FIELD("gaugeFill", gaugeFill),
               FIELD("leaderIcon", leaderIcon), OPTIONAL_FIELD("rankIcon", rankIcon), FIELD("wins", m_wins),
               FIELD("winToggles", winToggles));
COMPONENT_TYPE(PlayerBattleUI, Engine::Component, FIELD("playerGauge", playerGauge),
               FIELD("enemyGauge", enemyGauge), FIELD("logo", logo), FIELD("practice", m_practice),
               FIELD("timer", timer));
COMPONENT_TYPE(PlayerBattleUIController, BattleUIController);

namespace {

AssetBundleUtils::PictureReceiver ShowOn(Engine::Ref<Engine::Image> image) {
    return [image](const Engine::Ptr<Engine::Picture>& picture) {
        if (!image || !picture) return;
        image->SetSprite(picture);
        image->Host().SetActive(true);
    };
}

} // namespace

void PlayerBattleGaugeView::SetGauge(float rate) {
    gaugeFill->SetFill(rate);
}

void PlayerBattleGaugeView::SetLeader(int32_t characterId) {
    AssetBundleUtils::LoadCharacterHomeIcon(characterId, ShowOn(leaderIcon));
}

void PlayerBattleGaugeView::SetRankIcon(int32_t rankType) {
    if (rankType > 0 && rankIcon) AssetBundleUtils::LoadPlayerRankBattleRankIcon(rankType, ShowOn(rankIcon));
}

void PlayerBattleGaugeView::ShowRounds() {
    m_wins->SetActive(true);
}

void PlayerBattleGaugeView::AddWin() {
    if (winCount < winToggles.size()) winToggles[winCount++]->SetOn(true);
}

void PlayerBattleUI::Initialize(int32_t playerLeaderId, int32_t enemyLeaderId, int32_t playerRankType,
                                int32_t enemyRankType) {
    if (PlayManageSingleton::Instance().IsMockBattle())
        m_practice->SetActive(true);
    else
        AssetBundleUtils::LoadAsset<Engine::Picture>(AssetBundleNameConst::AssetName_PvpLogo, ShowOn(logo));
    playerGauge->SetLeader(playerLeaderId);
    enemyGauge->SetLeader(enemyLeaderId);
    playerGauge->SetRankIcon(playerRankType);
    enemyGauge->SetRankIcon(enemyRankType);
    if (!PlayManageSingleton::Instance().IsRoundBattle()) return;
    playerGauge->ShowRounds();
    enemyGauge->ShowRounds();
}

void PlayerBattleUI::SetTime(int32_t seconds) {
    timer->SetNumber(seconds);
}

void PlayerBattleUIController::InitPVPUi() {
    BattleUIController::InitPVPUi();
    const BattleDataModel& battle = *PlayView->BattleDataModelInfo;
    if (playerBattleUI)
        playerBattleUI->Initialize(battle.LeaderCharacterId, battle.EnemyLeaderCharacterId,
                                   battle.PlayerRankType, battle.EnemyRankType);
}

void PlayerBattleUIController::UpdateTimeUi() {
    if (playerBattleUI) playerBattleUI->SetTime(PlayView->Clock->BattleTotalTime());
}

} // namespace Gui::Battle
