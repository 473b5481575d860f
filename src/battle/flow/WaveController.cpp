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
        if (!PlayView.Clock->BattleUpdateTime()) return;
        if (PlayManageSingleton::Instance().IsPvp()) {
            PlayView.ProcessTimeUp();
            WaveLoadOver = true;
            return;
        }
        Engine::Log::Debug("残り時間切れにより敗北");
        return Lose();
    }
    if (!hasBegun || PlayView.CharaList->IsActiveWaveEnemies()) return; // the last one is still falling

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
    BattleScreen::Current().SetSkillUI(false);
    PlayView.PlayManageView->BattleWaveEndCharaAction();
    PlayView.CharaList->DestroyWave(MCurrentWave - 1);
    PlayView.CharaList->AddWaveEnemys(*PlayView.BattleStageModel, MCurrentWave);
    PlayView.CharaList->BattleAssetBundelDownLoad([this] { PlayView.StartRoutine(LoadNextWaveEnemys()); });
}

Engine::Routine WaveController::LoadNextWaveEnemys() {
    co_await Engine::Seconds(1);
    ++MCurrentWave;
    CharacterLoadUtils::ResetCharacterLoadUtils();
    PlayView.CharaList->LoadEnemiesReuse(PlayView, *WavesDeck.at(static_cast<size_t>(MCurrentWave - 1)),
                                         MCurrentWave - 1);
    PlayView.PlayCtr->ChangeState(BattlePlayStateName::MoveNext);
}

void WaveController::InitFirstWaveAction() {
    BeginFight(0.2f);
}

void WaveController::InitNoFirstWaveInAction() {
    BattleScreen::Current().SetSkillUI(true);
    BeginFight(0.5f);
}

void WaveController::BeginFight(float waitTime) {
    WaveLoadOver = false;
    BattlePlayBaseView::BattlePlayStatus = BattleState::InBattle;
    PlayView.PlayManageView->BattleArmyModelSortChange();
    PlayView.PlayManageView->BattleEnemyModelSortChange();
    PlayView.StartRoutine(PlayView.PlayManageView->StartBattleAction(waitTime));
}

} // namespace Gui::Battle
