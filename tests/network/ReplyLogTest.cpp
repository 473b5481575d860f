#include "network/requests/ReplyLog.h"

#include "engine/Log.h"

#include <gtest/gtest.h>

namespace NetworkTests {

TEST(ReplyLog, LogsRepliesWithoutCredentials) {
    std::string log;
    Engine::Log::SetListener([](Engine::LogLevel, std::string_view message,
                                void* text) { static_cast<std::string*>(text)->append(message); },
                             &log);
    const Engine::Json reply = Engine::Json::Parse(
        R"({"status": 1000, "userName": "ミナ", "accessToken": "hidden", "deep": [{"password": "hidden"}]})");
    Core::Network::LogReply("user/login", reply);
    EXPECT_NE(log.find("user/login"), log.npos);
    EXPECT_NE(log.find("ミナ"), log.npos);
    Core::Network::LogReply("accountTransfer/phoneToPhone/prepare",
                            Engine::Json::Parse(R"({"id": "hidden"})"));
    EXPECT_EQ(log.find("hidden"), log.npos) << log;
    Engine::Log::SetListener(nullptr, nullptr);
}

} // namespace NetworkTests
