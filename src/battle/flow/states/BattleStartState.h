#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Opens the first fight: both sides walk in, the battle is announced, and so is a boss.
class BattleStartState : public BattlePlayState {
public:
    void Enter(BattlePlayView& view) override;
    void Stop(BattlePlayView&) override { m_routine.Stop(); }

private:
    Engine::Routine Open(BattlePlayView& view);
    static void PlayMusic();

    Engine::RoutineHandle m_routine;
};

} // namespace Gui::Battle
