#include "engine/ProgramWide.h"
#include "engine/time/Clock.h"
#include "network/auth/LoginFactory.h"
#include "server/http/HttpServer.h"

#include <gtest/gtest.h>

#include <map>

namespace NetworkTests {

using Core::Network::AuthManager;
using Core::Network::AuthStore;
using Core::Network::LoginBase;
using Core::Network::LoginFactory;
using Platform = Core::Network::AuthSettings::Platform;

// A phone, and a server with prepared replies to its logins.
class LoginTest : public testing::Test {
protected:
    ~LoginTest() override { Engine::EndProgram(); }

    // Logs in, and returns the calls made, any errors reported, and whether the login is ready.
    std::string LogIn() {
        m_heard.clear();
        const auto session = Engine::MakePtr<AuthManager>(Platform::Phone, "ck", "cs");
        const std::unique_ptr<LoginBase> login = LoginFactory::Execute(
            {.Auth = session,
             .Protocol = "http://",
             .Host = "127.0.0.1",
             .Port = m_server.Port(),
             .UriPrefix = "api/",
             .ResponseFilter = [](const std::string& reply) { return reply == "maintenance"; },
             .ErrorHandler = [this](const std::string& message) { m_heard += "! " + message + " "; },
             .AppVersion = "1008000",
             .ClientPlatform = "ANDROID",
             .WhichAndroid = "android"});
        bool isReady = false;
        while (!(isReady = login->Advance()) && Engine::HttpClient::IsBusy())
            Engine::HttpClient::RunTransfers(std::chrono::milliseconds(100));
        return m_heard + (isReady ? "ready" : "not ready");
    }

    static std::string AccessToken(int64_t lifetime, const std::string& userToken = "u") {
        return R"({"token": "at", "secret": "as", "userToken": ")" + userToken + R"(", "expires": )" +
               std::to_string(static_cast<int64_t>(AuthStore::Now()) + lifetime) + "}";
    }

    std::map<std::string, std::string, std::less<>> Replies{
        {"getPhoneRequestToken", R"({"userId": "42", "token": "rt", "secret": "rs"})"},
        {"getPhoneAccessToken", AccessToken(3600)},
        {"verifySession", "ok"}};

private:
    std::string m_heard;
    Server::HttpServer m_server{0, [this](const Server::HttpRequest& request) {
                                    const std::string call = request.Path.substr(request.Path.rfind('/') + 1);
                                    m_heard += call + " ";
                                    return Server::HttpReply{.Body = Replies[call]};
                                }};
};

TEST_F(LoginTest, APhoneRegistersOnceAndAlwaysFetchesANewAccessToken) {
    EXPECT_EQ(LogIn(), "getPhoneRequestToken getPhoneAccessToken ready");
    Replies["verifySession"] = "ok ";
    Replies["getPhoneAccessToken"] = AccessToken(240);
    EXPECT_EQ(LogIn(), "verifySession getPhoneAccessToken ready");
    EXPECT_EQ(LogIn(), "getPhoneAccessToken ready");
}

TEST_F(LoginTest, DeviceWithAMismatchedTokenRegistersAgain) {
    LogIn();
    Replies["getPhoneAccessToken"] = AccessToken(3600, "v");
    EXPECT_TRUE(LogIn().ends_with("! Error not found user token: the server sent a different one than "
                                  "before not ready"));
    EXPECT_EQ(LogIn(), "getPhoneRequestToken getPhoneAccessToken ready");
}

TEST_F(LoginTest, RepliesThatCannotBeUsedAreReportedWithoutTheirTokens) {
    Replies["getPhoneRequestToken"] = "maintenance";
    EXPECT_EQ(LogIn(), "getPhoneRequestToken not ready");
    for (const char* reply : {"<html>", R"({"userId": "42", "token": "rt"})"}) {
        Replies["getPhoneRequestToken"] = reply;
        EXPECT_EQ(LogIn(),
                  "getPhoneRequestToken ! Error parsing req token: the reply is incomplete not ready");
    }
}

TEST_F(LoginTest, SixthLoginInAMinuteIsReportedButAllowed) {
    for (int i = 0; i < 5; ++i) EXPECT_FALSE(LogIn().starts_with('!'));
    const std::string sixth = LogIn();
    EXPECT_TRUE(sixth.starts_with("! Blocking registration spam ") && sixth.ends_with("AccessToken ready"))
        << sixth;
    Engine::Clock::Advance(61);
    EXPECT_FALSE(LogIn().starts_with('!'));
}

} // namespace NetworkTests
