#pragma once

#include "battle/flow/WaveController.h"

namespace Gui::Battle {

// Up to three rounds between players, each with another five on both sides. Who wins two has won.
class PvpRoundWaveController : public WaveController {
public:
    explicit PvpRoundWaveController(BattlePlayView& view);

    int32_t GetCurrentWave() const override { return _currentRound; }
    void CheckBattleStatus() override;

    // Takes the old decks away and brings the next, behind a loading window.
    Engine::Routine LoadRoundCharactersAsync();

protected:
    void StartNextWave() override;

private:
    enum class Winner : int32_t { Player = 1, Enemy = 2 };

    void EndRound(Winner winner);
    bool IsBattleOver() const;
    bool IsRoundOutOfTime();
    int32_t GetDeckNum() const { return _currentRound - 1; }
    Engine::Routine LoadNextRound();

    std::vector<Winner> _rounds; // those that are over
    int32_t _currentRound = 1;
};

} // namespace Gui::Battle
