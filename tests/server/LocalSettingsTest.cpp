#include "tools/settings/LocalSettings.h"

#include "Places.h"
#include "server/Settings.h"
#include "tools/pack/Files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace {

TEST(LocalSettings, KeepsGeneratedKeysAndAChangedPort) {
    const std::filesystem::path copy = std::filesystem::path(testing::TempDir()) / "velmora-settings.yaml";
    const std::filesystem::path plain = VELMORA_SOURCE_DIR "/content/settings/local.yaml";
    std::filesystem::remove(copy);
    EXPECT_THROW(Server::ReadConsumers(plain), std::runtime_error);

    Tools::PrepareLocalSettings(plain, copy);
    const auto consumers = Server::ReadConsumers(copy);
    EXPECT_EQ(consumers.size(), 2U);
    EXPECT_EQ(std::filesystem::status(copy).permissions(), std::filesystem::perms(0600));

    std::string text = Tools::ReadFile(copy);
    text.replace(text.find("PortHttp: 8484"), 14, "PortHttp: 8485");
    std::ofstream(copy) << text;
    Tools::PrepareLocalSettings(plain, copy);
    EXPECT_EQ(Server::ReadConsumers(copy), consumers);
    text = Tools::ReadFile(copy);
    EXPECT_NE(text.find("AbPort: 8485"), std::string::npos);
    EXPECT_NE(text.find("Html: http://127.0.0.1:8485/"), std::string::npos);
    std::filesystem::remove(copy);
}

} // namespace
