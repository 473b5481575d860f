#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Opens the fight of a later wave.
class BattleInitWaveState : public BattlePlayState {
public:
    void Enter(BattlePlayView& view) override;
    void Stop(BattlePlayView&) override { m_routine.Stop(); }

private:
    Engine::Routine Open(BattlePlayView& view);
    static void ChangeMusic(bool wasBossWave);

    Engine::RoutineHandle m_routine;
};

} // namespace Gui::Battle
