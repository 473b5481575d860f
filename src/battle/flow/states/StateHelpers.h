#pragma once

#include "engine/time/Routine.h"

#include <memory>

namespace Gui::Battle {

class BattlePlayView;
enum class BattleFighters : int32_t { Army = 1, Enemies = 2, All = 3 };

// Helpers for the states of a battle.

// A callback that a routine can wait for:
//
//     const AwaitableCallback seen;
//     screen.PlayBanner(BattleBanner::Start, seen);
//     co_await seen.Wait();
class AwaitableCallback {
public:
    void operator()() const { *m_isCalled = true; }
    Engine::Wait Wait() const {
        return Engine::Until([isCalled = m_isCalled] { return *isCalled; });
    }

private:
    std::shared_ptr<bool> m_isCalled = std::make_shared<bool>(false);
};

struct FightOpening {
    static void ShowWave(BattlePlayView& view); // shows its number and activates its enemies' parent
    // Makes all units walk in.
    static void WalkIn(BattlePlayView& view, bool resetsArmyGauges);
    // Makes the units use their EX and awakening skills, and returns how long that takes.
    static float UseExSkills(BattlePlayView& view, BattleFighters who);
};

} // namespace Gui::Battle
