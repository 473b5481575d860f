#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui::Loginbonus {

// This month's login bonuses to look at, over any screen. Without one a window says so.
class LoginBonusBoardContext : public Core::GameBaseContext<LoginBonusBoardContext> {
    COMPONENT(LoginBonusBoardContext)
public:
    static void Open();
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::Loginbonus
