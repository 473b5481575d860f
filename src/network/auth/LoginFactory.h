#pragma once

#include "network/auth/LoginBase.h"

namespace Core::Network {

// The login of each edition of the game, started.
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

// The publishing platform's PC edition: like a phone, with the platform's viewer in place of the device.
class LoginLumexExe : public LoginPhone {
public:
    using LoginPhone::LoginPhone;

protected:
    void GetRequestToken() override;
    void GetAccessToken() override;

private:
    bool HasParams() const;
};

// The platform's Android edition proves its user by headers signed for the platform itself.
class LoginLumexAndroid : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void GetRequestToken() override;
    void GetAccessToken() override { AccessTokenFrom("getLumexAccessToken"); }
};

// The platform's web edition asks the page around it. Here is no such page, so that its login fails.
class LoginLumexWeb : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void CheckRegistration() override;
    void GetRequestToken() override;
    void GetAccessToken() override { AccessTokenFrom("getLumexAccessToken"); }
};

// For development inside the editor alone.
class LoginDev : public LoginBase {
public:
    using LoginBase::LoginBase;

protected:
    void GetRequestToken() override;
    void GetAccessToken() override { AccessTokenFrom("getDevAccessToken"); }
};

} // namespace Core::Network
