#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "scenes/Screens.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

// A player with everything at its maximum: even the longest numbers must fit in every window.
class VeteranTest : public testing::TestWithParam<size_t> {
protected:
    static std::vector<NewPlayerChange> NewPlayerChanges() {
        return {
            {"user.json", R"("userName": "")", R"("userName": "ミナトミナト")"},
            {"user.json", R"("level": 1,)", R"("level": 200,)"},
            {"user.json", R"("exp": 0,)", R"("exp": 893535,)"},
            Silver(99999999),
            {"user.json", R"("freeGem": 1500)", R"("freeGem": 99999)"},
            {"user.json", R"("stamina": 30)", R"("stamina": 150)"},
            {"user.json", R"("lastTownCollectGoldDate": "@now")",
             R"("lastTownCollectGoldDate": "20260101000000")"},
            {"facilities.json", R"({"objectCd": "@bakery", "facilityId": 101, "x": 9, "y": 16, "level": 1,)",
             R"({"objectCd": "@fish", "facilityId": 102, "x": 5, "y": 14, "level": 20, "exp": 0, "lastReceiveDate": "@now"},
                    {"objectCd": "@loom", "facilityId": 103, "x": 9, "y": 10, "level": 20, "exp": 0, "lastReceiveDate": "@now"},
                    {"objectCd": "@bank", "facilityId": 105, "x": 13, "y": 14, "level": 20, "exp": 0, "lastReceiveDate": "@now"},
                    {"objectCd": "@bakery", "facilityId": 101, "x": 9, "y": 16, "level": 20,)"},
            {"town.json", R"("population": 12, "populationLevel": 1, "townLevel": 1)",
             R"("population": 10752, "populationLevel": 30, "townLevel": 5)"},
            {"characters.json",
             R"("masterId": 101, "level": 1, "exp": 0, "skillLevel": 1, "awakeningCount": 0, "exceedLimitCount": 0)",
             R"("masterId": 101, "level": 60, "exp": 43000, "skillLevel": 5, "awakeningCount": 8, "exceedLimitCount": 5)"}};
    }

    LocalServer Server{ContentWith(NewPlayerChanges())};
    Tourist Player{Server, Engine::Window::Formats[GetParam()]};
};

TEST_P(VeteranTest, LargeNumbersFitTheirBoxes) {
    Player.ComeHome();
    Player.Wait(1);
    Player.Look("VeteranHome");
    Player.Tap("Home/Gold");
    Player.WaitFor("受け取る");
    Player.Wait(0.8f);
    Player.Look("VeteranGold");
    Player.Tap("Gold/Close");
    Player.WaitUntilGone("受け取る");
    Player.Wait(0.5f);
    Gui::Screens::Open("LoadInformation", "Home");
    Player.Wait(3);
    Player.Look("VeteranProfile");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.Wait(1);
    Gui::Screens::Open("Barrack", "Home");
    Player.Tap("Top/Window/List");
    Player.Wait(1);
    Player.Tap("Content/0/1");
    Player.Wait(1);
    Player.Look("VeteranCharacter");
    Player.Tap("Panel/Detail");
    Player.Wait(1.5f);
    Player.Look("VeteranDetail");
}

INSTANTIATE_TEST_SUITE_P(Windows, VeteranTest, testing::Range<size_t>(0, 3));

} // namespace Play
