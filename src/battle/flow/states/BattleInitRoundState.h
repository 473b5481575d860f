#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Opens the second and third round of a player battle, each with new decks on both sides.
class BattleInitRoundState : public BattlePlayState {
private:
    Engine::Routine Play(BattlePlayView& view) override;
};

} // namespace Gui::Battle
