#pragma once

#include "engine/Math.h"
#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Label;
}

namespace Core {

// For developers: shows frames per second and memory use on two labels, in all scenes. Place it in a scene
// file to use it; the game's own screens don't contain it.
class PerfHud : public BaseBehaviour {
    COMPONENT(PerfHud)
public:
    // Updates the text: the new value, and the average, minimum and maximum.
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
    int32_t AddToAverage(int32_t newFpsValue); // returns the new average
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
    std::vector<float> accumulatedAverageSamples;         // a ring buffer
    int32_t lastMinimumValue = -1, lastMaximumValue = -1; // -1: none yet
    int32_t warningLevelValue = 30, criticalLevelValue = 10;
    Engine::Colour colorNormal{85 / 255.0f, 218 / 255.0f, 102 / 255.0f};
    Engine::Colour colorWarning{236 / 255.0f, 224 / 255.0f, 88 / 255.0f};
    Engine::Colour colorCritical{249 / 255.0f, 91 / 255.0f, 91 / 255.0f};
};

} // namespace Core
