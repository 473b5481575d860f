#pragma once

#include "framework/GameBaseContext.h"

namespace Gui {

class SplashUiView;
class SplashView;

// The way from the start to the title: the makers' logos, then a word to the player.
class SplashContext : public Core::GameBaseContext<SplashContext> {
    COMPONENT(SplashContext)
public:
    void StartCommand() override;

    Engine::Ref<SplashView> view;
    Engine::Ref<SplashUiView> uiView;
};

} // namespace Gui
