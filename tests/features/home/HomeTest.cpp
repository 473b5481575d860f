#include "engine/figure/Figure.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

TEST(HomeTest, ALeaderWhoDidNotComeIsThereTheNextTime) {
    LocalServer server;
    server.Faults().Next("Android/u101", Server::Fault::HttpStatus(503), 2); // as often as it is tried
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.Wait(2);
    const auto isThere = [&] {
        return static_cast<bool>(player.Find("Home/Leader")->GetComponent<Engine::Figure>()->Character());
    };
    EXPECT_FALSE(isThere());

    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitFor("タイトルへ");
    player.WaitUntil("the leader is there", isThere);
}

} // namespace Play
