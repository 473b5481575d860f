#pragma once

#include "scenes/ScreenContext.h"

namespace Gui {

// The player's profile, or another player's.
class LoadInformationContext : public ScreenContext<LoadInformationContext> {
    COMPONENT(LoadInformationContext)
public:
    static constexpr auto SceneName = LoadSceneConst::LOAD_INFORMATION;
    static constexpr auto Point = MoveScenePoint::LoadInformation;

    void StartCommand() override;
};

} // namespace Gui
