#pragma once

#include "battle/flow/BattlePlayController.h"
#include "records/BattleResultStatus.h"

namespace Gui::Battle {

// The end of a battle. Sends the result to the server while the end animation plays, and leaves the battle
// when both are done.
class BattleEndState : public BattlePlayState {
public:
    void Enter(BattlePlayView& view) override;
    void Execute(BattlePlayView& view) override;

protected:
    explicit BattleEndState(Core::BattleResultStatus status) : m_status(status) {}
    virtual Engine::Routine PlayEnd(BattlePlayView& view) = 0;

    void Send(BattlePlayView& view);
    // Plays the army's "lose" pose and the enemies' "win" pose.
    static void ShowDefeat(BattlePlayView& view);

private:
    Engine::Routine Play(BattlePlayView& view) override;

    Core::BattleResultStatus m_status;
    std::shared_ptr<bool> isMessengerResponsed_; // new for each end: late replies to earlier ones don't count
    bool isEndAnimation_ = false;                // the animation has finished
    bool m_isWaitShown = false;                  // while the reply takes longer than the animation
};

class BattleWinState : public BattleEndState {
public:
    BattleWinState() : BattleEndState(Core::BattleResultStatus::WIN) {}

protected:
    Engine::Routine PlayEnd(BattlePlayView& view) override;
};

class BattleLoseState : public BattleEndState {
public:
    BattleLoseState() : BattleEndState(Core::BattleResultStatus::LOSE) {}

protected:
    Engine::Routine PlayEnd(BattlePlayView& view) override;
};

class BattleRetireState : public BattleEndState {
public:
    BattleRetireState() : BattleEndState(Core::BattleResultStatus::RETIRE) {}

protected:
    Engine::Routine PlayEnd(BattlePlayView& view) override;
};

} // namespace Gui::Battle
