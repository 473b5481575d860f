#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace Core::Network {

class AuthManager;

// How players sign in, and the parameters of a login.
struct AuthSettings {
    // The editions of the game. This build is the phone edition.
    enum class Platform { Dev, LumexWeb, LumexAndroid, LumexExe, Phone, AmazonAndroid };

    // Parameters that the publishing platform's own programs pass to its editions of the game.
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
        std::function<bool(const std::string& reply)> ResponseFilter; // true if it has handled the reply
        std::function<void(const std::string& message)> ErrorHandler;
        std::string AppVersion, ClientPlatform, WhichAndroid;
        std::optional<LoginParamsLumexAndroid> LumexAndroid;
        std::optional<LoginParamsLumexExe> LumexExe;
    };
};

} // namespace Core::Network
