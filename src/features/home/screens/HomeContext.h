#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui {

// The home screen. It waits hidden while another screen is open beside it.
class HomeContext : public Core::GameBaseContext<HomeContext> {
    COMPONENT(HomeContext)
public:
    static void AddUnloadList(const std::string& bundleName); // what it lets go of when it hides or ends

    void Init() override;
    void NotifyDestroy() override;
    void ActiveScene(bool isActive) override;
};

} // namespace Gui
