#pragma once

#include "battle/StateMachine.h"
#include "engine/time/Routine.h"

#include <map>

namespace Gui::Battle {

class BattlePlayController;
class BattlePlayView;

enum class BattlePlayStateName : int32_t {
    None = 0,
    Awake = 1,
    GameStart = 2,
    PlayInWave = 3,
    InitInWave = 4, // a later wave or round
    MoveNext = 5,
    Continued = 6,
    Retire = 7,
    Lose = 8,
    Win = 9,
    SwitchDeck = 10, // the second deck takes over
};

// A passage of the battle: it stages entrances, banners and ends. The fight itself goes on whatever the
// state.
class BattlePlayState : public State<BattlePlayView> {
public:
    void Enter(BattlePlayView& view) override;
    // Whoever gives up in the middle of a passage doesn't see the rest of it.
    void Exit(BattlePlayView&) override { m_routine.Stop(); }
    void Stop(BattlePlayView&) override { m_routine.Stop(); }

    // The EX and awakening skills that work before a fight begins. Enemies use theirs in every wave.
    virtual void PreExecuteExSkill(BattlePlayView& playView, bool firstWave);

protected:
    virtual Engine::Routine Play(BattlePlayView& view) = 0;

private:
    Engine::RoutineHandle m_routine;
};

// Which passage the battle is in. It stays in one until something leads to the next.
class BattlePlayController {
public:
    // With the passages that this type of battle has.
    explicit BattlePlayController(BattlePlayView& view);

    BattlePlayStateName currentStateName() const;
    void ChangeState(BattlePlayStateName stateName); // to none at all when there is no such passage
    void UpdateProcess() { stateMachine.Update(); }
    void StopProcess(BattlePlayView& view);

private:
    StateMachine<BattlePlayView, BattlePlayState> stateMachine;
    std::map<BattlePlayStateName, Engine::Ptr<BattlePlayState>> battleStates;
};

} // namespace Gui::Battle
