#pragma once

#include "framework/GameBaseContext.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

// Survives scene changes, like the root of the boot scene.
class StaysLoaded : public Engine::Component {
    COMPONENT(StaysLoaded)
public:
    void OnCreated() override { Engine::Stage::Current().GetScenes().KeepForever(Host()); }
};

// The root of any screen other than home.
class ScreenForTests : public Core::SceneRoot {
    COMPONENT(ScreenForTests)
};

// The root of the home screen. It counts how often the screen is shown again.
class HomeForTests : public Core::SceneRoot {
    COMPONENT(HomeForTests)
public:
    int Returns = 0;
    void ActiveScene(bool isActive) override {
        Returns += isActive;
        SceneRoot::ActiveScene(isActive);
    }
};

// A player on an empty home screen, with the menu bar and all other overlays loaded.
class SceneWorld : public Player {
public:
    explicit SceneWorld(Engine::Window::Format format = Engine::Window::Formats[0]);
};

} // namespace Play
