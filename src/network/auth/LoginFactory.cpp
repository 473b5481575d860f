#include "network/auth/LoginFactory.h"

#include "engine/platform/Platform.h"

namespace Core::Network {

std::unique_ptr<LoginBase> LoginFactory::Execute(AuthSettings::LoginParams params) {
    using Platform = AuthSettings::Platform;
    const Platform platform = params.Auth->Platform();
    std::unique_ptr<LoginBase> login;
    switch (platform) {
    case Platform::Dev:
        login = std::make_unique<LoginDev>(std::move(params));
        break;
    case Platform::LumexWeb:
        login = std::make_unique<LoginLumexWeb>(std::move(params));
        break;
    case Platform::LumexAndroid:
        login = std::make_unique<LoginLumexAndroid>(std::move(params));
        break;
    case Platform::LumexExe:
        login = std::make_unique<LoginLumexExe>(std::move(params));
        break;
    case Platform::Phone:
    case Platform::AmazonAndroid:
        login = std::make_unique<LoginPhone>(std::move(params));
        break;
    }
    if (!login) throw std::invalid_argument("Unexpected login platform");
    login->Start();
    return login;
}

void LoginPhone::CheckRegistration() {
    Store().SetSessionVerified(false);
    if (!Store().HasRequestToken())
        GetRequestToken();
    else if (Store().Registered() && !Store().AccessNeedsRenewal())
        VerifySession();
    else
        GetAccessToken();
}

void LoginPhone::GetRequestToken() {
    if (Store().HasRequestToken())
        Fail("Phone request token cannot be reissued");
    else
        FetchRequestToken("getPhoneRequestToken");
}

void LoginPhone::GetAccessToken() {
    Store().SetAccessCredentials("", "", /*expires=*/0);
    FetchAccessToken("getPhoneAccessToken");
}

// Whatever the result, each login ends with a new access token.
void LoginPhone::SessionVerified(bool isVerified) {
    Store().SetSessionVerified(isVerified);
    GetAccessToken();
}

bool LoginLumexExe::HasParams() const {
    if (m_params.LumexExe) return true;
    Fail("Lumex Exe Params are missing to proceed");
    return false;
}

void LoginLumexExe::GetRequestToken() {
    if (!HasParams()) return;
    if (Store().HasRequestToken()) return Fail("Lumex Exe request token cannot be reissued");
    Store().LumexExeUserNeedsLogin(m_params.LumexExe->ViewerId, m_params.LumexExe->OnetimeToken);
    FetchRequestToken("getLumexExeRequestToken");
}

void LoginLumexExe::GetAccessToken() {
    if (!HasParams()) return;
    Store().SetAccessCredentials("", "", /*expires=*/0);
    Store().LumexExeUserNeedsLogin(m_params.LumexExe->ViewerId, m_params.LumexExe->OnetimeToken);
    FetchAccessToken("getLumexExeAccessToken");
}

void LoginLumexAndroid::GetRequestToken() {
    Store().ClearCredentials();
    if (!m_params.LumexAndroid || m_params.LumexAndroid->UserId.empty())
        return Fail("lumexAndroidParams not received for android login");
    const AuthSettings::LoginParamsLumexAndroid& platform = *m_params.LumexAndroid;
    Store().LumexUserNeedsLogin(platform.UserId); // stores the id
    // The headers are signed as for the platform's own address of the current user, with its credentials.
    AuthManager session(AuthSettings::Platform::LumexAndroid, Store().ConsumerKey(),
                        Store().ConsumerSecret());
    session.SetCustomAuthParams({.UserId = platform.UserId,
                                 .ConsumerKey = platform.ConsumerKey,
                                 .ConsumerSecret = platform.ConsumerSecret,
                                 .AccessToken = platform.AccessToken,
                                 .AccessSecret = platform.AccessSecret});
    std::string base = platform.RestUriBase;
    while (base.ends_with('/')) base.pop_back();
    FetchRequestTokenWith("getLumexAndroidRequestToken",
                          session.GetSignedHeaders({}, "GET", base + "/people/@me/@self"));
}

void LoginLumexWeb::CheckRegistration() {
    Store().SetSessionVerified(false);
    Fail("LUMEX web login only works on the platform's web page");
}

void LoginLumexWeb::GetRequestToken() {
    Store().ClearCredentials();
    Fail("LUMEX web login only works on the platform's web page");
}

void LoginDev::GetRequestToken() {
    if (!Engine::Platform::IsInsideEditor()) return Fail("Dev request token not enabled outside editor");
    Store().ClearCredentials();
    FetchRequestToken("getDevRequestToken");
}

} // namespace Core::Network
