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
    MaxWave = 3;
}

void PvpRoundWaveController::CheckBattleStatus() {
    if (WaveLoadOver || CharacterBase::ArmySkilling) return;
    if (BattlePlayBaseView::BattlePlayStatus == BattleState::None) { // the units are still walking in
        PlayView.Clock->BattleUpdateTime();
        return;
    }
    if (!PlayView.CharaList->IsAliveAllArmies())
        EndRound(Winner::Enemy);
    else if (!PlayView.CharaList->IsAliveWaveEnemies())
        EndRound(Winner::Player);
    else if (!EndRoundIfTimeIsUp())
        return;

    if (!IsBattleOver()) {
        BattlePlayBaseView::BattlePlayStatus = BattleState::InWave;
        return StartNextWave();
    }
    BattleScreen::Current().StopAllAction();
    if (std::ranges::count(_rounds, Winner::Player) < 2) return Lose();
    BattlePlayBaseView::BattlePlayStatus = BattleState::Win;
    PlayView.Win();
}

// When time is up, the side with more HP left wins the round. A tie goes to the player.
bool PvpRoundWaveController::EndRoundIfTimeIsUp() {
    if (!PlayView.Clock->BattleUpdateTime()) return false;
    BattleCharacterList& units = *PlayView.CharaList;
    EndRound(units.GetArmyTotalHpRate() < units.GetEnemyTotalHpRate() ? Winner::Enemy : Winner::Player);
    for (const CharacterRef& unit : units.GetStandingCharacters()) {
        unit->StopAllState();
        unit->SetActionState(ActionState::Idle); // otherwise units that were moving would walk on the spot
    }
    return true;
}

void PvpRoundWaveController::EndRound(Winner winner) {
    WaveLoadOver = true;
    _rounds.push_back(winner);
    BattleScreen::Current().AddWin(winner == Winner::Player);
}

bool PvpRoundWaveController::IsBattleOver() const {
    return _rounds.size() == 3 || (_rounds.size() == 2 && _rounds[0] == _rounds[1]);
}

void PvpRoundWaveController::StartNextWave() {
    BattleScreen::Current().SetSkillUI(false);
    PlayView.PlayManageView->BattleWaveEndCharaAction();
    PlayView.StartRoutine(LoadNextRound());
}

Engine::Routine PvpRoundWaveController::LoadNextRound() {
    co_await Engine::Seconds(2);
    ++_currentRound;
    PlayView.CharaList->StopAllState();
    PlayView.PlayCtr->ChangeState(BattlePlayStateName::InitInWave);
}

Engine::Routine PvpRoundWaveController::LoadRoundCharactersAsync() {
    BattleCharacterList& units = *PlayView.CharaList;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::Simple);
    co_await units.DestroyArmiesAsync();
    co_await units.DestroyWaveAsync(0);

    const BattleUserCharacters army = PlayView.BattleDeckModel->GetMainCharacters(GetDeckNum());
    const BattleUserCharacters opponents = PlayView.BattleStageModel->GetPVPEnemyDeck(GetDeckNum());
    std::vector<std::string> needed;
    for (const BattleUserCharacters& side : {army, opponents})
        for (const auto& character : side)
            needed.push_back(std::to_string(character->CharaModel->MainMaster->CharacterAssetname));
    constexpr std::array Pictures{LoadAssetType::CharaBigImage, LoadAssetType::CharaSmallImage,
                                  LoadAssetType::CharaSkillImage};
    units.UnloadAssetsBy(needed, Pictures);
    units.SetAssetBundleList(*PlayView.BattleStageModel, *PlayView.BattleDeckModel, GetDeckNum(),
                             GetDeckNum());
    const AwaitableCallback loaded;
    units.BattleAssetBundelDownLoad(loaded);
    co_await loaded.Wait();

    CharacterLoadUtils::ResetCharacterLoadUtils();
    co_await units.InitPVPEnemiesAsync(PlayView, opponents);
    co_await units.InitMainArmiesAsync(PlayView, army);
    PlayView.VoiceManager = Engine::MakePtr<BattleVoiceManager>(PlayView.CharaList->GetMainAliveArmies());
    PlayView.Commands->InitCommandMemberInfo();
    BattleScreen::Current().InitCommandMemberInfo();
    BattleScreen::Current().UpdatePlayerBattleUI(1, 1);
    PlayView.Clock->InitRestTime(PlayView.BattleStageModel->BattlePlayTime);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Battle
