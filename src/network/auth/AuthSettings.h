#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace Core::Network {

class AuthManager;

// How players sign in, and what a login is given for it.
struct AuthSettings {
    // The editions of the game; this build's players use a phone.
    enum class Platform { Dev, LumexWeb, LumexAndroid, LumexExe, Phone, AmazonAndroid };

    // What the publishing platform's own programs hand over to its editions.
    struct LoginParamsLumexAndroid {
        std::string RestUriBase, UserId, ConsumerKey, ConsumerSecret, AccessToken, AccessSecret;
    };
    struct LoginParamsLumexExe {
        std::string ViewerId, OnetimeToken;
    };

    struct LoginParams {
        Engine::Ptr<AuthManager> Auth;
        std::string Protocol, Host;
        int32_t Port = 0;
        std::string UriPrefix;
        std::function<bool(const std::string& reply)> ResponseFilter; // true when it has dealt with the reply
        std::function<void(const std::string& message)> ErrorHandler;
        std::string AppVersion, ClientPlatform, WhichAndroid;
        std::optional<LoginParamsLumexAndroid> LumexAndroid;
        std::optional<LoginParamsLumexExe> LumexExe;
    };
};

} // namespace Core::Network
