#pragma once

#include "engine/Math.h"
#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Label;
}

namespace Core {

// For developers: frames a second and memory on two labels, through all scenes. Placed in a scene file; no
// screen of the game has one.
class PerfHud : public BaseBehaviour {
    COMPONENT(PerfHud)
public:
    // Takes a measurement: what was measured last, on average, at the least and at the most.
    void UpdateFpsValue(int32_t newFpsValue);
    void UpdateMemoryValue();
    void ResetAverage();

    void OnCreated() override;
    void OnStart() override;

private:
    Engine::Routine UpdateMemoryCounter();
    Engine::Routine UpdateFPSCounter();
    float Average(int32_t newFpsValue);
    Engine::Colour ColourOf(int32_t fps) const;

    Engine::Ref<Engine::Label> memDestText, fpsDestText;
    float memoryUpdateInterval = 1;
    float fpsUpdateInterval = 0.5f;
    bool preciseValues = false;
    bool totalReserved = true, allocated = true;
    bool showAverage = true, showMinMax = true;
    int32_t averageFromSamples = 100; // 0: all since the start
    int32_t warningLevelValue = 30, criticalLevelValue = 10;

    std::vector<float> accumulatedAverageSamples; // a ring
    int32_t currentAverageSamples = 0;
    float currentAverageRaw = 0;
    int32_t lastMinimumValue = -1, lastMaximumValue = -1;
};

} // namespace Core
