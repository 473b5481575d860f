#include "engine/figure/Figure.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

TEST(HomeTest, CharacterThatFailedToLoadAppearsNextTime) {
    LocalServer server;
    server.Faults().Next("Android/u101", Server::Fault::HttpStatus(503), 2); // all attempts fail
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.Wait(2);
    const auto isThere = [&] {
        for (const auto& figure : player.Find("Town/People")->GetComponentsBelow<Engine::Figure>())
            if (figure->Character() && figure->Character()->Name() == "u101") return true;
        return false;
    };
    EXPECT_FALSE(isThere());

    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitFor("Home/Player");
    player.WaitUntil("the missing character appears", isThere);
}

} // namespace Play
