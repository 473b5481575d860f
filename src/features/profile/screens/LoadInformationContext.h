#pragma once

#include "scenes/LoadSceneConst.h"
#include "scenes/ScreenContext.h"

namespace Gui {

// The player's profile. It opens beside the screen that asked for it, which waits hidden:
//
//     LoadInformationContext::Open(MoveScenePoint::Home);
class LoadInformationContext : public ScreenContext<LoadInformationContext> {
    COMPONENT(LoadInformationContext)
public:
    static constexpr auto Point = MoveScenePoint::LoadInformation;
    static constexpr auto SceneName = LoadSceneConst::LOAD_INFORMATION;

    static void Open(MoveScenePoint fromScene);

    void StartCommand() override;
};

} // namespace Gui
