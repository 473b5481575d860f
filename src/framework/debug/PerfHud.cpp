#include "framework/debug/PerfHud.h"

#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"

#include <cmath>
#include <malloc.h>
#include <numeric>

namespace Core {

COMPONENT_TYPE(PerfHud, BaseBehaviour, FIELD("memory", memDestText), FIELD("fps", fpsDestText),
               FIELD("memoryInterval", memoryUpdateInterval), FIELD("fpsInterval", fpsUpdateInterval),
               FIELD("precise", preciseValues), FIELD("reserved", totalReserved),
               FIELD("allocated", allocated), FIELD("average", showAverage), FIELD("range", showMinMax),
               FIELD("averageOf", averageFromSamples), FIELD("warning", warningLevelValue),
               FIELD("critical", criticalLevelValue));

void PerfHud::OnCreated() {
    Engine::Stage::Current().GetScenes().KeepForever(Host());
}

void PerfHud::OnStart() {
    StartRoutine(UpdateMemoryCounter());
    StartRoutine(UpdateFPSCounter());
}

Engine::Routine PerfHud::UpdateMemoryCounter() {
    while (true) {
        UpdateMemoryValue();
        co_await Engine::Seconds(memoryUpdateInterval);
    }
}

Engine::Routine PerfHud::UpdateFPSCounter() {
    while (true) {
        const float start = Engine::Clock::RealSeconds();
        const int64_t firstFrame = Engine::Clock::FrameCount();
        co_await Engine::Seconds(fpsUpdateInterval);
        const float passed = Engine::Clock::RealSeconds() - start;
        const auto frames = static_cast<float>(Engine::Clock::FrameCount() - firstFrame);
        if (passed > 0) UpdateFpsValue(static_cast<int32_t>(frames / passed));
    }
}

void PerfHud::UpdateMemoryValue() {
    const struct mallinfo2 memory = mallinfo2();
    std::string text;
    const auto add = [&](const char* name, size_t bytes) {
        constexpr double Megabyte = 1 << 20;
        const double size = static_cast<double>(bytes) / Megabyte;
        if (!text.empty()) text += '\n';
        text +=
            name +
            (preciseValues ? Engine::Format("{0:F2}", size) : std::to_string(static_cast<int64_t>(size))) +
            " MB";
    };
    if (totalReserved) add("MEM (total): ", memory.arena + memory.hblkhd);
    if (allocated) add("MEM (alloc): ", memory.uordblks + memory.hblkhd);
    if (!text.empty()) memDestText->SetText(text);
}

void PerfHud::UpdateFpsValue(int32_t newFpsValue) {
    std::string text = "FPS: " + std::to_string(newFpsValue);
    if (showAverage) text += "\nAVG: " + std::to_string(std::lrint(Average(newFpsValue)));
    if (showMinMax) {
        if (lastMinimumValue == -1 || newFpsValue < lastMinimumValue) lastMinimumValue = newFpsValue;
        lastMaximumValue = std::max(lastMaximumValue, newFpsValue);
        text += "\nMIN: " + std::to_string(lastMinimumValue) + "  MAX: " + std::to_string(lastMaximumValue);
    }
    fpsDestText->SetText(text);
    fpsDestText->SetColour(ColourOf(newFpsValue));
}

float PerfHud::Average(int32_t newFpsValue) {
    const auto fps = static_cast<float>(newFpsValue);
    if (averageFromSamples == 0) {
        ++currentAverageSamples;
        return currentAverageRaw += (fps - currentAverageRaw) / static_cast<float>(currentAverageSamples);
    }
    accumulatedAverageSamples.resize(static_cast<size_t>(averageFromSamples));
    accumulatedAverageSamples[static_cast<size_t>(currentAverageSamples++ % averageFromSamples)] = fps;
    const float sum =
        std::accumulate(accumulatedAverageSamples.begin(), accumulatedAverageSamples.end(), 0.0f);
    return sum / static_cast<float>(std::min(currentAverageSamples, averageFromSamples));
}

void PerfHud::ResetAverage() {
    accumulatedAverageSamples.clear();
    currentAverageSamples = 0;
    currentAverageRaw = 0;
}

Engine::Colour PerfHud::ColourOf(int32_t fps) const {
    const auto colour = [](int red, int green, int blue) {
        return Engine::Colour{static_cast<float>(red) / 255, static_cast<float>(green) / 255,
                              static_cast<float>(blue) / 255};
    };
    if (fps >= warningLevelValue) return colour(85, 218, 102);
    return fps > criticalLevelValue ? colour(236, 224, 88) : colour(249, 91, 91);
}

} // namespace Core
