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

// A state of the battle, which stages entrances, banners and endings. The fight itself runs in any state.
class BattlePlayState : public State<BattlePlayView> {
public:
    void Enter(BattlePlayView& view) override;
    // Cuts the staging short, for example when the player gives up.
    void Exit(BattlePlayView&) override { m_routine.Stop(); }
    void Stop(BattlePlayView&) override { m_routine.Stop(); }

    // Before a fight, applies the EX skill abilities that weaken other EX skills; all others follow later.
    // The enemies' are applied in every wave, the army's only if firstWave is set.
    virtual void PreExecuteExSkill(BattlePlayView& playView, bool firstWave);

protected:
    virtual Engine::Routine Play(BattlePlayView& view) = 0;

private:
    Engine::RoutineHandle m_routine;
};

// Holds the battle's current state, which lasts until ChangeState() is called.
class BattlePlayController {
public:
    // Creates the states that this type of battle has.
    explicit BattlePlayController(BattlePlayView& view);

    BattlePlayStateName currentStateName() const;
    void ChangeState(BattlePlayStateName stateName); // to none if this battle doesn't have it
    void UpdateProcess() { stateMachine.Update(); }
    void StopProcess(BattlePlayView& view);

private:
    StateMachine<BattlePlayView, BattlePlayState> stateMachine;
    std::map<BattlePlayStateName, Engine::Ptr<BattlePlayState>> battleStates;
};

} // namespace Gui::Battle
