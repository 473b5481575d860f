#pragma once

#include "engine/stage/Component.h"

namespace Engine {

// The game's one listener. While it is disabled or hidden, only sources that ignore it are heard.
class AudioListener final : public Component {
    COMPONENT(AudioListener)
public:
    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace Engine
