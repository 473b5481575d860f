#pragma once

#include "framework/GameBaseContext.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/Screens.h"

namespace Gui {

// The root of a screen that opens from another one. Its bundles are unloaded when the player leaves it,
// through its own buttons or the menu bar:
//
//     class FriendContext : public ScreenContext<FriendContext> {
//         COMPONENT(FriendContext)
//     public:
//         static constexpr auto SceneName = LoadSceneConst::FRIEND;
//         static constexpr auto Point = MoveScenePoint::FriendTop; // or None if there is no point for it
//         void StartCommand() override { ScreenContext::StartCommand(); ... }
//     };
//     COMPONENT_TYPE(FriendContext, Core::BaseBehaviour);
//
//     FriendContext::Open(MoveScenePoint::Home);
//     FriendContext::Return();
template <class T> class ScreenContext : public Core::GameBaseContext<T> {
public:
    using Callback = Core::BaseBehaviour::Callback;

    // Opens this screen from another one. `then` runs once it is ready, after StartCommand.
    static void Open(const ScreenName& from, Callback then = {}) {
        Screens::Open(T::SceneName, from, std::move(then));
    }
    // Goes back to the screen that opened this one. `then` runs once that screen is shown again.
    static void Return(Callback then = {}) { Screens::Return(T::SceneName, std::move(then)); }
    static std::string OpenedFrom() { return Screens::OpenedFrom(T::SceneName); }

    // Adds a bundle to unload when the player leaves the screen.
    static void AddUnloadList(const std::string& bundleName) {
        Screens::AddUnloadList(T::SceneName, bundleName);
    }
    static void UnloadScene() { Screens::Close(T::SceneName); }

    void StartCommand() override {
        Screens::UnloadLeftovers(T::SceneName);
        Screens::CloseOnMenuUse(T::SceneName);
    }
    void ActiveScene(bool isActive) override {
        if (isActive)
            Screens::CloseOnMenuUse(T::SceneName);
        else
            Screens::CloseMenu();
        Core::GameBaseContext<T>::ActiveScene(isActive);
    }
};

} // namespace Gui
