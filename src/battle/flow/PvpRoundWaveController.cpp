#include "battle/flow/PvpRoundWaveController.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayController.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/states/StateHelpers.h"
#include "battle/hud/BattleVoiceManager.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/SkillCommands.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Battle {

PvpRoundWaveController::PvpRoundWaveController(BattlePlayView& view) : WaveController(view) {
    MaxWave = RoundCount;
}

void PvpRoundWaveController::CheckBattleStatus() {
    if (WaveLoadOver || CharacterBase::ArmySkilling) return;
    if (BattlePlayBaseView::BattlePlayStatus == BattleState::None) {
        PlayView.Clock->BattleUpdateTime(); // already runs while the units walk in
        return;
    }
    const bool hasArmyLeft = PlayView.CharaList->IsAliveAllArmies(); // despite its name, one is enough
    if (!hasArmyLeft)
        EndRound(Winner::Enemy);
    else if (!PlayView.CharaList->IsAliveWaveEnemies())
        EndRound(Winner::Player);
    else if (PlayView.Clock->BattleUpdateTime())
        EndRoundByHp();
    else
        return; // the round goes on

    if (!IsBattleOver()) {
        BattlePlayBaseView::BattlePlayStatus = BattleState::InWave;
        return StartNextWave();
    }
    BattleScreen::Current().StopAllAction();
    if (std::ranges::count(_rounds, Winner::Player) < WinsNeeded) return Lose();
    BattlePlayBaseView::BattlePlayStatus = BattleState::Win;
    PlayView.Win();
}

// When time is up, the side with more HP left wins the round. A tie goes to the player.
void PvpRoundWaveController::EndRoundByHp() {
    BattleCharacterList& units = *PlayView.CharaList;
    EndRound(units.GetArmyTotalHpRate() < units.GetEnemyTotalHpRate() ? Winner::Enemy : Winner::Player);
    for (const CharacterRef& unit : units.GetStandingCharacters()) {
        unit->StopAllState();
        unit->SetActionState(ActionState::Idle); // otherwise units that were moving would walk on the spot
    }
}

void PvpRoundWaveController::EndRound(Winner winner) {
    WaveLoadOver = true;
    _rounds.push_back(winner);
    BattleScreen::Current().AddWin(winner == Winner::Player);
}

bool PvpRoundWaveController::IsBattleOver() const {
    return std::ranges::count(_rounds, Winner::Player) >= WinsNeeded ||
           std::ranges::count(_rounds, Winner::Enemy) >= WinsNeeded;
}

void PvpRoundWaveController::StartNextWave() {
    BattleScreen::Current().SetSkillUI(/*canPause=*/false);
    PlayView.PlayManageView->BattleWaveEndCharaAction();
    PlayView.StartRoutine(LoadNextRound());
}

Engine::Routine PvpRoundWaveController::LoadNextRound() {
    constexpr float Pause = 2;
    co_await Engine::Seconds(Pause);
    ++_currentRound;
    PlayView.CharaList->StopAllState();
    PlayView.PlayCtr->ChangeState(BattlePlayStateName::InitInWave);
}

Engine::Routine PvpRoundWaveController::LoadRoundCharactersAsync() {
    BattleCharacterList& units = *PlayView.CharaList;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::Simple);
    co_await units.DestroyArmiesAsync();
    co_await units.DestroyWaveAsync(0); // the opponents of every round are wave 0

    const BattleUserCharacters army = PlayView.BattleDeckModel->GetMainCharacters(GetDeckNum());
    const BattleUserCharacters opponents = PlayView.BattleStageModel->GetPVPEnemyDeck(GetDeckNum());
    std::vector<std::string> neededAssets;
    for (const BattleUserCharacters& side : {army, opponents})
        for (const auto& character : side)
            neededAssets.push_back(std::to_string(character->CharaModel->MainMaster->CharacterAssetname));
    constexpr std::array Pictures{LoadAssetType::CharaBigImage, LoadAssetType::CharaSmallImage,
                                  LoadAssetType::CharaSkillImage};
    units.UnloadAssetsBy(neededAssets, Pictures);
    units.SetAssetBundleList(*PlayView.BattleStageModel, *PlayView.BattleDeckModel, GetDeckNum(),
                             GetDeckNum());
    const AwaitableCallback loaded;
    units.BattleAssetBundelDownLoad(loaded);
    co_await loaded.Wait();

    CharacterLoadUtils::ResetCharacterLoadUtils(); // the places in the formation are assigned anew
    co_await units.InitPVPEnemiesAsync(PlayView, opponents);
    co_await units.InitMainArmiesAsync(PlayView, army);
    PlayView.VoiceManager = Engine::MakePtr<BattleVoiceManager>(PlayView.CharaList->GetMainAliveArmies());
    PlayView.Commands->InitCommandMemberInfo();
    BattleScreen::Current().InitCommandMemberInfo();
    BattleScreen::Current().UpdatePlayerBattleUI(/*armyRate=*/1, /*enemyRate=*/1);
    PlayView.Clock->InitRestTime(PlayView.BattleStageModel->BattlePlayTime);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Battle
