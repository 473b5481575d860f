#pragma once

#include "framework/GameBaseContext.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/Screens.h"

namespace Gui {

// The root of a screen that opens over another one and lets go of all that it has loaded when the player
// leaves it, by its own way or by the menu bar:
//
//     class FriendContext : public ScreenContext<FriendContext> {
//         COMPONENT(FriendContext)
//     public:
//         static constexpr auto SceneName = LoadSceneConst::FRIEND;
//         static constexpr auto Point = MoveScenePoint::FriendTop; // or None, where no point leads there
//         void StartCommand() override { ScreenContext::StartCommand(); ... }
//     };
//     COMPONENT_TYPE(FriendContext, Core::BaseBehaviour);
//
//     FriendContext::Open(MoveScenePoint::Home);
//     FriendContext::Return();
template <class T> class ScreenContext : public Core::GameBaseContext<T> {
public:
    using Callback = Core::BaseBehaviour::Callback;

    // From where, and what happens once this screen stands. StartCommand has run by then.
    static void Open(const ScreenName& from, Callback then = {}) {
        Screens::Open(T::SceneName, from, std::move(then));
    }
    // Back there, and what happens once that screen is shown again.
    static void Return(Callback then = {}) { Screens::Return(T::SceneName, std::move(then)); }
    static std::string OpenedFrom() { return Screens::OpenedFrom(T::SceneName); }

    // What to let go of.
    static void AddUnloadList(const std::string& bundleName) {
        Screens::AddUnloadList(T::SceneName, bundleName);
    }
    static void UnloadScene() { Screens::Close(T::SceneName); }

    void StartCommand() override {
        Screens::Begin(T::SceneName);
        Screens::LeaveWithTheMenu(T::SceneName);
    }
    void ActiveScene(bool isActive) override {
        if (isActive)
            Screens::LeaveWithTheMenu(T::SceneName);
        else
            Screens::CloseMenu();
        Core::GameBaseContext<T>::ActiveScene(isActive);
    }
};

} // namespace Gui
