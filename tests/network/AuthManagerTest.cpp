#include "network/auth/AuthManager.h"

#include "engine/ProgramWide.h"
#include "engine/security/Ciphers.h"
#include "engine/storage/Preferences.h"
#include "engine/time/Clock.h"

#include <gtest/gtest.h>

namespace NetworkTests {

using Core::Network::AuthManager;
using Core::Network::AuthStore;
using Engine::Preferences;
using Platform = Core::Network::AuthSettings::Platform;

class AuthManagerTest : public testing::Test {
protected:
    AuthManagerTest() { Engine::Clock::SetDeviceMilliseconds(1'700'000'000'000); }
    ~AuthManagerTest() override { Engine::EndProgram(); }

    static std::string Sign(const AuthManager& session, const std::string& url,
                            const Engine::HttpForm& form = {}, const std::string& method = "GET") {
        return session.GetAuthHeader(method, url, form, "1234567", "1700000000");
    }
};

bool Holds(const std::string& header, const std::string& part) {
    return header.find(part) != std::string::npos;
}

// The expected signatures were computed independently of this program.
TEST_F(AuthManagerTest, SignsWithTheCurrentCredentials) {
    AuthManager newcomer(Platform::Phone, "ck", "cs");
    const std::string api = "http://127.0.0.1:8080/api/";
    const std::string first = Sign(newcomer, api + "auth/getPhoneRequestToken");
    EXPECT_TRUE(
        Holds(first, R"(xoauth_requestor_id="dummy",oauth_signature="4zYfT7uIflBxM%2FUVI26U7rEN73c%3D")"))
        << first;
    EXPECT_FALSE(Holds(first, "oauth_token"));

    AuthManager session(Platform::Phone, "ck", "c&s");
    session.Store().SaveUserId("42");
    session.Store().SetRequestCredentials("rt", "rs");
    EXPECT_TRUE(Holds(Sign(session, api + "auth/getPhoneAccessToken"), R"(oauth_token="rt")"));
    EXPECT_FALSE(Holds(Sign(session, api + "auth/verifySession"), "oauth_token"));

    session.Store().SetAccessCredentials("at", "t/s", AuthStore::Now() + 3600);
    Engine::HttpForm form;
    form.Add("userName", "é +*");
    form.Add("bgmVolume", "");
    EXPECT_EQ(Sign(session, api + "user/updateConfig", form, "POST"),
              R"(OAuth realm="Users",bgmVolume="",oauth_consumer_key="ck",oauth_nonce="1234567",)"
              R"(oauth_signature_method="HMAC-SHA1",oauth_timestamp="1700000000",oauth_token="at",)"
              R"(oauth_version="1.0",userName="%C3%A9%20%2B%2A",xclient_host="127.0.0.1%3A8080",)"
              R"(xoauth_requestor_id="42",oauth_signature="oj8gJQac6aUbJL%2Bvf5ioCJPwrg4%3D")");

    session.SetCustomAuthParams({"43", "other", "os", "moved", "ms"});
    const std::string moved = Sign(session, api + "user/login");
    for (const char* part : {R"(oauth_consumer_key="other")", R"(oauth_token="moved")", R"(id="43")"})
        EXPECT_TRUE(Holds(moved, part)) << moved;
    session.ResetCustomAuthParams();
    EXPECT_TRUE(Holds(Sign(session, api + "user/login"), R"(oauth_token="at")"));

    for (const char* name : {"userName", "oauth_token", "xoauth_requestor_id", "xclient_host"}) {
        Engine::HttpForm doubled = form;
        doubled.Add(name, "x");
        EXPECT_THROW(Sign(session, api + "user/login", doubled), std::invalid_argument) << name;
    }
}

TEST_F(AuthManagerTest, HeaderNamesHostAndPort) {
    const AuthManager session(Platform::Phone, "ck", "cs");
    const std::pair<const char*, const char*> cases[] = {{"http://[::1]:8080/a", "%5B%3A%3A1%5D%3A8080"},
                                                         {"https://[::1]/a", "%5B%3A%3A1%5D%3A443"},
                                                         {"https://game.example/a:b", "game.example%3A443"},
                                                         {"http://localhost", "localhost%3A80"}};
    for (const auto& [url, host] : cases)
        EXPECT_TRUE(Holds(Sign(session, url), "xclient_host=\"" + std::string(host) + '"')) << url;
}

TEST_F(AuthManagerTest, ReadsCredentialsSavedByEarlierVersions) {
    const std::string seedName = Engine::Base64::Encode(Engine::HmacSha1("cs&cs", "seed"));
    Preferences::Current().SetText(seedName, "AAAAAAAAAAAAAAAAAAAAAA==");
    AuthStore store("ck", "cs", Platform::Phone);
    store.SaveUserId("42");
    const std::string name = "qDby6YbVRuMLZXfTZwXvhA3QwpQ=";
    EXPECT_NE(Preferences::Current().GetText(name), "");
    EXPECT_NE(Preferences::Current().GetText(name), "42");
    EXPECT_EQ(AuthStore("ck", "cs", Platform::Phone).UserId(), "42");
    EXPECT_EQ(AuthStore("ck", "other", Platform::Phone).UserId(), "");
    Preferences::Current().SetText(name, "bm8gY2lwaGVy");
    EXPECT_EQ(store.UserId(), "");
}

TEST_F(AuthManagerTest, OnlyPhonesKeepTheRequestTokenAfterASession) {
    for (const Platform platform : {Platform::Phone, Platform::AmazonAndroid}) {
        AuthStore store("ck", "cs", platform);
        EXPECT_TRUE(store.AccessNeedsRenewal());
        store.SaveUserId("42");
        store.SetRequestCredentials("rt", "rs");
        store.SetAccessCredentials("at", "as", AuthStore::Now() + 300);
        EXPECT_FALSE(store.AccessNeedsRenewal());
        store.SaveUserId("42");
        EXPECT_TRUE(store.Registered());

        // Half seconds are rounded to the even second, so the time is still the same.
        Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 500);
        EXPECT_FALSE(store.AccessNeedsRenewal());
        Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 500);
        EXPECT_TRUE(store.AccessNeedsRenewal());
        Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 1000);

        store.SaveUserId("42");
        EXPECT_FALSE(store.Registered() || store.SessionVerified());
        EXPECT_EQ(store.HasRequestToken(), platform == Platform::Phone);
    }
}

} // namespace NetworkTests
