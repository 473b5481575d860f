#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui::Loginbonus {

// Shows this month's login bonuses over the current screen. If there are none, a popup says so.
class LoginBonusBoardContext : public Core::GameBaseContext<LoginBonusBoardContext> {
    COMPONENT(LoginBonusBoardContext)
public:
    static void Open();
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::Loginbonus
