#pragma once

#include "battle/flow/WaveController.h"

namespace Gui::Battle {

// For player battles of up to three rounds, each with new decks on both sides. Winning two wins the battle.
class PvpRoundWaveController : public WaveController {
public:
    explicit PvpRoundWaveController(BattlePlayView& view);

    int32_t GetCurrentWave() const override { return _currentRound; }
    void CheckBattleStatus() override;

    // Replaces the decks with the next ones, behind a loading window.
    Engine::Routine LoadRoundCharactersAsync();

protected:
    void StartNextWave() override;

private:
    enum class Winner : int32_t { Player = 1, Enemy = 2 };

    void EndRound(Winner winner);
    bool IsBattleOver() const;
    void EndRoundByHp();
    int32_t GetDeckNum() const { return _currentRound - 1; }
    Engine::Routine LoadNextRound();

    static constexpr int32_t RoundCount = 3, WinsNeeded = 2;

    std::vector<Winner> _rounds; // the winners of finished rounds
    int32_t _currentRound = 1;
};

} // namespace Gui::Battle
