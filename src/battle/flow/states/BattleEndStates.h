#pragma once

#include "battle/flow/BattlePlayController.h"
#include "records/BattleResultStatus.h"

namespace Gui::Battle {

// The end of a battle: its outcome goes to the server while the end is played, and the battle is left when
// both are done.
class BattleEndState : public BattlePlayState {
public:
    void Enter(BattlePlayView& view) override;
    void Execute(BattlePlayView& view) override;

protected:
    explicit BattleEndState(Core::BattleResultStatus status) : m_status(status) {}
    virtual Engine::Routine PlayEnd(BattlePlayView& view) = 0;

    void Send(BattlePlayView& view);
    // The army mourns and the enemies cheer.
    static void ShowDefeat(BattlePlayView& view);

private:
    Engine::Routine Play(BattlePlayView& view) override;

    Core::BattleResultStatus m_status;
    std::shared_ptr<bool> isMessengerResponsed_; // of this end: a late answer to an earlier one doesn't count
    bool isEndAnimation_ = false;                // it is over
    bool m_isWaitShown = false;                  // for an answer that takes longer than that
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
