#include "engine/Log.h"

#include <gtest/gtest.h>

namespace {

TEST(LogTest, ListenersHearEveryLineEvenWhileTheLogIsSilent) {
    std::vector<std::string> heard;
    Engine::Log::SetListener(
        [](Engine::LogLevel, std::string_view message, void* context) {
            static_cast<std::vector<std::string>*>(context)->emplace_back(message);
        },
        &heard);
    Engine::Log::SetEnabled(false);
    Engine::Log::Error("<color=red>gone</color>");
    Engine::Log::SetEnabled(true);
    Engine::Log::SetListener(nullptr, nullptr);
    EXPECT_EQ(heard, std::vector<std::string>{"<color=red>gone</color>"});
}

} // namespace
