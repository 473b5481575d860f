#include "tools/settings/LocalSettings.h"

#include "Places.h"
#include "server/Settings.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace {

TEST(LocalSettings, KeysAreMadeOnceAndKept) {
    const std::filesystem::path copy = std::filesystem::path(testing::TempDir()) / "velmora-settings.yaml";
    const std::filesystem::path plain = VELMORA_SOURCE_DIR "/content/settings/local.yaml";
    std::filesystem::remove(copy);
    EXPECT_THROW(Server::ReadConsumers(plain), std::runtime_error);

    Tools::PrepareLocalSettings(plain, copy);
    const auto consumers = Server::ReadConsumers(copy);
    EXPECT_EQ(consumers.size(), 2U);
    EXPECT_EQ(std::filesystem::status(copy).permissions(), std::filesystem::perms(0600));

    Tools::PrepareLocalSettings(plain, copy);
    EXPECT_EQ(Server::ReadConsumers(copy), consumers);
    std::filesystem::remove(copy);
}

} // namespace
