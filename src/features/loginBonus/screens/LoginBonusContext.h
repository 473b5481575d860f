#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui::Loginbonus {

// Shows the day's login bonus over the home screen. Closes itself, at once if there is nothing to show.
class LoginBonusContext : public Core::GameBaseContext<LoginBonusContext> {
    COMPONENT(LoginBonusContext)
public:
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::Loginbonus
