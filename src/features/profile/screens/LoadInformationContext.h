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
    // Back to where it was opened from.
    static void BackTo(MoveScenePoint fromScene);

    static void AddUnloadList(const std::string& bundleName); // what it lets go of when it closes

    void StartCommand() override;
    void ActiveScene(bool isActive) override;

private:
    static void UnloadScene();
};

} // namespace Gui
