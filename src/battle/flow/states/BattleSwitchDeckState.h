#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// Replaces the first deck, defeated by an event boss, with the second. The boss doesn't recover.
class BattleSwitchDeckState : public BattlePlayState {
public:
    void PreExecuteExSkill(BattlePlayView& playView, bool firstWave) override; // for the army only

private:
    Engine::Routine Play(BattlePlayView& view) override;
};

} // namespace Gui::Battle
