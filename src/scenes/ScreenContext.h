#pragma once

#include "bundles/UnloadAssetUtils.h"
#include "framework/GameBaseContext.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/MoveSceneHelper.h"

namespace Gui {

// The root of a screen that opens over the home screen and lets go of all that it has loaded when the player
// leaves it, by its own way or by the menu bar:
//
//     class FriendContext : public ScreenContext<FriendContext> {
//         COMPONENT(FriendContext)
//     public:
//         static constexpr auto Point = MoveScenePoint::FriendTop;
//         static constexpr auto SceneName = LoadSceneConst::FRIEND;
//         void StartCommand() override { ScreenContext::StartCommand(); ... }
//     };
template <class T> class ScreenContext : public Core::GameBaseContext<T> {
public:
    // What to let go of.
    static void AddUnloadList(const std::string& bundleName) {
        UnloadAssetUtils::AddUnloadList(T::Point, bundleName);
    }
    static void UnloadScene() {
        LoadSceneHelper::Instance()->UnloadScene(std::vector<std::string>{T::SceneName});
        UnloadAssetUtils::UnloadBundles(T::Point);
    }

    void StartCommand() override {
        UnloadAssetUtils::Init(T::Point);
        LeaveWithTheMenu();
    }
    void ActiveScene(bool isActive) override {
        if (isActive)
            LeaveWithTheMenu();
        else
            MoveSceneHelper::Instance()->Close();
        Core::GameBaseContext<T>::ActiveScene(isActive);
    }

private:
    static void LeaveWithTheMenu() {
        MoveSceneHelper::Instance()->SetMoveSceneAction([](const std::string&) { UnloadScene(); });
    }
};

} // namespace Gui
