#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Opens the fight of a later wave.
class BattleInitWaveState : public BattlePlayState {
private:
    Engine::Routine Play(BattlePlayView& view) override;
    static void ChangeMusic(bool wasBossWave);
};

} // namespace Gui::Battle
