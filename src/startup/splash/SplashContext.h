#pragma once

#include "framework/GameBaseContext.h"

namespace Gui {

class SplashUiView;
class SplashView;

// The splash screen, which comes before the title: first the makers' logos, then health and safety advice.
class SplashContext : public Core::GameBaseContext<SplashContext> {
    COMPONENT(SplashContext)
public:
    void StartCommand() override;

    Engine::Ref<SplashView> view;
    Engine::Ref<SplashUiView> uiView;
};

} // namespace Gui
