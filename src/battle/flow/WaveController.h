#pragma once

#include "engine/Ptr.h"
#include "engine/time/Routine.h"

#include <cstdint>
#include <vector>

namespace CoreManager::Enemy {
struct EnemyDeckModel;
}

namespace Gui::Battle {

class BattlePlayView;

// The referee. Once a frame it checks whether a wave or the battle is won, lost or out of time, and starts
// what comes next.
class WaveController {
public:
    explicit WaveController(BattlePlayView& view);
    virtual ~WaveController();

    int32_t MaxWave = 3;
    int32_t MCurrentWave = 1; // from 1
    int32_t MCurrentBox = 0;  // item boxes so far
    // The fight is decided. Set until the next one begins; meanwhile, skills and giving up are disabled.
    bool WaveLoadOver = false;

    virtual int32_t GetCurrentWave() const { return MCurrentWave; }
    virtual int32_t GetMaxWave() const { return MaxWave; }
    virtual void CheckBattleStatus();
    bool IsWon() const; // the last enemy of the last wave has fallen, or is falling

    // Begin a fight: the first of a battle, or a later one.
    void InitFirstWaveAction();
    void InitNoFirstWaveInAction();

protected:
    virtual bool IsBattleLose() const;
    virtual void StartNextWave();
    void Lose();

    BattlePlayView& PlayView;
    std::vector<Engine::Ptr<CoreManager::Enemy::EnemyDeckModel>> WavesDeck;

private:
    void BeginFight(float waitTime);
    Engine::Routine LoadNextWaveEnemys();
};

} // namespace Gui::Battle
