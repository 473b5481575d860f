#include "battle/flow/EventBossWaveController.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayController.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/hud/BattleVoiceManager.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/SkillCommands.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Battle {

void EventBossWaveController::CheckBattleStatus() {
    if (WaveLoadOver || CharacterBase::ArmySkilling) return;
    const bool hasSecondDeck = _currentDeckIndex == 0;
    if (hasSecondDeck && PlayView.CharaList->IsDeadArmies()) {
        WaveLoadOver = true;
        return PlayView.PlayCtr->ChangeState(BattlePlayStateName::SwitchDeck);
    }
    WaveController::CheckBattleStatus();
}

Engine::Routine EventBossWaveController::LoadNextCharactersAsync() {
    ++_currentDeckIndex;
    BattleCharacterList& units = *PlayView.CharaList;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::Simple);
    co_await units.DestroyArmiesAsync();
    CharacterLoadUtils::ResetCharacterLoadUtils(); // the places in the formation are assigned anew
    co_await units.InitMainArmiesAsync(PlayView,
                                       PlayView.BattleDeckModel->GetMainCharacters(_currentDeckIndex));
    PlayView.VoiceManager = Engine::MakePtr<BattleVoiceManager>(PlayView.CharaList->GetMainAliveArmies());
    PlayView.Commands->InitCommandMemberInfo();
    BattleScreen::Current().InitCommandMemberInfo();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Battle
