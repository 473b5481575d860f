#include "battle/flow/PlayerBattleUI.h"

#include "battle/records/BattleDataModel.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Toggle.h"

namespace Gui::Battle {

COMPONENT_TYPE(PlayerBattleGaugeView, Engine::Component, FIELD("gaugeFill", gaugeFill),
               FIELD("leaderIcon", leaderIcon), OPTIONAL_FIELD("rankIcon", rankIcon),
               FIELD("winToggles", winToggles));
COMPONENT_TYPE(PlayerBattleUI, Engine::Component, FIELD("playerGauge", playerGauge),
               FIELD("enemyGauge", enemyGauge), FIELD("logo", logo), FIELD("timer", timer));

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

void PlayerBattleGaugeView::AddWin() {
    if (winCount < winToggles.size()) winToggles[winCount++]->SetOn(true);
}

void PlayerBattleUI::Initialize(const BattleDataModel& battle) {
    AssetBundleUtils::LoadAsset<Engine::Picture>("pvp_logo", ShowOn(logo));
    playerGauge->SetLeader(battle.LeaderCharacterId);
    enemyGauge->SetLeader(battle.EnemyLeaderCharacterId);
    playerGauge->SetRankIcon(battle.PlayerRankType);
    enemyGauge->SetRankIcon(battle.EnemyRankType);
}

void PlayerBattleUI::UpdateGauges(float playerRate, float enemyRate) {
    playerGauge->SetGauge(playerRate);
    enemyGauge->SetGauge(enemyRate);
}

void PlayerBattleUI::SetTime(int32_t seconds) {
    timer->SetText(std::to_string(seconds));
}

} // namespace Gui::Battle
