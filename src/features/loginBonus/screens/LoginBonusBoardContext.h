#pragma once

#include "engine/Ptr.h"
#include "framework/GameBaseContext.h"

#include <string>
#include <vector>

namespace CoreManager::LoginBonus {
struct LoginBonusModel;
}

namespace Gui::Loginbonus {

// Shows login bonuses over the current screen, with a page for each.
class LoginBonusBoardContext : public Core::GameBaseContext<LoginBonusBoardContext> {
    COMPONENT(LoginBonusBoardContext)
public:
    using Bonuses = std::vector<Engine::Ptr<CoreManager::LoginBonus::LoginBonusModel>>;

    static void Open(); // this month's; if there are none, a popup says so
    static void Open(const Bonuses& bonuses);
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::Loginbonus
