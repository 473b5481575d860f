#include "engine/time/Clock.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

const TourStop campaigns([](Tourist& tourist) {
    tourist.Tap("Extras/Event");
    tourist.WaitForScene("Campaign");
    tourist.Wait(1);
    tourist.Look("Campaign");
    tourist.Tap("Content/0/Card");
    tourist.Wait(0.5f);
    tourist.Look("CampaignChosen");
    tourist.Tap("景品を見る");
    tourist.WaitFor("Prizes/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("CampaignPrizes");
    tourist.Tap("Prizes/Window/Close");
    tourist.WaitUntilGone("Prizes/Window/Close");
    tourist.Tap("Buttons/Mission"); // returning from there leads back to the same campaign
    tourist.WaitFor("まとめて受取");
    tourist.Wait(0.5f);
    tourist.Tap("Mission/Header/Return");
    tourist.WaitFor("景品を見る");
    tourist.Wait(0.5f);
    tourist.Tap("Buttons/Exchange");
    tourist.Tap("祭りの交換所");
    tourist.WaitForScene("Exchange");
    tourist.Wait(1);
    tourist.Tap("Exchange/Header/Return");
    tourist.WaitFor("景品を見る");
    tourist.Wait(0.5f);
    tourist.Tap("Campaign/Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

const TourStop votes(TourStop::OnTheFirstDay(), [](Tourist& tourist) {
    tourist.Tap("Corner/Vote");
    tourist.WaitFor("Tips/Canvas/Viewer/Window/Close"); // on the first visit
    tourist.Wait(0.5f);
    tourist.Tap("Tips/Canvas/Viewer/Window/Close");
    tourist.WaitUntilGone("Tips/Canvas/Viewer/Window/Close");
    tourist.Wait(1);
    tourist.Look("Vote");
    tourist.Tap("Content/0/Card");
    tourist.Wait(0.6f);
    tourist.Look("VoteChosen");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

TEST(VoteTest, VotingSpendsTheChosenTickets) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.Tap("Corner/Vote");
    player.WaitFor("Tips/Canvas/Viewer/Window/Close");
    player.Wait(0.5f);
    player.Tap("Tips/Canvas/Viewer/Window/Close");
    player.WaitFor("投票券がプレゼントに\n届いています");
    player.Tap("Header/Return");
    player.WaitFor("Home/Player");
    player.Wait(0.5f);

    auto& owner = CoreManager::User::Player();
    std::string tickets;
    int32_t count = 0;
    for (const auto& present : owner.UserPresents)
        if (present->MasterId == 7000003) {
            tickets = present->ObjectCd;
            count = present->Count;
        }
    bool isThere = false;
    Core::Library<CoreManager::Present::PresentManager>()->Receive({tickets}, [&](bool) { isThere = true; });
    player.WaitUntil("the tickets are received", [&] { return isThere; });

    player.Tap("Corner/Vote");
    player.WaitFor("投票券 所持数：" + std::to_string(count));
    player.Wait(1);
    player.Tap("Content/3/Card");
    player.Wait(0.5f);
    player.Tap("Info/Count/Plus");
    player.Tap("Info/Count/Plus");
    player.WaitFor("2 / " + std::to_string(count));
    player.Tap("Info/Vote");
    player.WaitFor("投票券を2枚を投票します\nよろしいですか？");
    player.Tap("Alert/Canvas/Window/Buttons/Yes");
    player.WaitFor("投票処理が完了しました");
    player.WaitFor("投票券 所持数：" + std::to_string(count - 2));
    player.Tap("閉じる");
    player.Wait(0.5f);

    player.Tap("Content/0/Card");
    player.Wait(0.5f);
    player.Tap("Info/Count/Plus");
    player.Tap("Content/0/Card"); // already chosen
    EXPECT_TRUE(player.Sees("1 / " + std::to_string(count - 2)));
    server.Faults().Next("vote/performVote", Server::Fault::Status(16001));
    player.Tap("Info/Vote");
    player.Tap("Alert/Canvas/Window/Buttons/Yes");
    player.WaitFor("投票期限を過ぎているため\n投票できません");
    player.Tap("閉じる");
    player.WaitUntilGone("Info/Vote");
    player.WaitFor("投票の受付は\n終了しました");
    player.Tap("Header/Return");
    player.WaitFor("Home/Player");
}

TEST(VoteTest, OpensAtHomeInTheFirstMinutesOfAMonth) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    constexpr double day = 24 * 3600;
    Engine::Clock::Pass(18 * day + 14 * 3600 + 60); // January's tables don't contain the next vote
    player.Tap("Corner/Vote");
    player.WaitFor("Tips/Canvas/Viewer/Window/Close");
}

} // namespace Play
