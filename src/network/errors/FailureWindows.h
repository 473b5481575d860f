#pragma once

#include <functional>
#include <memory>
#include <string>

namespace Core::Network {

// What the player sees of a failure. The screens stand above this folder and bring their windows when the
// program starts; until then a failure is a line in the log.
class FailureWindows {
public:
    static FailureWindows& Current();
    static void SetCurrent(std::shared_ptr<FailureWindows> windows); // until the program ends
    virtual ~FailureWindows() = default;

    // The one way on leads back to the title, and everything is reset. The code is printed under the message;
    // it may be empty.
    virtual void ShowFatal(const std::string& message, const std::string& code);
    // One button, and play goes on.
    virtual void ShowAlert(const std::string& message);
    // There is nothing to tell, and play goes on.
    virtual void ShowNothing() {}
    // The request that failed once more, or back to the title.
    virtual void ShowRetry(const std::string& message, std::function<void()> retry);
    // The server lets this device's player no longer in. Back to the title, or as a new player there.
    virtual void ShowRefusedLogin(const std::string& message, std::function<void()> beginAnew);
    // To the store's page, and back to the title; everything is reset.
    virtual void ShowAppUpdate(const std::string& message);
};

} // namespace Core::Network
