#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Present {

// The present box, where the rewards of the whole game wait until the player takes them.
class PresentContext : public ScreenContext<PresentContext> {
    COMPONENT(PresentContext)
public:
    static constexpr auto SceneName = LoadSceneConst::PRESENT;
    static constexpr auto Point = MoveScenePoint::Present;

    void StartCommand() override;
};

} // namespace Gui::Present
