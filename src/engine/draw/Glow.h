#pragma once

#include "engine/stage/Component.h"

namespace Engine {

// Beside a camera: what is bright in all that has been drawn up to this camera shines beyond its edges.
class Glow : public Component {
    COMPONENT(Glow)
public:
    static constexpr float Most = 2.5f;

    float Intensity() const { return m_intensity; }
    void SetIntensity(float intensity) { m_intensity = std::clamp(intensity, 0.0f, Most); }

private:
    float m_intensity = 0;
};

} // namespace Engine
