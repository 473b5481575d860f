#include "battle/flow/WaveController.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayController.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/rules/DamageUtils.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/CharacterLoadUtils.h"
#include "engine/Log.h"

namespace Gui::Battle {

WaveController::WaveController(BattlePlayView& view) : PlayView(view) {
    if (PlayManageSingleton::Instance().IsPvp()) {
        MaxWave = 1;
        return;
    }
    WavesDeck = view.BattleStageModel->WavesDeck;
    MaxWave = static_cast<int32_t>(WavesDeck.size());
}
WaveController::~WaveController() = default;

bool WaveController::IsBattleLose() const {
    return !PlayView.CharaList->IsAliveAllArmies();
}

bool WaveController::IsWon() const {
    return GetCurrentWave() == GetMaxWave() && !PlayView.CharaList->IsAliveWaveEnemies();
}

// Defeat is checked first: if both sides fall together, the player has lost.
void WaveController::CheckBattleStatus() {
    if (WaveLoadOver || CharacterBase::ArmySkilling) return;
    const bool hasBegun = BattlePlayBaseView::BattlePlayStatus != BattleState::None;
    if (hasBegun && IsBattleLose()) {
        Engine::Log::Debug("全滅により敗北");
        return Lose();
    }

    if (PlayView.CharaList->IsAliveWaveEnemies()) {
        const bool isTimeUp = PlayView.Clock->BattleUpdateTime();
        if (!isTimeUp) return;
        if (PlayManageSingleton::Instance().IsPvp()) {
            PlayView.ProcessTimeUp();
            WaveLoadOver = true;
            return;
        }
        Engine::Log::Debug("残り時間切れにより敗北");
        return Lose();
    }

    const bool isLastOneFalling = PlayView.CharaList->IsActiveWaveEnemies();
    if (!hasBegun || isLastOneFalling) return;
    WaveLoadOver = true;
    if (MCurrentWave == MaxWave) {
        Engine::Log::Debug("ステージ勝利");
        BattlePlayBaseView::BattlePlayStatus = BattleState::Win;
        BattleScreen::Current().StopAllAction();
        return PlayView.Win();
    }

    Engine::Log::Debug("Wave勝利");
    BattlePlayBaseView::BattlePlayStatus = BattleState::InWave;
    for (const CharacterRef& unit : PlayView.CharaList->GetMainAliveArmies())
        DamageUtils::SetWaveGaugeBarUp(*unit);
    StartNextWave();
}

void WaveController::Lose() {
    BattlePlayBaseView::BattlePlayStatus = BattleState::Lose;
    WaveLoadOver = true;
    PlayView.Lose();
}

void WaveController::StartNextWave() {
    BattleScreen::Current().SetSkillUI(/*canPause=*/false);
    PlayView.PlayManageView->BattleWaveEndCharaAction();
    const int32_t finished = MCurrentWave - 1; // as an index, which counts from 0
    PlayView.CharaList->DestroyWave(finished);
    PlayView.CharaList->AddWaveEnemys(*PlayView.BattleStageModel, finished + 1);
    PlayView.CharaList->BattleAssetBundelDownLoad([this] { PlayView.StartRoutine(LoadNextWaveEnemys()); });
}

Engine::Routine WaveController::LoadNextWaveEnemys() {
    constexpr float Pause = 1;
    co_await Engine::Seconds(Pause);
    ++MCurrentWave;
    // The places in the formation are assigned anew.
    CharacterLoadUtils::ResetCharacterLoadUtils();
    const int32_t wave = MCurrentWave - 1; // as an index, which counts from 0
    PlayView.CharaList->LoadEnemiesReuse(PlayView, *WavesDeck.at(static_cast<size_t>(wave)), wave);
    PlayView.PlayCtr->ChangeState(BattlePlayStateName::MoveNext);
}

void WaveController::InitFirstWaveAction() {
    BeginFight(/*waitTime=*/0.2f);
}

void WaveController::InitNoFirstWaveInAction() {
    BattleScreen::Current().SetSkillUI(/*canPause=*/true);
    BeginFight(/*waitTime=*/0.5f);
}

void WaveController::BeginFight(float waitTime) {
    WaveLoadOver = false;
    BattlePlayBaseView::BattlePlayStatus = BattleState::InBattle;
    PlayView.PlayManageView->BattleArmyModelSortChange();
    PlayView.PlayManageView->BattleEnemyModelSortChange();
    PlayView.StartRoutine(PlayView.PlayManageView->StartBattleAction(waitTime));
}

} // namespace Gui::Battle
