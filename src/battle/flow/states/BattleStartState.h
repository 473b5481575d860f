#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Opens the first fight: both sides walk in, the battle is announced, and so is a boss.
class BattleStartState : public BattlePlayState {
private:
    Engine::Routine Play(BattlePlayView& view) override;
    static void PlayMusic();
};

} // namespace Gui::Battle
