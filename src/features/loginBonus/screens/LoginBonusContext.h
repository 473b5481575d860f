#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui::Loginbonus {

// What the first start of a day gives, over the home screen. It goes by itself, at once when there is nothing
// to show.
class LoginBonusContext : public Core::GameBaseContext<LoginBonusContext> {
    COMPONENT(LoginBonusContext)
public:
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::Loginbonus
