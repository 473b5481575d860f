#include "engine/time/Clock.h"

#include <algorithm>
#include <chrono>

namespace Engine {
namespace {

struct State {
    double GameSeconds = 0;
    double RealSeconds = 0;
    float GameStep = 0;
    float RealStep = 0;
    float Scale = 1;
    int64_t Frames = 0;
    int64_t StartMilliseconds = 0; // the device's time when RealSeconds was 0; 0 until it is needed
};
State s_state;

} // namespace

float Clock::GameStep() {
    return s_state.GameStep;
}
float Clock::RealStep() {
    return s_state.RealStep;
}
double Clock::GameSeconds() {
    return s_state.GameSeconds;
}
double Clock::RealSeconds() {
    return s_state.RealSeconds;
}
int64_t Clock::FrameCount() {
    return s_state.Frames;
}
float Clock::TimeScale() {
    return s_state.Scale;
}
void Clock::SetTimeScale(float scale) {
    s_state.Scale = std::max(0.0f, scale);
}

int64_t Clock::DeviceMilliseconds() {
    // The device is asked only once; from then on this clock counts.
    if (s_state.StartMilliseconds == 0) {
        const auto now = std::chrono::system_clock::now().time_since_epoch();
        SetDeviceMilliseconds(std::chrono::duration_cast<std::chrono::milliseconds>(now).count());
    }
    return s_state.StartMilliseconds + static_cast<int64_t>(s_state.RealSeconds * 1000);
}

void Clock::SetDeviceMilliseconds(int64_t now) {
    s_state.StartMilliseconds = now - static_cast<int64_t>(s_state.RealSeconds * 1000);
}

void Clock::Restart() {
    s_state = {};
}

void Clock::Advance(float seconds) {
    s_state.RealStep = seconds;
    s_state.GameStep = seconds * s_state.Scale;
    s_state.RealSeconds += seconds;
    s_state.GameSeconds += s_state.GameStep;
    ++s_state.Frames;
}

void Clock::Pass(double seconds) {
    s_state.RealSeconds += seconds;
}

} // namespace Engine
