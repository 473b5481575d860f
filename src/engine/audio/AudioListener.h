#pragma once

#include "engine/stage/Component.h"

namespace Engine {

// The game's ears. While the one listener is switched off or hidden, only sources that ignore it are heard.
class AudioListener final : public Component {
    COMPONENT(AudioListener)
public:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Engine
