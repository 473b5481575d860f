#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

TEST(StartTest, FromTheFirstFrameIntoTheGameAndBack) {
    LocalServer server;
    Player player({.Server = &server});
    player.WaitForScene("Title");
    player.Tap("Title/Start");
    player.WaitForScene("Home");
    player.Tap("タイトルへ");
    player.WaitForScene("Title");
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
