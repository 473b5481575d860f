#include "tests/server/PlayerCalls.h"

#include <algorithm>

namespace {

class UserCallsTest : public PlayerCallsTest {};

TEST_F(UserCallsTest, StoresSettingsAndRefusesInvalidTexts) {
    const Caller::Fields settings{{"userName", "ソラ"}, {"isSoundMute", "1"},  {"bgmVolume", "10"},
                                  {"seVolume", "20"},   {"voiceVolume", "30"}, {"battleSpeed", "2"},
                                  {"autoSkill", "1"},   {"message", "a\nb"}};
    const Json::Value user = Call("user/updateConfig", settings)["user"];
    EXPECT_EQ(user["userName"], "ソラ");
    EXPECT_EQ(user["message"], "a\nb");
    EXPECT_EQ(user["IsSoundMute"], 1);
    EXPECT_EQ(user["isAutoSkill"], 1);
    EXPECT_EQ(user["voiceVolume"], 30);

    EXPECT_EQ(Call("user/updateConfig", {{"userName", "x"}})["status"], 10001);
    // Other players' games load these texts, too, and an unreadable one would lock them out.
    for (const auto& [field, text] : Caller::Fields{{"userName", "\xff"},
                                                    {"userName", "a\nb"},
                                                    {"userName", "十一文字もある長い名前"},
                                                    {"message", std::string(31, 'a')}}) {
        Caller::Fields changed = settings;
        std::ranges::find(changed, field, &Caller::Fields::value_type::first)->second = text;
        EXPECT_EQ(Call("user/updateConfig", changed)["status"], 10001) << text;
    }
    EXPECT_EQ(Call("user/getUserData")["user"]["userName"], "ソラ"); // a refused call changes nothing
}

TEST_F(UserCallsTest, RecoveringStaminaCostsGemsUpToAMaximum) {
    const Json::Value before = Call("user/login")["user"];
    const int gems = before["freeGem"].asInt();
    const int price = server.Master().Find("user", "UserConfig", "config_id", 14)["value"].asInt();
    const int amount = server.Master().Find("user", "UserConfig", "config_id", 13)["value"].asInt();

    const Json::Value after = Call("user/recoveryStamina")["user"];
    EXPECT_EQ(after["stamina"], before["stamina"].asInt() + amount);
    EXPECT_EQ(after["freeGem"], gems - price);

    // Above the cap, stamina doesn't recover by itself.
    server.Clock().Advance(100'000);
    EXPECT_EQ(Call("user/recoveryStamina")["user"]["stamina"], before["stamina"].asInt() + 2 * amount);

    int status = 1000;
    for (int i = 0; i < 100 && status == 1000; ++i) status = Call("user/recoveryStamina")["status"].asInt();
    EXPECT_EQ(status, 10036);
    EXPECT_EQ(Call("user/getUserData")["user"]["stamina"], 999);
}

TEST_F(UserCallsTest, AgreementStoresTheCurrentTermsVersion) {
    EXPECT_EQ(Call("user/agreementTermsOfService")["user"]["agreementServiceVersion"],
              server.Master().Find("user", "UserUrlSetting", "url_setting_type", 12)["version"]);
}

TEST_F(UserCallsTest, EveryStartUpCallIsAnswered) {
    for (const char* route :
         {"character/getUserData", "equipment/getUserData", "expedition/getUserData", "deck/getUserData",
          "item/getUserData", "shop/getUserData", "town/getUserData", "adventure/getUserData",
          "quest/getUserData", "present/getUserData", "mission/getUserData", "friend/getFriendData",
          "quest/getPlayedUserData", "battleContents/getList"})
        EXPECT_EQ(Call(route)["status"], 1000) << route;
    EXPECT_TRUE(Call("friend/getFriendData")["friends"].isArray());
    EXPECT_EQ(Call("battleContents/getList")["battleArea"][0]["battleAreaId"], 1);
}

} // namespace
