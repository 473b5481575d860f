#include "Places.h"
#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "framework/EnumUtils.h"
#include "framework/sound/CharacterVoiceData.h"
#include "framework/sound/SoundData.h"

#include <gtest/gtest.h>

#include <set>

namespace SoundContentTests {

using namespace Core;
using namespace Core::Sound;

const std::filesystem::path Bundles = std::filesystem::path(VELMORA_CONTENT_DIR) / "assetbundles/Android";

TEST(SoundContentTest, EverySoundTypeHasAClip) {
    std::set<std::string> missing;
    for (int32_t number = 1; number < 200; ++number) {
        missing.emplace(EnumUtils::GetName(static_cast<SeType>(number)));
        missing.emplace(EnumUtils::GetName(static_cast<BgmType>(number)));
    }
    missing.erase("");

    const auto sounds = Engine::Bundle::Open(Bundles / "sound");
    const auto builtIn = Engine::Bundle::Open(std::filesystem::path(VELMORA_CONTENT_DIR) / "builtin.pack");
    std::vector<Engine::Ptr<SoundData>> all{builtIn->Load<SoundData>("Sound/package")};
    for (const char* name : {"out_game", "in_game", "in_game_se", "in_game_se_raid", "in_game_se_result",
                             "bgm_normalbattle", "bgm_bossbattle", "bgm_pvp", "bgm_raid"})
        all.push_back(sounds->Load<SoundData>(name));
    const auto check = [&](const auto& sets, const std::string& home) {
        for (const auto& set : sets) {
            const std::string name(EnumUtils::GetName(set.Type));
            missing.erase(name);
            EXPECT_TRUE(set.Clip && set.Clip->Length() > 0) << home << " " << name;
        }
    };
    for (const auto& data : all) {
        check(data->bgm_, data->Name());
        check(data->se_, data->Name());
    }
    EXPECT_EQ(missing, std::set<std::string>());
}

TEST(SoundContentTest, GuideAndCharacterVoicesAreComplete) {
    const auto guide = Engine::Bundle::Open(Bundles / "voice_4");
    for (int32_t line = 401; line <= 425; ++line)
        EXPECT_TRUE(guide->Load<Engine::AudioClip>(std::to_string(line))) << line;

    const auto hero = Engine::Bundle::Open(Bundles / "voice_asset_101");
    const auto voices = hero->Load<CharacterVoiceData>("voice_asset_101");
    EXPECT_EQ(voices->Table().size(), 8u);
    for (const auto& [situation, list] : voices->Table())
        for (int32_t index = 0; index < list.Count(); ++index)
            EXPECT_GT(list.Get(index)->Length(), 0.2f) << EnumUtils::GetName(situation);
}

} // namespace SoundContentTests
