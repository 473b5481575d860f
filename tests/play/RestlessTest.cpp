#include "framework/EventSystemUtils.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"
#include "tests/play/RestlessPlayer.h"

#include <gtest/gtest.h>

#include <sstream>

namespace Play {

// Taps at random places and moments. The parameter is a scene, or the button that leads to it.
class RestlessTest : public testing::TestWithParam<const char*> {};

TEST_P(RestlessTest, ScreenStaysUsableAfterRandomTaps) {
    for (unsigned seed = 1; seed <= 2; ++seed) {
        LocalServer server;
        RestlessPlayer player(server, seed);
        player.ComeHome();
        if (Gui::LoadSceneHelper::Instance()->Exists(GetParam()))
            Gui::Screens::Open(GetParam(), Gui::MoveScenePoint::Home);
        else if (player.Sees(GetParam()))
            player.Tap(GetParam());
        else
            player.TapInSideMenu(GetParam());
        player.Wait(1);
        for (int tap = 0; tap < 200; ++tap) {
            player.Touch({player.Roll(0, 1334), player.Roll(0, 750)});
            if (player.Roll(0, 1) < 0.4f) player.Wait(player.Roll(0, 0.6f));
        }
        player.Wait(8);
        EXPECT_TRUE(Gui::EventSystemUtils::Instance()->IsActiveEventSystem()) << "seed " << seed;
        std::string errors;
        for (const std::string& error : player.TakeErrors())
            if (!error.ends_with("can't be loaded")) errors += error + '\n';
        EXPECT_EQ(errors, "") << "seed " << seed;
    }
}

// Run by hand, with tests/restless: the findings depend on chance.
TEST(RestlessPlayer, DISABLED_Lives) {
    const auto wish = [](const char* name, const char* otherwise) {
        const char* value = std::getenv(name);
        return std::string(value ? value : otherwise);
    };
    std::vector<std::string> way;
    std::istringstream steps(wish("RESTLESS_WAY", ""));
    for (std::string step; std::getline(steps, step, ',');) way.push_back(step);
    LocalServer server;
    RestlessPlayer player(server, static_cast<uint32_t>(std::stoul(wish("RESTLESS_SEED", "1"))));
    player.Run(std::stof(wish("RESTLESS_MINUTES", "10")), way);
}

INSTANTIATE_TEST_SUITE_P(Screens, RestlessTest,
                         testing::Values("Side/Present", "アイテム", "盟友", "Home/Player", "Content/Quest",
                                         "Home/Gold", "Blacksmith", "Barrack", "Gacha", "ScenarioList",
                                         "Chat/Panel/Toggle", "Pvp", "RaidTop", "Shop", "交換所"));

} // namespace Play
