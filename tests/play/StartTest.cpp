#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

TEST(StartTest, ANewPlayerAgreesToTheTermsAndComesHomeAndBack) {
    LocalServer server;
    Player player({.Server = &server});
    player.WaitForScene("Title");
    player.WaitFor("Ui/Start", 60);
    player.Wait(2);
    player.SavePicture("Title-1334");
    player.Tap("Ui/Start");
    player.Tap("Consent/Box");
    player.Wait(0.5f);
    player.SavePicture("Terms-1334");
    player.Tap("同意する");
    player.WaitForScene("Home");
    player.Wait(2);
    player.SavePicture("Home-1334");
    player.Tap("タイトルへ");
    player.WaitFor("Ui/Start", 60);
    player.Tap("Ui/Start");
    player.WaitForScene("Home"); // without another word about the terms
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
