#include "network/errors/ErrorManager.h"

#include "engine/stage/SceneObject.h"
#include "framework/LibraryManager.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace NetworkTests {

using Core::Network::ErrorManager;
using Core::Network::LoginErrorRouter;
using Core::Network::SpecialResponseHandler;

class ErrorManagerTest : public testing::Test {
protected:
    ErrorManagerTest() {
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<ErrorManager>());
        Core::Network::FailureWindows::SetCurrent(m_failures);
    }
    ~ErrorManagerTest() override { Engine::EndProgram(); }

    // Returns the last window shown since the previous call, such as "fatal 1004"; empty if there was none.
    std::string Shown() {
        const std::string shown = m_failures->Shown.empty() ? "" : m_failures->Shown.back();
        m_failures->Shown.clear();
        return shown;
    }

    std::shared_ptr<NotedFailures> m_failures = std::make_shared<NotedFailures>();
};

TEST_F(ErrorManagerTest, StatusDeterminesTheErrorWindow) {
    const std::string systemText =
        "システムエラーが発生しました\nしばらくお待ちの上\n再度タイトルからやり直してください";
    const std::string unknownText = "エラーが発生しました\n改善されない場合、下記の番号を記載し\n"
                                    "お問い合わせフォームからお問い合わせください\nエラー番号";
    struct Case {
        int32_t Status;
        std::string Shown, Text;
    };
    const Case cases[] = {
        {1001, "fatal 1001", systemText},
        {1004, "fatal 1004", unknownText},
        {3000, "fatal ", systemText},
        {4000, "update", systemText},
        {7000, "fatal ", "ゲームデータの取得に失敗しました\nしばらくお待ちの上\nアクセスし直してください"},
        {10001, "fatal 10001", systemText + "\nエラー番号"},
        {10022, "alert スタミナが足りません", "スタミナが足りません"},
        {10025, "fatal 10025", unknownText},
        {10043, "", ""},
    };
    for (const Case& tried : cases) {
        m_failures->LastMessage.clear();
        ErrorManager::Instance()->OpenSystemErrorPopup(tried.Status);
        EXPECT_EQ(Shown(), tried.Shown) << tried.Status;
        EXPECT_EQ(m_failures->LastMessage, tried.Text) << tried.Status;
    }
}

TEST_F(ErrorManagerTest, MaintenanceMessageIsFilledFromTheReply) {
    ErrorManager::Instance()->OpenMaintenancePopup(3000, Engine::Json::Parse(R"({"arg2":"臨時","arg3":7})"));
    EXPECT_EQ(m_failures->LastMessage,
              "\nただいま臨時メンテナンス中です。\n恐れ入りますが、メンテナンス終了まで\nお待ちください。");
}

TEST_F(ErrorManagerTest, OnlyForbiddenLoginsAreReportedAsBlocked) {
    const auto blocked = [&](const std::string& url, const std::string& error) {
        LoginErrorRouter::Send("Registration failed. URL: " + url + " Error: " + error);
        return Shown() == "fatal "; // other failed logins show a code
    };
    EXPECT_TRUE(blocked("http://a/api/auth/getPhoneAccessToken", "HTTP/1.1 403 Forbidden"));
    EXPECT_TRUE(blocked("http://a/api/auth/getPhoneRequestToken", "Forbidden"));
    EXPECT_FALSE(blocked("http://a/api/auth/verifySession", "403"));
    EXPECT_FALSE(blocked("http://a:8403/api/auth/getPhoneAccessToken", "500"));
}

TEST_F(ErrorManagerTest, RecognisesOnlyExactSpecialReplies) {
    const std::pair<const char*, const char*> cases[] = {
        {"503", "fatal "}, {"maintenance", "fatal "}, {"403", "fatal "},  {"forceupdate", "update"},
        {"", ""},          {"maintenance ", ""},      {"Maintenance", ""}};
    for (const auto& [reply, shown] : cases) {
        EXPECT_EQ(SpecialResponseHandler::Filter(reply), *shown != 0) << reply;
        EXPECT_EQ(Shown(), shown) << reply;
    }
}

} // namespace NetworkTests
