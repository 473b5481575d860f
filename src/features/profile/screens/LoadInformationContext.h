#pragma once

#include "framework/GameBaseContext.h"
#include "startup/MoveScenePoint.h"

#include <string>

namespace Gui {

// The player's profile. It opens beside the screen that asked for it, which waits hidden:
//
//     LoadInformationContext::Open(MoveScenePoint::Home);
class LoadInformationContext : public Core::GameBaseContext<LoadInformationContext> {
    COMPONENT(LoadInformationContext)
public:
    static void Open(MoveScenePoint fromScene);
    static void AddUnloadList(const std::string& bundleName); // what it lets go of when it closes
    static void UnloadScene();

    void StartCommand() override;
    void ActiveScene(bool isActive) override;
};

} // namespace Gui
