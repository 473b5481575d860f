#pragma once

#include "engine/stage/Component.h"
#include "scenes/MoveScenePoint.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui {

// Names a screen, either by its scene or by any point in it.
struct ScreenName {
    std::string Scene;

    ScreenName(MoveScenePoint point);
    ScreenName(const char* scene) : Scene(scene) {}
    ScreenName(std::string scene) : Scene(std::move(scene)) {}
};

// Navigation from screen to screen and back. The current screen stays loaded but hidden, and is shown again
// when the player returns:
//
//     Screens::Open(MoveScenePoint::BarrackTop, MoveScenePoint::Quest, [] { ... the barrack is open ... });
//     Screens::Return(MoveScenePoint::BarrackTop, [] { ... the quests are back ... });
//
// Touches are blocked from the call until the other screen is ready. If it can't be loaded, the player stays
// on the current screen and sees a message.
struct Screens {
    using Callback = std::function<void()>;

    // The new screen must close the loading window when it is ready.
    static void Open(const ScreenName& to, const ScreenName& from, Callback then = {});

    // Goes back to the screen that opened this one, or home if that was the menu bar or is no longer loaded.
    static void Return(const ScreenName& screen, Callback then = {});
    static void ReturnHome(const ScreenName& screen, Callback then = {}); // closes all screens in between
    // Shows the home screen, loading it if necessary. The caller must close the other screens.
    static void GoHome(Callback arrived);

    static std::string OpenedFrom(const ScreenName& screen);             // its scene; empty for the menu bar
    static std::vector<std::string> BackStack(const ScreenName& screen); // it and the screens behind it

    static void Show(const ScreenName& screen, bool isShown); // does nothing if it isn't loaded
    static void Close(const ScreenName& screen);              // unloads it and its bundles

    // For ScreenContext
    static void UnloadLeftovers(const ScreenName& screen); // unloads bundles left over from the last time
    static void AddUnloadList(const ScreenName& screen, const std::string& bundleName);
    static void CloseOnMenuUse(const ScreenName& screen); // closes it when the player uses the menu bar
    static void CloseMenu();

    // For widgets used on several screens: unloads their bundles together with the screen that they are on.
    //     m_picture.Show(name, Screens::UnloadListOf(*this), IntoImage(m_icon));
    static std::function<void(const std::string& bundleName)> UnloadListOf(const Engine::Component& there);
};

} // namespace Gui
