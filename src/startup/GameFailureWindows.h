#pragma once

#include "network/errors/FailureWindows.h"

#include <vector>

namespace Gui {

// Shows failures to the player, in the window for fatal errors or in the message box.
class GameFailureWindows : public Core::Network::FailureWindows {
public:
    void ShowFatal(const std::string& message, const std::string& code) override;
    void ShowAlert(const std::string& message) override;
    void ShowNothing() override;
    void ShowRetry(const std::string& message, std::function<void()> retry) override;
    void ShowRefusedLogin(const std::string& message, std::function<void()> startOver) override;
    void ShowAppUpdate(const std::string& message) override;

private:
    std::vector<std::function<void()>> m_retries; // all waiting for the player's decision
};

} // namespace Gui
