#pragma once

#include "engine/stage/Component.h"

namespace Engine {

// Adds a glow to the bright parts of everything drawn up to and including the camera on the same object.
class Glow : public Component {
    COMPONENT(Glow)
public:
    static constexpr float MaxIntensity = 2.5f;

    float Intensity() const { return m_intensity; }
    void SetIntensity(float intensity) { m_intensity = std::clamp(intensity, 0.0f, MaxIntensity); }

private:
    float m_intensity = 0;
};

} // namespace Engine
