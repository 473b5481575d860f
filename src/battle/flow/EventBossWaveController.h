#pragma once

#include "battle/flow/WaveController.h"

namespace Gui::Battle {

// Against an event boss the player has two decks. When the first has fallen, the second goes on.
class EventBossWaveController : public WaveController {
public:
    using WaveController::WaveController;

    void CheckBattleStatus() override;

    // Takes the first deck away and brings the second, behind a loading window.
    Engine::Routine LoadNextCharactersAsync();

protected:
    bool IsBattleLose() const override { return _currentDeckIndex > 0 && WaveController::IsBattleLose(); }

private:
    int32_t _currentDeckIndex = 0;
};

} // namespace Gui::Battle
