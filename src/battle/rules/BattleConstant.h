#pragma once

namespace Gui::Battle {

// Numbers that a whole battle shares. Times are in seconds.
struct BattleConstant {
    static constexpr float Number_100 = 100;   // percent
    static constexpr float Number_1000 = 1000; // thousandths; farther than any target

    static constexpr float AlertHPThreshold = 0.3f;
    static constexpr float WaitForZeroOne = 0.1f;
    static constexpr float WaitForZeroTwo = 0.2f;
    static constexpr float WaitForZeroFour = 0.4f;
    static constexpr float WaitForZeroFive = 0.5f;
    static constexpr float WaitForZeroEight = 0.8f;
    static constexpr float WaitForOneSecond = 1;
    static constexpr float WaitForTwoSecond = 2;
    static constexpr float WaitSpecialTime = 3;
    static constexpr float WaitAtkMinTime = 0.5f;
    static constexpr float WaitAtkMaxTime = 7;

    static constexpr float DEFAULT_CAMERA_SIZE = 4;
    static constexpr float RAID_CAMERA_SIZE = 5.5f;
};

} // namespace Gui::Battle
