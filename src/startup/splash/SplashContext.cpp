#include "startup/splash/SplashContext.h"

#include "startup/splash/SplashUiView.h"
#include "startup/splash/SplashView.h"

namespace Gui {

COMPONENT_TYPE(SplashContext, Core::BaseBehaviour);

void SplashContext::StartCommand() {
    view = Host().GetComponentBelow<SplashView>();
    uiView = Host().GetComponentBelow<SplashUiView>();
    view->InitiallizeFromService();
}

} // namespace Gui
