#include "network/settings/ExternalSettingsStore.h"

#include "engine/Log.h"
#include "engine/security/Ciphers.h"
#include "network/settings/UserBuildSettingConst.h"
#include "tests/engine/data/Fuzzer.h"
#include "tools/settings/EnvironmentAsset.h"

#include <gtest/gtest.h>

#include <SettingsCipher.h>

namespace NetworkTests {

using Core::Network::ExternalSettingsStore;
using Core::Network::UserBuildSettingConst;

class ExternalSettingsStoreTest : public testing::Test {
protected:
    ~ExternalSettingsStoreTest() override { Engine::EndProgram(); }

    // Returns the server's name as the game reads it from these settings.
    static std::string Read(const std::string& asset) {
        ExternalSettingsStore::Instance().ReplaceExternalSettings(asset);
        std::string server = "the callback was not called";
        ExternalSettingsStore::Instance().CheckForExternalSettings(
            [&] { server = UserBuildSettingConst::Instance().ServerName(); });
        return server;
    }
};

TEST_F(ExternalSettingsStoreTest, ReadsPlainAndEncryptedSettingsOfThisBuild) {
    EXPECT_THROW(UserBuildSettingConst::Instance(), std::logic_error);
    EXPECT_THROW(Read(R"({"ServerName": ""})"), std::logic_error);
    EXPECT_THROW(Read("<html>"), std::logic_error);

    const std::string settings = R"({"ServerName": "game.example", "Log": true})";
    EXPECT_EQ(Read(settings), "game.example");
    const auto make = [&](std::string_view key) {
        return Tools::MakeEnvironmentAsset(settings, key, SettingsCipher::Vector);
    };
    std::string asset = make(SettingsCipher::Key);
    EXPECT_EQ(Read(asset), "game.example");
    EXPECT_EQ(Read(asset.insert(asset.size() - 2, ":more")), "game.example");
    const std::string otherKey = Engine::Base64::Encode(std::string(32, 'k'));
    EXPECT_THROW(Read(make(otherKey)), std::logic_error);
}

TEST_F(ExternalSettingsStoreTest, DamagedSettingsAreReadOrRefused) {
    const std::string settings = R"({"ServerName": "game.example", "PortHttp": 8484, "Log": true})";
    const std::string asset =
        Tools::MakeEnvironmentAsset(settings, SettingsCipher::Key, SettingsCipher::Vector);
    Engine::Log::SetEnabled(false);
    Tests::Fuzzer fuzzer;
    int refused = 0;
    for (int round = 0; round < 5000; ++round) {
        try {
            Read(fuzzer.Damage(round % 2 ? asset : settings));
        } catch (const std::exception&) {
            ++refused;
        }
    }
    Engine::Log::SetEnabled(true); // some of the damaged ones had switched it off
    EXPECT_GT(refused, 2500);
    EXPECT_EQ(Read(asset), "game.example");
}

TEST_F(ExternalSettingsStoreTest, TextOfTheSettingsHasNoSecrets) {
    const std::string text = Core::Network::EnvironmentSettings{.ServerName = "game.example",
                                                                .AppConsumerSecret = "secret",
                                                                .AbPassword = "secret",
                                                                .AbSalt = "secret",
                                                                .ReviewAppConsumerSecret = "secret"}
                                 .ToText();
    EXPECT_NE(text.find("ServerName: \"game.example\"\n"), text.npos) << text;
    EXPECT_EQ(text.find("secret"), text.npos) << text;
}

TEST_F(ExternalSettingsStoreTest, CombinesVersionPartsIntoOneNumber) {
    Read(R"({"ServerName": "game.example", "Log": true})");
    UserBuildSettingConst& settings = UserBuildSettingConst::Instance();
    EXPECT_EQ(settings.AppVersion(), 1'008'000);
    settings.SetVersion(2, 10, 3);
    EXPECT_EQ(settings.AppVersion(), 2'010'003);
    const std::array<int32_t, 3> outside[] = {{100, 0, 0}, {-1, 0, 0}, {1, 1000, 0}, {1, 8, 1000}};
    for (const auto& [major, minor, revision] : outside)
        EXPECT_THROW(settings.SetVersion(major, minor, revision), std::invalid_argument);
    EXPECT_EQ(settings.AppVersion(), 2'010'003);
}

} // namespace NetworkTests
