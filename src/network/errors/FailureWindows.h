#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Core::Network {

// The windows that show errors to the player. This folder does not depend on the screens, so they set the
// windows when the program starts; until then, errors are only logged.
class FailureWindows {
public:
    static FailureWindows& Current();
    static void SetCurrent(std::shared_ptr<FailureWindows> windows); // until the program ends
    virtual ~FailureWindows() = default;

    // The player can only return to the title, and everything is reset. The code is shown below the message
    // and may be empty.
    virtual void ShowFatal(const std::string& message, const std::string& code);
    // The player closes the window and plays on.
    virtual void ShowAlert(const std::string& message);
    // There is nothing to show, and the player plays on.
    virtual void ShowNothing() {}
    // Offers to repeat the failed request or to return to the title.
    virtual void ShowRetry(const std::string& message, std::function<void()> retry);
    // For a player whom the server rejects. Offers to return to the title, as this player or as a new one.
    virtual void ShowRefusedLogin(const std::string& message, std::function<void()> startOver);
    // Opens the store's page and returns to the title; everything is reset.
    virtual void ShowAppUpdate(const std::string& message);
};

} // namespace Core::Network
