#pragma once

#include "framework/GameBaseContext.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

// As the boot scene's root does.
class StaysLoaded : public Engine::Component {
    COMPONENT(StaysLoaded)
public:
    void OnCreated() override { Engine::Stage::Current().GetScenes().KeepForever(Host()); }
};

// Any other screen.
class ScreenForTests : public Core::SceneRoot {
    COMPONENT(ScreenForTests)
};

// Hears what the menu bar tells a home screen.
class HomeForTests : public Core::SceneRoot {
    COMPONENT(HomeForTests)
public:
    int Returns = 0;
    void ActiveScene(bool isActive) override {
        Returns += isActive;
        SceneRoot::ActiveScene(isActive);
    }
};

// Somebody in front of a quiet home screen, with all that stands over it.
class SceneWorld : public Player {
public:
    explicit SceneWorld(Engine::Window::Format format = Engine::Window::Formats[0]);
};

} // namespace Play
