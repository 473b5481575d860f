#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Opens the second and third round of a player battle, each with another five on both sides.
class BattleInitRoundState : public BattlePlayState {
public:
    void Enter(BattlePlayView& view) override;
    void Stop(BattlePlayView&) override { m_routine.Stop(); }

private:
    Engine::Routine Open(BattlePlayView& view);

    Engine::RoutineHandle m_routine;
};

} // namespace Gui::Battle
