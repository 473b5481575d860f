#pragma once

#include "battle/flow/WaveController.h"

namespace Gui::Battle {

// For event bosses, which the player fights with two decks. The second takes over when the first is defeated.
class EventBossWaveController : public WaveController {
public:
    using WaveController::WaveController;

    void CheckBattleStatus() override;

    // Replaces the first deck with the second, behind a loading window.
    Engine::Routine LoadNextCharactersAsync();

protected:
    bool IsBattleLose() const override { return _currentDeckIndex > 0 && WaveController::IsBattleLose(); }

private:
    int32_t _currentDeckIndex = 0;
};

} // namespace Gui::Battle
