#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <ctime>

namespace Play {
namespace {

const TourStop news([](Tourist& tourist) {
    tourist.TapInSideMenu("お知らせ");
    tourist.WaitFor("ヴェルモラへようこそ");
    tourist.Wait(1);
    tourist.Look("News");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

TEST(NewsTest, CanBeReloadedAfterAnError) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    server.Faults().Next("pages/news.html", Server::Fault::HttpStatus(500));
    player.TapInSideMenu("お知らせ");
    player.WaitFor("ページを読み込めませんでした");
    player.Tap("もう一度");
    player.WaitFor("ヴェルモラへようこそ");
    player.Tap("Header/Home");
    player.WaitFor("Home/Player");
}

// The news opens by itself as soon as home is shown, while home's menu is still sliding in.
TEST(NewsTest, DailyNewsCanBeReadAndClosed) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
    Core::EasySaveUtils::DeleteData(Core::EasySaveKeyConst::ES_FirstInformationViewByDay);
    player.Tap("Header/Return");
    player.WaitFor("ヴェルモラへようこそ");
    player.Tap("Header/Return");
    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
}

TEST(NewsTest, HugePagesDoNotBlockTheGame) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    std::string lines, text;
    while (lines.size() < 500'000) lines += "<p>a";
    while (text.size() < 500'000) text += "風が吹くと、";
    for (const std::string& page : {lines, text}) {
        server.Faults().Next("pages/news.html", {.Answer = Server::HttpReply{.Body = page}});
        const std::clock_t start = std::clock(); // processor time, as the machine may be busy
        player.TapInSideMenu("お知らせ");
        player.WaitFor("Content/Text");
        player.Wait(1);
        player.Tap("Header/Return");
        player.WaitFor("Home/Player");
        player.Wait(1);
        EXPECT_LT(std::clock() - start, 10 * CLOCKS_PER_SEC);
    }
}

} // namespace Play
