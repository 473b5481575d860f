#pragma once

#include "framework/GameBaseContext.h"

namespace Gui {

// The home screen. It waits hidden while another screen is open beside it.
class HomeContext : public Core::GameBaseContext<HomeContext> {
    COMPONENT(HomeContext)
public:
    void ActiveScene(bool isActive) override;
};

} // namespace Gui
