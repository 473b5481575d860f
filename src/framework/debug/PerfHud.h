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
    void Dispose();

    void OnCreated() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    Engine::Routine UpdateMemoryCounter();
    Engine::Routine UpdateFPSCounter();
    int32_t AverageWith(int32_t newFpsValue);
    float GetAverageFromAccumulatedSamples() const;
    Engine::Colour ColourOf(int32_t fps) const;

    Engine::Ref<Engine::Label> memDestText, fpsDestText;
    std::string memText, fpsText;

    float memoryUpdateInterval = 1;
    bool preciseValues = false;
    bool totalReserved = true, allocated = true, monoUsage = true;

    float fpsUpdateInterval = 0.5f;
    bool showAverage = true, showMinMax = true;
    int32_t averageFromSamples = 100; // 0: all since the start
    int32_t currentAverageSamples = 0;
    float currentAverageRaw = 0;
    std::vector<float> accumulatedAverageSamples; // a ring
    int32_t lastMinimumValue = -1, lastMaximumValue = -1;
    int32_t warningLevelValue = 30, criticalLevelValue = 10;
    Engine::Colour colorNormal{85 / 255.0f, 218 / 255.0f, 102 / 255.0f};
    Engine::Colour colorWarning{236 / 255.0f, 224 / 255.0f, 88 / 255.0f};
    Engine::Colour colorCritical{249 / 255.0f, 91 / 255.0f, 91 / 255.0f};
};

} // namespace Core
