#pragma once

namespace Gui::Battle {

// Numbers shared by the battle rules. Times are in seconds.
struct BattleConstant {
    static constexpr float Number_100 = 100;   // percent
    static constexpr float Number_1000 = 1000; // thousandths; also a distance beyond any target

    static constexpr float WaitForOneSecond = 1;
    static constexpr float WaitForTwoSecond = 2;
    static constexpr float WaitAtkMinTime = 0.5f; // between two attacks of a unit
    static constexpr float WaitAtkMaxTime = 7;
};

} // namespace Gui::Battle
