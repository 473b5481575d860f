#include "tests/play/Tour.h"

#include <gtest/gtest.h>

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

TEST(NewsTest, CanBeAskedForAgain) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    server.Faults().Next("pages/news.html", Server::Fault::HttpStatus(500));
    player.TapInSideMenu("お知らせ");
    player.WaitFor("お知らせを読み込めませんでした");
    player.Tap("もう一度");
    player.WaitFor("ヴェルモラへようこそ");
    player.Tap("Header/Home");
    player.Tap("ToHome");
    player.WaitFor("Home/Player");
}

} // namespace Play
