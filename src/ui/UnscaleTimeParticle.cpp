#include "ui/UnscaleTimeParticle.h"

#include "engine/particles/Particles.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Gui {

COMPONENT_TYPE(UnscaleTimeParticle, Engine::Component);

void UnscaleTimeParticle::OnUpdate() {
    constexpr float PausedTimeScale = 0.01f;
    if (Engine::Clock::TimeScale() <= PausedTimeScale)
        Host().GetComponent<Engine::Particles>()->AdvanceAll(Engine::Clock::RealStep());
}

} // namespace Gui
