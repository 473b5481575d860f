#include "battle/flow/BattlePlayController.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/states/BattleEndStates.h"
#include "battle/flow/states/BattleInitRoundState.h"
#include "battle/flow/states/BattleInitWaveState.h"
#include "battle/flow/states/BattleMoveNextState.h"
#include "battle/flow/states/BattleStartState.h"
#include "battle/flow/states/BattleSwitchDeckState.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

void BattlePlayState::Enter(BattlePlayView& view) {
    m_routine = view.StartRoutine(Play(view));
}

void BattlePlayState::PreExecuteExSkill(BattlePlayView& playView, bool firstWave) {
    if (firstWave) // later, only the new enemies have yet to use theirs
        for (const CharacterRef& unit : playView.CharaList->GetStandingArmies())
            unit->ExecExSkill(/*isPreExec=*/true);
    for (const CharacterRef& enemy : playView.CharaList->GetAliveEnemies())
        enemy->ExecExSkill(/*isPreExec=*/true);
}

BattlePlayController::BattlePlayController(BattlePlayView& view) : stateMachine(view) {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    battleStates[BattlePlayStateName::GameStart] = Engine::MakePtr<BattleStartState>();
    battleStates[BattlePlayStateName::MoveNext] = Engine::MakePtr<BattleMoveNextState>();
    if (battle.IsRoundBattle())
        battleStates[BattlePlayStateName::InitInWave] = Engine::MakePtr<BattleInitRoundState>();
    else
        battleStates[BattlePlayStateName::InitInWave] = Engine::MakePtr<BattleInitWaveState>();
    battleStates[BattlePlayStateName::Win] = Engine::MakePtr<BattleWinState>();
    battleStates[BattlePlayStateName::Lose] = Engine::MakePtr<BattleLoseState>();
    battleStates[BattlePlayStateName::Retire] = Engine::MakePtr<BattleRetireState>();
    if (battle.IsEventBossBattle())
        battleStates[BattlePlayStateName::SwitchDeck] = Engine::MakePtr<BattleSwitchDeckState>();
}

BattlePlayStateName BattlePlayController::currentStateName() const {
    for (const auto& [name, state] : battleStates)
        if (state == stateMachine.Current()) return name;
    return BattlePlayStateName::None;
}

void BattlePlayController::ChangeState(BattlePlayStateName stateName) {
    const auto state = battleStates.find(stateName);
    stateMachine.ChangeState(state == battleStates.end() ? nullptr : state->second);
}

void BattlePlayController::StopProcess(BattlePlayView& view) {
    for (const auto& [name, state] : battleStates) state->Stop(view);
}

} // namespace Gui::Battle
