#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// The army walks on to the next wave.
class BattleMoveNextState : public BattlePlayState {
public:
    void Enter(BattlePlayView& view) override;
    void Stop(BattlePlayView&) override { startCutinRoutine.Stop(); }

private:
    Engine::Routine ArmysMoveNextWave(BattlePlayView& view);

    Engine::RoutineHandle startCutinRoutine;
};

} // namespace Gui::Battle
