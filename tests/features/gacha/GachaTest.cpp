#include "engine/Random.h"
#include "engine/draw/Image.h"
#include "engine/storage/Preferences.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/AppReviewWindow.h"
#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/draw/GachaPlayMotionView.h"
#include "features/gacha/screens/draw/GachaPlayView.h"
#include "features/gacha/screens/menu/GachaButtons.h"
#include "features/gacha/screens/result/GachaResultContext.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "server/GameServer.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

using Core::Rarity;
using CoreManager::Gacha::GachaButtonModel;
using CoreManager::Gacha::GachaResultModel;
using CoreManager::Gacha::GachaResultStatus;
using CoreManager::Gacha::GachaUtils;
using Grade = Gui::Gacha::GachaPlayMotionView::EffectGradeType;

Engine::Ptr<GachaResultModel> ThingOf(Rarity rarity) {
    const auto item = Engine::MakePtr<CoreManager::Item::ItemMainMasterModel>();
    item->Rarity = rarity;
    const auto card = Engine::MakePtr<GachaResultModel>();
    card->ItemMainMaster = item;
    return card;
}

TEST(GachaStage, DisguisesFortyPercentOfSixStarCards) {
    const std::vector cards{ThingOf(Rarity::R6), ThingOf(Rarity::R6), ThingOf(Rarity::R5)};
    Engine::Random::SetNextResults({0.395, 0.405});
    EXPECT_EQ(Gui::Gacha::GachaPlayView::ComputeFakeRarities(cards),
              (std::vector{Rarity::R4, Rarity::R6, Rarity::R5}));
}

TEST(GachaStage, EffectGradeNeverExceedsTheHighestRarity) {
    const auto highest = [](Rarity rarity) {
        std::set<Grade> grades;
        for (int draw = 0; draw < 200; ++draw)
            grades.insert(Gui::Gacha::GachaPlayMotionView::ComputeEffectGrade({Rarity::R1, rarity}));
        return grades.size();
    };
    EXPECT_EQ(highest(Rarity::R4), 1u);
    EXPECT_EQ(highest(Rarity::R5), 2u);
    EXPECT_EQ(highest(Rarity::R6), 3u);
}

TEST(GachaButtons, ShowDiscountsAndBonuses) {
    using Gui::Gacha::GachaButton;
    GachaButtonModel button;
    button.DrawCount = 10;
    button.CostItemCount = button.DiscountCostItemCount = 300;
    button.DiscountText = "半額";
    EXPECT_EQ(GachaButton::GetAdditionalText(button), "");
    button.DiscountCostItemCount = 150;
    EXPECT_EQ(GachaButton::GetAdditionalText(button), "半額");
    EXPECT_EQ(button.Cost(), 150);
    button.ButtonPresentCountCondition = 10;
    for (const auto& [played, left] : {std::pair(0, "10"), {3, "7"}, {10, "10"}}) {
        button.PlayCount = played;
        EXPECT_NE(GachaButton::GetAdditionalText(button).find(">" + std::string(left) + "<"),
                  std::string::npos);
    }
    EXPECT_EQ(GachaButton::GetDrawCount(button), "10");
    button.Step = 2;
    EXPECT_EQ(GachaButton::GetDrawCount(button), "");
    button.DisplayButtonType = 1;
    EXPECT_EQ(GachaButton::GetButtonTitle(button), "");
}

class GachaTest : public testing::Test {
protected:
    GachaTest() { Player.ComeHome(); }

    static CoreManager::User::PlayerModel& Owner() { return CoreManager::User::Player(); }
    void OpenMenu() {
        Gui::Gacha::GachaContext::Open(Gui::MoveScenePoint::Home);
        SeeMenu();
    }
    void SeeMenu() {
        Player.WaitFor("Gacha/Top/Page", 20);
        Player.Wait(1.2f);
    }
    void Choose(int place) {
        Player.Tap("View/Content/" + std::to_string(place) + "/Picture");
        Player.Wait(1);
    }
    void Agree() {
        Player.WaitFor("Alert/Canvas/Window/Buttons/Yes");
        Player.Wait(0.4f);
        Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    }
    // Skips the stage and the cards as fast as possible.
    void SkipAll() {
        Player.WaitFor("Stage/Touch", 20);
        Player.Wait(0.1f);
        Player.Tap("Stage/Touch");
        Player.Tap("Stage/Skip");
        Player.Tap("Result/Skip");
        Player.WaitUntil(
            "the result is shown",
            [&] {
                if (Player.Sees("Reward/Window/Confirm")) Player.Tap("Reward/Window/Confirm");
                return Player.Sees("スカウト結果");
            },
            10);
    }
    std::string CountOfCards() { return std::to_string(Player.Find("Result/Cards")->ChildCount()); }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(GachaTest, DrawsTenWithCrystalsAndThreeWithTickets) {
    const int32_t gems = Owner().UserInfo->TotalGem();
    OpenMenu();
    Player.Tap("Gems/Buttons/1");
    Agree();
    SkipAll();
    EXPECT_EQ(CountOfCards(), "10");
    EXPECT_EQ(Owner().UserInfo->TotalGem(), gems - 1000);
    for (const char* card : {"Cards/1/Card", "Cards/2/Card"}) { // opens the character's page
        Player.Tap(card);
        Player.WaitForScene("Barrack");
        Player.Wait(1);
        Player.Tap("Header/Return");
        Player.WaitFor("スカウト結果", 10);
        Player.Wait(1);
    }
    Player.Tap("Header/Return");
    SeeMenu();
    EXPECT_FALSE(Player.Sees("1回限定")); // it has gone from the menu

    Choose(2);
    for (int press = 0; press < 4; ++press)
        if (press < 2) Player.Tap("Tickets/Count/Plus");
    EXPECT_TRUE(Player.Sees("3"));
    Player.Tap("Tickets/Play");
    Agree();
    SkipAll();
    EXPECT_EQ(CountOfCards(), "3");
    Player.Tap("Header/Return");
    SeeMenu();
    EXPECT_FALSE(Player.Sees("Tickets/Play")); // there is none left
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player", 20);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

// はい of the question must not open below the finger.
TEST_F(GachaTest, TappingOnInTheSamePlaceCostsNothing) {
    const int32_t gems = Owner().UserInfo->TotalGem();
    OpenMenu();
    const float upperEdge = Player.Find("Gems/Buttons/1")->Size().Y / 2 - 1; // the part closest to はい
    const Engine::Vector2 place = Player.PlaceOf("Gems/Buttons/1") + Engine::Vector2(0, upperEdge);
    bool isAsked = false;
    for (int tap = 0; tap < 5; ++tap) {
        Player.TapAt(place);
        Player.Wait(0.5f);
        isAsked |= Player.Sees("はい");
    }
    EXPECT_TRUE(isAsked);
    EXPECT_EQ(Owner().UserInfo->TotalGem(), gems);
}

TEST_F(GachaTest, OpensTheRequestedPage) {
    for (const auto& [id, sign] :
         {std::pair(4020001, "Tickets/Play"), {103, "Points/Multi"}, {0, "1回限定"}, {12345, "1回限定"}}) {
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToGacha, static_cast<int32_t>(id));
        OpenMenu();
        EXPECT_TRUE(Player.Sees(sign)) << id;
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player", 20);
        Player.Wait(0.5f);
    }
}

TEST_F(GachaTest, ShowsWhenPointsOrCrystalsAreMissing) {
    OpenMenu();
    Choose(4);
    Player.Tap("Points/Single");
    Player.WaitFor("盟友ポイントが足りません");
    Player.Wait(0.5f);
    Player.Tap("Buttons/No");
    Player.Wait(0.5f);
    Choose(1);
    Player.Tap("Gems/Buttons/3");
    Player.WaitFor("蒼輝晶（有償）が足りません");
    Player.Wait(0.5f);
    Player.Tap("購入する");
    Player.WaitForScene("Shop");
    Player.Wait(1);
    Player.Tap("Header/Return"); // to the shop's own menu,
    Player.WaitFor("カルメラの店");
    Player.Wait(0.5f);
    Player.Tap("Header/Return"); // and back
    SeeMenu();
    Player.Tap("Gems/Buttons/1");
    Player.WaitFor("はい");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Transaction");
    Player.WaitFor("Payment/Canvas/Window/Cancel");
    Player.Wait(0.5f);
    Player.Look("GachaPayment");
    Player.Tap("Payment/Canvas/Window/Cancel");
    Player.WaitFor("はい"); // the question is still there
}

TEST_F(GachaTest, TicketsReceivedFromPresentsAppearAtOnce) {
    for (const auto& item : Owner().UserItems)
        if (item->ItemId == 4020001) item->Count = 0;
    std::string ticket;
    for (const auto& present : Owner().UserPresents)
        if (present->MasterId == 4020001) ticket = present->ObjectCd;
    const auto presents = Owner().UserPresents;
    while (Owner().UserPresents.size() <= 500) Owner().UserPresents.push_back(presents.front());
    OpenMenu();
    EXPECT_FALSE(Player.Sees("スカウト札"));
    Choose(1);
    Player.Tap("Gems/Buttons/1");
    Player.Tap("プレゼント");
    Player.WaitForScene("Present");
    Player.Wait(1);
    bool isThere = false;
    Core::Library<CoreManager::Present::PresentManager>()->Receive({ticket}, [&](bool) { isThere = true; });
    Player.WaitUntil("the ticket is received", [&] { return isThere; });
    Server.Faults().Next("gacha/getList", Server::Fault::Late(2));
    Player.Tap("Header/Return");
    Player.WaitFor("Gacha/Top/Page");
    Player.WaitUntil("the menu can be used",
                     [] { return !Gui::LoadingViewManager::Instance()->IsLoadingActived(); });
    EXPECT_TRUE(Player.Sees("スカウト札"));
    EXPECT_TRUE(Player.Sees("初回割引")); // the same page as before
}

TEST_F(GachaTest, VideoAllowsOneDrawPerDay) {
    OpenMenu();
    Choose(6);
    Player.Tap("Videos/Single");
    Agree();
    Player.WaitFor("Video/Screen", 10);
    Player.WaitUntilGone("Video/Screen", 60);
    SkipAll();
    EXPECT_EQ(CountOfCards(), "1");
    Player.Tap("Header/Return");
    SeeMenu();
    Player.Tap("Videos/Single"); // not available until tomorrow
    Player.Wait(0.5f);
    EXPECT_FALSE(Player.Sees("Alert/Canvas/Window"));
}

TEST_F(GachaTest, LostReplyDrawsOnceAndRefusalKeepsTheMenu) {
    const int32_t gems = Owner().UserInfo->TotalGem();
    OpenMenu();
    Choose(2);
    Server.Faults().Next("gacha/play", Server::Fault::Status(10003));
    Player.Tap("Gems/Buttons/1");
    Agree();
    Player.WaitFor("利用期限が過ぎているため正常に処理できません", 10);
    Player.Wait(0.5f);
    Player.Tap("閉じる");
    Player.Wait(0.5f);
    Server.Faults().Next("gacha/play", Server::Fault::Status(1000)); // success, but without a card
    Server.Faults().Next("gacha/play", Server::Fault::BreakOff(10));
    Player.Tap("Gems/Buttons/1");
    Agree();
    Player.WaitFor("リトライ", 60);
    Player.Wait(0.5f);
    Player.Tap("リトライ");
    SkipAll();
    EXPECT_EQ(CountOfCards(), "1");
    EXPECT_EQ(Owner().UserInfo->TotalGem(), gems - 100);
}

TEST_F(GachaTest, SkippingDoesNotWait) {
    OpenMenu();
    Player.Tap("Gems/Buttons/1");
    Agree();
    Player.WaitFor("Stage/Touch", 20);
    Player.Wait(0.5f);
    Player.Tap("Stage/Touch");
    Player.WaitFor("Cutin/Touch", 60);
    Player.Tap("Result/Skip");
    Player.Wait(1.7f); // time for a last look at all cards
    EXPECT_TRUE(Player.Sees("スカウト結果"));
}

TEST_F(GachaTest, TappingOnDoesNotHideARareCharacter) {
    OpenMenu();
    const auto character =
        Engine::MakePtr<CoreManager::Character::UserCharacterModel>(*Owner().UserCharacters.front());
    const auto master =
        Engine::MakePtr<CoreManager::Character::CharacterMainMasterModel>(*character->MainMaster);
    master->Rarity = Rarity::R5;
    character->MainMaster = master;
    const auto draw = Engine::MakePtr<Gui::Gacha::UIGachaResultModel>();
    draw->Results = {GachaUtils::CreateGachaResultData(character, 0, GachaResultStatus::NEW)};
    Gui::Gacha::GachaResultContext::OpenGachaResultView(draw, {Rarity::R5}, [] {});
    Player.WaitFor("Cutin/Touch", 10);
    const auto place = Player.PlaceOf("Cutin/Touch");
    Player.TapAt(place); // at once, while only the silhouette is there
    Player.Wait(0.2f);
    Player.TapAt(place); // in the light, before the name
    Player.Wait(0.5f);
    EXPECT_TRUE(Player.Sees("新しい仲間"));
    Player.Tap("Cutin/Touch");
    Player.WaitUntilGone("Cutin/Touch");
}

TEST_F(GachaTest, DoubleTapOnTheLimitBreaksStaysAtTheResult) {
    OpenMenu();
    const auto draw = Engine::MakePtr<Gui::Gacha::UIGachaResultModel>();
    draw->Results.push_back(GachaUtils::CreateGachaResultData(Owner().UserCharacters.front(), 0,
                                                              GachaResultStatus::EXCEED_LIMIT));
    Gui::Gacha::GachaResultContext::OpenGachaResultView(draw, {Rarity::R1}, [] {});
    Player.WaitFor("LimitBreaks/Window/Confirm");
    Player.Wait(0.5f);
    const Engine::Vector2 place = Player.PlaceOf("LimitBreaks/Window/Confirm");
    Player.TapAt(place);
    Player.Wait(0.4f);
    Player.TapAt(place);
    Player.Wait(2);
    EXPECT_TRUE(Player.Sees("スカウト結果"));
}

TEST_F(GachaTest, SkippingRevealsDisguisedCards) {
    OpenMenu();
    const auto draw = Engine::MakePtr<Gui::Gacha::UIGachaResultModel>();
    draw->Results.push_back(GachaUtils::CreateGachaResultData(Owner().UserCharacters.front(), 0,
                                                              GachaResultStatus::EXCEED_LIMIT));
    Gui::Gacha::GachaResultContext::OpenGachaResultView(draw, {Rarity::R1}, [] {});
    Player.Tap("Result/Skip");
    Player.WaitFor("スカウト結果");
    EXPECT_EQ(Player.Find("Cards/1/Card/Flash")->GetComponent<Engine::Image>()->GetColour().A, 0);
}

TEST_F(GachaTest, OnlyCharacterCardsGlow) {
    OpenMenu();
    const auto draw = Engine::MakePtr<Gui::Gacha::UIGachaResultModel>();
    draw->Results = {
        GachaUtils::CreateGachaResultData(Owner().UserCharacters.front(), 0, GachaResultStatus::EXCEED_LIMIT),
        ThingOf(Rarity::R6)};
    Gui::Gacha::GachaResultContext::OpenGachaResultView(draw, {Rarity::R4, Rarity::R6}, [] {});
    Player.WaitFor("Cards/2/Glow"); // appears together with its card
    const auto glows = [&](const std::string& card) {
        return Player.Find("Cards/" + card + "/Glow")->GetComponent<Engine::Image>()->IsEnabled();
    };
    EXPECT_TRUE(glows("1"));
    EXPECT_FALSE(glows("2"));
}

TEST_F(GachaTest, PresentsAnExSkillThatRoseBeforeTheLastCopy) {
    OpenMenu();
    const auto character = Owner().UserCharacters.front();
    character->ExceedLimitCount = 4; // the third has raised the skill to level 3
    const auto draw = Engine::MakePtr<Gui::Gacha::UIGachaResultModel>();
    for (const int32_t limitBreaks : {3, 4}) {
        draw->Results.push_back(GachaUtils::CreateGachaResultData(
            character, /*beforeExSkillLv=*/limitBreaks - 1, GachaResultStatus::EXCEED_LIMIT));
        draw->Results.back()->ExceedLimitCount = limitBreaks;
    }
    Gui::Gacha::GachaResultContext::OpenGachaResultView(draw, {Rarity::R3, Rarity::R3}, [] {});
    Player.Tap("LimitBreaks/Window/Confirm");
    Player.WaitFor("Cutin/Touch");
}

TEST_F(GachaTest, CanBeLeftWhenTheMenuIsRefused) {
    Server.Faults().Next("gacha/getList", Server::Fault::Status(10003));
    Gui::Gacha::GachaContext::Open(Gui::MoveScenePoint::Home);
    Player.WaitFor("Alert/Canvas/Window", 20);
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player", 20);
    OpenMenu();
}

TEST_F(GachaTest, UsedDiscountDisappearsBeforeTheNextDraw) {
    OpenMenu();
    Choose(1);
    EXPECT_TRUE(Player.Sees("初回割引"));
    Player.Tap("Gems/Buttons/2");
    Agree();
    SkipAll();
    Server.Faults().Next("gacha/getList", Server::Fault::Status(10003));
    Player.Tap("Header/Return");
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Gems/Buttons/2");
    Player.WaitUntilGone("初回割引"); // the new price is shown before anything is paid
    Player.Wait(1);
    EXPECT_FALSE(Player.Sees("Alert/Canvas/Window"));
    EXPECT_TRUE(Player.Sees("1500"));
}

// Until a page has loaded, its buttons are still those of the previous page.
TEST_F(GachaTest, CannotDrawWhileAPageIsLoading) {
    OpenMenu();
    Choose(1);
    Server.Faults().Next("Android/*", Server::Fault::HttpStatus(503), 1000);
    Player.Tap("View/Content/2/Picture");
    for (const char* button : {"Gems/Buttons/1", "Page/Next"}) EXPECT_FALSE(Player.Sees(button)) << button;
    Gui::Screens::Show(Gui::MoveScenePoint::Gacha, false);
    Player.Wait(0.1f);
    Gui::Screens::Show(Gui::MoveScenePoint::Gacha, true);
    Player.WaitFor("Gems/Buttons/1");
}

TEST_F(GachaTest, MissingPicturesDoNotBlockADraw) {
    for (const char* bundle : {"character_full_*", "character_card_*", "gacha_*", "voice_*"})
        Server.Faults().Next(std::string("Android/") + bundle, Server::Fault::HttpStatus(404), 1000);
    OpenMenu();
    Player.Tap("View/Content/4/Picture");
    Player.WaitFor("Points/Multi");
    Player.Tap("View/Content/0/Picture");
    Player.Tap("Gems/Buttons/1");
    Agree();
    Player.WaitFor("Stage/Touch", 30);
    Player.Wait(0.5f);
    Player.Drag({600, 250}, {600, 520});
    Player.WaitUntil(
        "the result is shown",
        [&] {
            for (const char* next : {"Cutin/Touch", "LimitBreaks/Window/Confirm"})
                if (Player.Sees(next)) {
                    Player.Tap(next);
                    Player.Wait(0.5f); // until it has closed
                }
            return Player.Sees("スカウト結果");
        },
        200);
    EXPECT_EQ(CountOfCards(), "10");
}

TEST_F(GachaTest, AsksForAReviewOnlyAfterASixStarDraw) {
    const auto asked = [](Rarity highest) {
        Gui::Gacha::AppReviewWindow::OpenByGacha(highest);
        return Engine::Preferences::Current().GetInteger("appReviewVersionCheckKey");
    };
    EXPECT_EQ(asked(Rarity::R5), 0);
    EXPECT_EQ(asked(Rarity::R6), 1); // saves the version that the server has sent
}

TEST_F(GachaTest, CanReturnToTheTitleDuringADraw) {
    OpenMenu();
    Player.Tap("Gems/Buttons/1");
    Agree();
    Player.WaitFor("Stage/Touch", 20);
    Player.Tap("Stage/Touch");
    Player.WaitFor("Cutin/Touch", 60);
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.ComeHome();
    OpenMenu();
    Choose(1);
    Player.Tap("Gems/Buttons/1");
    Agree();
    SkipAll();
}

} // namespace
} // namespace Play
