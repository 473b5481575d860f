#pragma once

#include "framework/BaseBehaviour.h"

namespace Core {

// For developers: fades a group out, once.
class FadeTest : public BaseBehaviour {
    COMPONENT(FadeTest)
public:
    void OnStart() override;

private:
    Engine::Ref<Engine::OpacityGroup> canvasGroup;
};

} // namespace Core
