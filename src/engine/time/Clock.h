#pragma once

#include <cstdint>

namespace Engine {

// The game's time. The frame loop feeds it; nothing else reads the machine's clock. Game time runs with the
// time scale, real time does not, and goes on without frames, too.
class Clock {
public:
    static float GameStep();
    static float RealStep();
    static double GameSeconds();
    static double RealSeconds(); // since the program started
    static int64_t FrameCount();

    static float TimeScale();
    static void SetTimeScale(float scale); // any value from 0

    // The device's date and time as Unix time in milliseconds: read once at the start, carried on by the
    // steps.
    static int64_t DeviceMilliseconds();
    static void SetDeviceMilliseconds(int64_t now);

    static void Restart();
    static void Advance(float seconds);
    // Time that no frame has seen: the window was put away, the machine slept.
    static void Pass(double seconds);
};

} // namespace Engine
