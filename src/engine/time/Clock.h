#pragma once

#include <cstdint>

namespace Engine {

// The game's clock, advanced by the frame loop. Game code never reads the machine's clock itself. Game time
// follows the time scale. Real time does not, and continues even while there are no frames.
class Clock {
public:
    static float GameStep();
    static float RealStep();
    static double GameSeconds();
    static double RealSeconds(); // since the program started
    static int64_t FrameCount();

    static float TimeScale();
    static void SetTimeScale(float scale); // 0 or more

    // The device's date and time as Unix time in milliseconds: read once, then advanced with real time.
    static int64_t DeviceMilliseconds();
    static void SetDeviceMilliseconds(int64_t now);

    static void Restart();
    static void Advance(float seconds);
    // Adds real time that passed without frames, such as while the window was minimised or the machine slept.
    static void Pass(double seconds);
};

} // namespace Engine
