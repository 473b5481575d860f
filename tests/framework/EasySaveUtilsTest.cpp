#include "framework/EasySaveUtils.h"

#include "engine/ProgramWide.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/Serialization.h"

#include <gtest/gtest.h>

namespace Core {
namespace {

using Keys = EasySaveKeyConst;

class EasySaveUtilsTest : public testing::Test {
protected:
    ~EasySaveUtilsTest() override { Engine::EndProgram(); }
};

TEST_F(EasySaveUtilsTest, MissingEntriesHaveDefaults) {
    EXPECT_EQ(EasySaveUtils::LoadData("none"), std::nullopt);
    EXPECT_TRUE(EasySaveUtils::LoadData<bool>(Keys::ES_Advertise_Enabled, true));
    EXPECT_EQ(EasySaveUtils::LoadCharacterImageIndex("c1"), -1);
    EasySaveUtils::SaveCharacterImageIndex("c1", 2);
    EXPECT_EQ(EasySaveUtils::LoadCharacterImageIndex("c1"), 2);
    EXPECT_EQ(EasySaveUtils::GetFiles(), std::vector<std::string>{"ES_Character_Image_c1"});
    EasySaveUtils::SaveData(Serialization<std::string>{{"a", "b"}}, "record");
    EXPECT_EQ(EasySaveUtils::LoadData<Serialization<std::string>>("record").target.size(), 2u);
}

TEST_F(EasySaveUtilsTest, ClearingKeepsProtectedEntries) {
    const auto saveAll = [] {
        for (const std::string& key :
             {std::string(Keys::ES_GameSetting), std::string(Keys::ES_UserDiaplayId),
              std::string(Keys::ES_AssetbundleDownloadedList), std::string(Keys::ES_Town_Tips),
              Keys::GetDungeonTipsPlayedKey(7), Keys::GetExpeditionLastUseMemberKey(3),
              Keys::GetCharacterImageKey("c")})
            EasySaveUtils::SaveData("", key);
    };
    using Names = std::vector<std::string>;
    saveAll();
    EasySaveUtils::EasySaveClear();
    EXPECT_EQ(EasySaveUtils::GetFiles(),
              (Names{"ES_Character_Image_c", "ES_DungeonTipsPlayed_7", "ES_ExpeditionLastStartMember_3",
                     "ES_Town_Tips", "ES_UserDiaplayId"}));
    saveAll();
    EasySaveUtils::AccountDeleteRequestByEasySaveClear();
    EXPECT_EQ(EasySaveUtils::GetFiles(), Names{"ES_AssetbundleDownloadedList"});
}

} // namespace
} // namespace Core
