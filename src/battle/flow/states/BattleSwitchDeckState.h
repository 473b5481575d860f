#pragma once

#include "battle/flow/BattlePlayController.h"

namespace Gui::Battle {

// The first deck has fallen before an event boss, and the second takes over. The boss keeps its wounds.
class BattleSwitchDeckState : public BattlePlayState {
public:
    void PreExecuteExSkill(BattlePlayView& playView, bool firstWave) override; // of the army alone

private:
    Engine::Routine Play(BattlePlayView& view) override;
};

} // namespace Gui::Battle
