#pragma once

#include "network/auth/LoginBase.h"

namespace Core::Network {

// Creates and starts the login for the session's edition of the game.
struct LoginFactory {
    static std::unique_ptr<LoginBase> Execute(AuthSettings::LoginParams params);
};

// A phone registers once and fetches a new access token at every login.
class LoginPhone : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void CheckRegistration() override;
    void GetRequestToken() override;
    void GetAccessToken() override;
    void SessionVerified(bool isVerified) override;
};

// The publishing platform's PC edition: like a phone, but registers the platform's user, not the device.
class LoginLumexExe : public LoginPhone {
public:
    using LoginPhone::LoginPhone;

protected:
    void GetRequestToken() override;
    void GetAccessToken() override;

private:
    bool HasParams() const;
};

// The platform's Android edition. Identifies the user with headers signed for the platform's own API.
class LoginLumexAndroid : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void GetRequestToken() override;
    void GetAccessToken() override { FetchAccessToken("getLumexAccessToken"); }
};

// The platform's web edition needs a web page around it. There is none here, so its login always fails.
class LoginLumexWeb : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void CheckRegistration() override;
    void GetRequestToken() override;
    void GetAccessToken() override { FetchAccessToken("getLumexAccessToken"); }
};

// For development, inside the editor only.
class LoginDev : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void GetRequestToken() override;
    void GetAccessToken() override { FetchAccessToken("getDevAccessToken"); }
};

} // namespace Core::Network
