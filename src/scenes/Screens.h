#pragma once

#include "engine/stage/Component.h"
#include "scenes/MoveScenePoint.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui {

// A screen, by its scene or by any point in it.
struct ScreenName {
    std::string Scene;

    ScreenName(MoveScenePoint point);
    ScreenName(const char* scene) : Scene(scene) {}
    ScreenName(std::string scene) : Scene(std::move(scene)) {}
};

// The way from screen to screen and back. Who asks waits hidden beside the new screen, and is shown again
// when the player returns:
//
//     Screens::Open(MoveScenePoint::BarrackTop, MoveScenePoint::Quest, [] { ... the barrack stands ... });
//     Screens::Return(MoveScenePoint::BarrackTop, [] { ... the quests are back ... });
//
// The player can touch nothing from the call until the other screen stands. One that doesn't come leaves all
// as it was, and one that is still to be built says so.
struct Screens {
    using Callback = std::function<void()>;

    // The new screen closes the loading window when it has all it needs.
    static void Open(const ScreenName& to, const ScreenName& from, Callback then = {});

    // Back to where the player came from: home, when the menu bar has opened the screen or the one that asked
    // for it has gone.
    static void Return(const ScreenName& screen, Callback then = {});
    static void ReturnHome(const ScreenName& screen, Callback then = {}); // past all screens in between
    // Home comes back, or is loaded where it has gone. What was open is up to the caller.
    static void GoHome(Callback arrived);

    static std::string OpenedFrom(const ScreenName& screen);           // the scene; empty: the menu bar
    static std::vector<std::string> WayHome(const ScreenName& screen); // itself, and what waits behind it

    static void Show(const ScreenName& screen, bool isShown); // nothing when it is not there
    static void Close(const ScreenName& screen);              // ends it, and lets go of what it has loaded

    // For ScreenContext
    static void Begin(const ScreenName& screen); // lets go of what it had loaded the last time
    static void AddUnloadList(const ScreenName& screen, const std::string& bundleName);
    static void LeaveWithTheMenu(const ScreenName& screen); // whoever takes the menu bar closes that screen
    static void CloseMenu();

    // For widgets that stand on several screens: what they load goes with the one on which they stand.
    //     m_picture.Show(name, Screens::ListOf(*this), Onto(m_icon));
    static std::function<void(const std::string& bundleName)> ListOf(const Engine::Component& there);
};

} // namespace Gui
