#include "engine/time/Clock.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <malloc.h>

namespace Play {
namespace {

size_t MemoryInUse() {
    return mallinfo2().uordblks + mallinfo2().hblkhd;
}

} // namespace

TEST(StartTest, TheNoticeCanBeSkippedOnceItCanBeRead) {
    Player player({});
    player.WaitFor("Attention/Notice", 10);
    player.Wait(0.2f);
    player.TapAt({300, 300});
    player.Wait(1);
    EXPECT_TRUE(player.Sees("Attention/Notice"));
    player.TapAt({300, 300});
    player.WaitForScene("ReturnTitle", 0.5f);
}

TEST(StartTest, TheTitleComesWithoutDelayAndManyReturnsLeaveNothingBehind) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.WaitForScene("Title", 60);
    constexpr float Waits = 4 + 2.05f + 4.8f + 0.3f; // boot, logo, notice, return
    EXPECT_LT(Engine::Clock::RealSeconds(), Waits + 1);

    size_t afterSecond = 0;
    for (int round = 1; round <= 10; ++round) {
        player.ComeHome();
        player.Wait(20); // more than five logins a minute are taken for an attack
        player.Tap("タイトルへ");
        player.WaitFor("Ui/Start", 60);
        player.Wait(2);
        if (round == 2) afterSecond = MemoryInUse();
    }
    EXPECT_LT(MemoryInUse(), afterSecond + (1 << 20));
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
