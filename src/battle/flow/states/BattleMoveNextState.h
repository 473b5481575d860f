#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// The army walks on to the next wave.
class BattleMoveNextState : public BattlePlayState {
private:
    Engine::Routine Play(BattlePlayView& view) override;
};

} // namespace Gui::Battle
