#include "framework/debug/PerfHud.h"

#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"

#include <cmath>
#include <malloc.h>
#include <numeric>

namespace Core {

using Engine::Clock;

COMPONENT_TYPE(PerfHud, BaseBehaviour, FIELD("memory", memDestText), FIELD("fps", fpsDestText),
               FIELD("memoryInterval", memoryUpdateInterval), FIELD("precise", preciseValues),
               FIELD("reserved", totalReserved), FIELD("allocated", allocated), FIELD("heap", monoUsage),
               FIELD("fpsInterval", fpsUpdateInterval), FIELD("average", showAverage),
               FIELD("range", showMinMax), FIELD("averageOf", averageFromSamples),
               FIELD("warning", warningLevelValue), FIELD("critical", criticalLevelValue),
               FIELD("normalColour", colorNormal), FIELD("warningColour", colorWarning),
               FIELD("criticalColour", colorCritical));

void PerfHud::OnCreated() {
    Engine::Stage::Current().GetScenes().KeepForever(Host());
}

void PerfHud::OnStart() {
    StartRoutine(UpdateMemoryCounter());
    StartRoutine(UpdateFPSCounter());
}

void PerfHud::OnUpdate() {
    memDestText->SetText(memText);
    fpsDestText->SetText(fpsText);
}

void PerfHud::Dispose() {
    memText.clear();
    fpsText.clear();
}

Engine::Routine PerfHud::UpdateMemoryCounter() {
    while (true) {
        UpdateMemoryValue();
        co_await Engine::Seconds(memoryUpdateInterval);
    }
}

Engine::Routine PerfHud::UpdateFPSCounter() {
    while (true) {
        const double start = Clock::GameSeconds();
        const int64_t firstFrame = Clock::FrameCount();
        co_await Engine::Seconds(fpsUpdateInterval);
        const double gameSeconds = Clock::GameSeconds() - start;
        const auto frames = static_cast<double>(Clock::FrameCount() - firstFrame);
        // The time scale turns frames per second of game time into frames per second of real time.
        if (gameSeconds > 0) UpdateFpsValue(static_cast<int32_t>(frames * Clock::TimeScale() / gameSeconds));
    }
}

void PerfHud::UpdateMemoryValue() {
    const struct mallinfo2 memory = mallinfo2();
    std::string text;
    const auto add = [&](const char* name, size_t bytes) {
        constexpr size_t MEMORY_DIVIDER = 1 << 20;
        if (!text.empty()) text += '\n';
        text += name +
                (preciseValues ? Engine::Format("{0:F2}", static_cast<float>(bytes) / MEMORY_DIVIDER)
                               : std::to_string(bytes / MEMORY_DIVIDER)) +
                " MB";
    };
    // Large blocks, such as pictures and sounds, are mapped outside the heap.
    if (totalReserved) add("MEM (total): ", memory.arena + memory.hblkhd);
    if (allocated) add("MEM (alloc): ", memory.uordblks + memory.hblkhd);
    if (monoUsage) add("MEM (mono): ", memory.uordblks);
    if (!text.empty()) memText = text;
}

void PerfHud::UpdateFpsValue(int32_t newFpsValue) {
    fpsText = "FPS: " + std::to_string(newFpsValue) + '\n';
    if (showAverage) fpsText += "AVG: " + std::to_string(AddToAverage(newFpsValue)) + '\n';
    if (showMinMax) {
        const bool isFirst = lastMinimumValue == -1;
        if (isFirst || newFpsValue < lastMinimumValue) lastMinimumValue = newFpsValue;
        lastMaximumValue = std::max(lastMaximumValue, newFpsValue);
        fpsText += "MIN: " + std::to_string(lastMinimumValue) + "\tMAX: " + std::to_string(lastMaximumValue);
    }
    fpsDestText->SetColour(ColourOf(newFpsValue));
}

int32_t PerfHud::AddToAverage(int32_t newFpsValue) {
    const auto fps = static_cast<float>(newFpsValue);
    const int32_t sampleIndex = currentAverageSamples++;
    if (averageFromSamples == 0) { // the average of all values since the start
        currentAverageRaw += (fps - currentAverageRaw) / static_cast<float>(currentAverageSamples);
    } else {
        accumulatedAverageSamples.resize(static_cast<size_t>(averageFromSamples));
        accumulatedAverageSamples[static_cast<size_t>(sampleIndex % averageFromSamples)] = fps;
        currentAverageRaw = GetAverageFromAccumulatedSamples();
    }
    return static_cast<int32_t>(std::lrint(currentAverageRaw)); // rounds halves to even
}

float PerfHud::GetAverageFromAccumulatedSamples() const {
    // Places without a sample yet are 0.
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
    if (fps >= warningLevelValue) return colorNormal;
    return fps > criticalLevelValue ? colorWarning : colorCritical;
}

} // namespace Core
