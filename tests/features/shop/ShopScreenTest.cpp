#include "engine/draw/Label.h"
#include "engine/time/Clock.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/item/ItemManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/shop/ShopManager.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "features/shop/screens/shop/ShopAgeLimitConfirmView.h"
#include "features/shop/screens/shop/ShopCheckout.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/widgets/CrystalShortage.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::MoveScenePoint;
using Gui::Shop::ExchangeContext;
using Gui::Shop::ShopContext;
using enum CoreManager::Shop::ShopCategory;

class ShopScreenTest : public testing::Test {
protected:
    ShopScreenTest() { Player.ComeHome(); }

    static int32_t PaidGems() { return CoreManager::User::Player().UserInfo->PaidGem; }
    std::string TextOf(const std::string& label) {
        return Player.Find(label)->GetComponent<Engine::Label>()->Text();
    }
    void SetAge() {
        bool isTold = false;
        Core::Library<CoreManager::Shop::ShopManager>()->UpdateAgeLimitForm("1990", "1",
                                                                            [&](int32_t) { isTold = true; });
        Player.WaitUntil("the server knows the age", [&] { return isTold; });
    }
    void BuyTheSmallest(const std::string& payment) {
        Player.Tap("List/View/Content/0/Card/Buy");
        Player.Tap("PurchaseConfirm/Window/Yes");
        Player.WaitFor("お試しストア");
        Player.Tap(payment);
    }
    int32_t PriceOf(int32_t offer) { // in medals
        return Server.Master()
            .Find("shop", "ShopExchange", "shop_list_id", offer)["exchange_item_amount"]
            .asInt();
    }
    void Leave() {
        Player.Tap("Header/Return");
        Player.WaitFor("Top/Window/Buy");
        Player.Wait(0.5f);
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(1);
    }

    LocalServer Server{
        ContentWith({{"items.json", R"({"masterId": 4010000, "count": 5})",
                      R"({"masterId": 4010000, "count": 5}, {"masterId": 7000001, "count": 250})"}})};
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(ShopScreenTest, DeferredPurchaseArrivesOnALaterVisit) {
    SetAge();
    ShopContext::Open(MoveScenePoint::Home, PurchaseGem);
    Player.WaitFor("List/View/Content/0/Card/Buy");
    BuyTheSmallest("やめる");
    Player.WaitFor("購入をキャンセルしました");
    Player.Tap("確認");
    BuyTheSmallest("支払いに失敗する");
    Player.WaitFor("購入に失敗しました\nしばらくお待ちの上\nもう一度お試しください\n");
    Player.Tap("戻る");
    BuyTheSmallest("あとで支払う");
    Player.WaitFor("Alert/Canvas/Window/Buttons/Yes");
    Player.Tap("確認");
    Leave();
    EXPECT_EQ(PaidGems(), 0);

    ShopContext::Open(MoveScenePoint::Home, PurchaseGem); // not paid yet: nothing happens
    Player.WaitFor("List/View/Content/0/Card/Buy");
    Leave();
    Player.Wait(61);
    ShopContext::Open(MoveScenePoint::Home, PurchaseGem);
    Player.WaitFor("前回中断された購入処理を行い\n蒼輝晶60個\nの購入処理が完了しました");
    Player.Tap("確認");
    Player.WaitFor("List/View/Content/0/Card/Buy");
    EXPECT_EQ(PaidGems(), 60);
}

TEST_F(ShopScreenTest, CanBeLeftWhileAPurchaseIsRefused) {
    SetAge();
    ShopContext::Open(MoveScenePoint::Home, PurchaseGem);
    Player.WaitFor("List/View/Content/0/Card/Buy");
    Server.Faults().Next("shop/purchase", Server::Fault::Status(10001), 3);
    BuyTheSmallest("支払う");
    Player.WaitFor("リトライ");
    EXPECT_FALSE(Player.Sees("Alert/Canvas/Window/Buttons/No"));
    Player.Tap("リトライ");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("確認");
    Leave();
    ShopContext::Open(MoveScenePoint::Home); // refused a third time
    Player.Tap("確認");
    Player.WaitFor("Top/Window/Buy");
    EXPECT_EQ(PaidGems(), 0);
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.Wait(1);
    ShopContext::Open(MoveScenePoint::Home);
    Player.Tap("確認");
    Player.WaitFor("Top/Window/Buy");
    EXPECT_EQ(PaidGems(), 60);
}

TEST_F(ShopScreenTest, TappingAnIconShowsItemDetails) {
    for (const auto page : {PurchaseGem, ConsumeGem}) {
        ShopContext::Open(MoveScenePoint::Home, page);
        Player.Tap("Content/1/Card/Picture");
        Player.WaitFor("ItemDetail/Window/Plate/Picture");
        Player.Wait(0.5f);
        Player.Look("ShopItem" + std::to_string(static_cast<int>(page)));
        EXPECT_EQ(TextOf("ItemDetail/Window/Ribbon/Title"), TextOf("Content/1/Card/Name"));
        EXPECT_EQ(TextOf("ItemDetail/Window/Description"), TextOf("Content/1/Card/Description"));
        Player.Tap("ItemDetail/Window/Close");
        Player.WaitUntilGone("ItemDetail/Window");
        Leave();
    }
}

// The question's 購入 must not open below the finger.
TEST_F(ShopScreenTest, TappingOnInTheSamePlaceCostsNothing) {
    const auto gems = [] { return CoreManager::User::Player().UserInfo->TotalGem(); };
    const int32_t before = gems();
    ShopContext::Open(MoveScenePoint::Home, ConsumeGem);
    Player.WaitFor("List/View/Content/4/Card/Buy");
    Player.Wait(1);
    const Engine::Vector2 place = Player.PlaceOf("List/View/Content/4/Card/Buy") - Engine::Vector2(90, 0);
    for (int tap = 0; tap < 4; ++tap) {
        Player.TapAt(place);
        Player.Wait(0.7f);
    }
    EXPECT_TRUE(Player.Sees("SpendConfirm/Window"));
    EXPECT_EQ(gems(), before);
}

TEST_F(ShopScreenTest, TappingOnAPackDoesNotBuyIt) {
    ShopContext::Open(MoveScenePoint::Home, PurchaseGem);
    Player.Tap("限定/パック");
    Player.Wait(1);
    const Engine::Vector2 place = Player.PlaceOf("List/View/Content/1/Card/Buy") + Engine::Vector2(65, 0);
    for (int tap = 0; tap < 4; ++tap) {
        Player.TapAt(place);
        Player.Wait(0.7f);
    }
    EXPECT_TRUE(Player.Sees("PurchaseConfirm/Window"));
    EXPECT_FALSE(Player.Sees("Ages/Form/Window"));
}

TEST_F(ShopScreenTest, ExperienceCannotBeBoughtAtTheTopLevel) {
    const auto buy = [&] { Player.Tap("List/View/Content/1/Card/Buy"); };
    ShopContext::Open(MoveScenePoint::Home, ConsumeGem);
    buy();
    Player.Tap("SpendConfirm/Window/No");
    auto& user = *CoreManager::User::Player().UserInfo;
    user.Exp = user.TotalExp() + user.NextLevelExp();
    buy();
    Player.WaitFor("最高のレベルに達しています");
}

TEST_F(ShopScreenTest, TappingOutsideCancelsTheBirthDateForm) {
    constexpr Engine::Vector2 Beside{60, 375};
    ShopContext::Open(MoveScenePoint::Home, PurchaseGem);
    const auto fillIn = [&] {
        Player.Tap("List/View/Content/0/Card/Buy");
        Player.Tap("PurchaseConfirm/Window/Yes");
        Player.Tap("Window/Year");
        Player.Type("１９９５"); // full-width, as from Japanese keyboards
        Player.Tap("Window/Month");
        Player.Type("05");
        Player.Wait(0.1f);
    };
    fillIn();
    Player.TapAt(Beside);
    Player.WaitUntilGone("Ages/Form/Window");
    fillIn();
    Player.Tap("Ages/Form/Window/Ok");
    Player.WaitFor("Ages/Form/Question/Yes");
    Player.Wait(0.5f);
    Player.TapAt(Beside);
    Player.WaitUntilGone("Ages/Form/Question");
    fillIn();
    Player.Tap("Ages/Form/Window/Close");
    Player.WaitUntilGone("Ages/Form/Window");
    EXPECT_FALSE(Core::Library<CoreManager::Shop::ShopManager>()->IsDoneSetAgeLimitType());
}

TEST_F(ShopScreenTest, AgeGroupCanBeChosenDirectly) {
    ShopContext::Open(MoveScenePoint::Home);
    Player.WaitFor("Top/Window/Buy");
    Player.Wait(0.5f);
    const auto counter = Player.Find("Shop/Ages")->GetComponent<Gui::Shop::ShopCheckout>();
    const auto choice = Player.Find("Shop/Ages")->GetComponentBelow<Gui::Shop::ShopAgeLimitConfirmView>(true);
    choice->OpenConfirm([counter](auto type) { counter->RequestUpdateAgeLimit(type); });
    Player.Wait(0.5f);
    Player.Look("ShopAgeChoice");
    Player.Tap("16歳〜19歳\n一ヶ月 20,000円まで");
    Player.WaitFor("「16歳〜19歳」を選択しました\n\n選択した内容を確定してもよろしいですか？");
    Player.Tap("はい");
    Player.WaitFor("設定完了しました");
    Player.Tap("確認");
    EXPECT_EQ(Core::Library<CoreManager::Shop::ShopManager>()->GetMonthlyAgeLimitAmount(), 20'000);
    Player.Tap("Top/Window/Buy");
}

TEST_F(ShopScreenTest, RequestedStartPageIsUsedOnce) {
    ShopContext::SetStartPage(ConsumeGem, ShopContext::ShopPurchaseItemType::Limited);
    const ShopContext::Entry entry = ShopContext::TakeStartPage();
    EXPECT_EQ(entry.Page, ConsumeGem);
    EXPECT_EQ(entry.Tab, ShopContext::ShopPurchaseItemType::Limited);
    EXPECT_FALSE(ShopContext::TakeStartPage().Page);
}

// The offers known so far can still be used, and the player can leave.
TEST_F(ShopScreenTest, ShowsKnownOffersWhenAnUpdateIsRefused) {
    Server.Faults().Next("shop/getUserData", Server::Fault::Status(10003));
    ShopContext::Open(MoveScenePoint::Home, ConsumeGem);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Top/Window/Use");
    Player.WaitFor("List/View/Content/0/Card");
    Leave();
    Server.Faults().Next("shop/getUserData", Server::Fault::Status(10003));
    ExchangeContext::Open(MoveScenePoint::Home, 2101);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("Content/0/1");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.Wait(1);
    ShopContext::Open(MoveScenePoint::Home);
    Player.WaitFor("Top/Window/Buy");
}

TEST_F(ShopScreenTest, ShopLeadsBackToTheScreenThatNeededCrystals) {
    Player.Tap("Content/Quest");
    Player.Tap("Window/Main");
    Player.WaitFor("1/Touch");
    Player.Wait(1);
    Gui::CrystalShortage::OfferShop(MoveScenePoint::Quest);
    Player.Tap("ショップへ");
    Player.WaitFor("蒼輝晶購入");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Top/Window/Buy");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("1/Touch");
}

// The player has 250 medals. Some offers only appear when the one before has sold out.
TEST_F(ShopScreenTest, ExchangeIsLimitedByOwnedMedals) {
    const std::string both = std::to_string(2 * PriceOf(403));
    ExchangeContext::Open(MoveScenePoint::Home, 2101);
    Player.WaitFor("Content/0/3");
    Player.Wait(1);
    Player.Tap("Content/0/3"); // at most two; then another offer takes its place
    Player.Tap("Window/Count/Plus");
    Player.Tap("Window/Count/Plus");
    Player.WaitFor("2 / 2");
    Player.WaitFor("使用 " + both);
    Player.Tap("交換する");
    Player.WaitFor("祭りのメダル x" + both +
                   " "
                   "を\n選択したアイテムに\n交換しますか？\n\n<size=28>"
                   "※交換したアイテムは\nプレゼントボックスに送られます</size>");
    Player.Tap("はい");
    Player.WaitFor("アイテムを交換しました");
    Player.Tap("確認");
    Player.Wait(0.5f);
    Player.Tap("Content/0/3");
    Player.WaitFor("★4木の限界紋章 x1");
    Player.Tap("Window/Count/Plus"); // costs more than the medals that are left
    Player.WaitFor("交換に必要なアイテムが不足しています");
    Player.Tap("戻る");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
}

TEST_F(ShopScreenTest, SoldOutOffersReturnAtMidnight) {
    ExchangeContext::Open(MoveScenePoint::Home, 2101);
    Player.WaitFor("Content/0/4");
    Player.Wait(1);
    Player.Tap("Content/0/4"); // once a day
    Player.Tap("Window/Count/Plus");
    Player.Tap("交換する");
    Player.Tap("はい");
    Player.Tap("確認");
    Player.WaitFor("交換済み");
    Player.Wait(0.5f);
    Player.Tap("Content/0/3");
    Player.Tap("Window/Count/Plus");
    Player.Tap("交換する");
    Player.WaitFor("はい");
    Engine::Clock::Pass(14 * 3600); // the question stays open
    Player.WaitUntilGone("交換済み");
    Player.Tap("はい");
    Player.WaitFor("アイテムを交換しました");
}

TEST_F(ShopScreenTest, ShowsOwnedAmountOfTheRequiredCurrency) {
    constexpr int32_t ForMedals = 2101, OfClassChanges = 2301;
    for (const auto& [shop, owned] : {std::pair(ForMedals, "250"), {OfClassChanges, "12000"}}) {
        ExchangeContext::Open(MoveScenePoint::Home, shop);
        Player.WaitFor("Content/0/1");
        Player.Wait(1);
        Player.Tap("Content/0/1");
        Player.WaitFor("Purse/Unit");
        EXPECT_EQ(TextOf("Purse/Means"), owned);
        Player.Wait(0.5f);
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(1);
    }
}

// A class change passes a limit break on to another character. The festival sells a character for 300 medals.
// Copies that still wait in the present box count towards the limit, too.
TEST_F(ShopScreenTest, MaxLimitBreaksPreventFurtherExchanges) {
    constexpr int32_t OfClassChanges = 2301, ForMedals = 2101, Smith = 108, Witch = 119;
    auto& player = CoreManager::User::Player();
    player.UserCharacters.back()->MasterId = Witch;
    for (const auto& [shop, character, waiting] :
         {std::tuple(OfClassChanges, Smith, 0), {OfClassChanges, Smith, 1}, {ForMedals, Witch, 0}}) {
        for (const auto& owned : player.UserCharacters)
            owned->ExceedLimitCount = owned->MaxExceedLimitCount() - waiting;
        player.UserPresents.push_back(Engine::MakePtr<CoreManager::Present::UserPresentModel>());
        player.UserPresents.back()->ItemKind = Core::ItemType::Character;
        player.UserPresents.back()->MasterId = character;
        player.UserPresents.back()->Count = waiting;
        ExchangeContext::Open(MoveScenePoint::Home, shop);
        Player.WaitFor("Content/0/1");
        Player.Wait(1);
        Player.Tap("Content/0/1");
        Player.Wait(0.5f);
        Player.Tap("Window/Count/Plus");
        Player.WaitFor("これ以上限界突破はできません");
        Player.Tap("戻る");
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(1);
    }
}

TEST_F(ShopScreenTest, ExchangedBlueprintArrivesAsAPresent) {
    constexpr int32_t Curiosities = 2006, BlueprintForFifteenOres = 1125, Blueprint = 4510000;
    bool isExchanged = false;
    Core::Library<CoreManager::Shop::ShopManager>()->Exchange(Curiosities, BlueprintForFifteenOres, 1, true,
                                                              [&](int32_t) { isExchanged = true; });
    Player.WaitUntil("the blueprint is exchanged", [&] { return isExchanged; });
    Player.Tap("Side/Present");
    Player.WaitFor("設計図A x1");
    Player.Wait(0.5f);
    Player.Tap("まとめて受取");
    Player.WaitFor("Alert/Canvas/Window/Buttons/Yes");
    EXPECT_EQ(Core::Library<CoreManager::Item::ItemManager>()->GetUserItemPossession(Blueprint), 1);
}

TEST_F(ShopScreenTest, HoldingPlusCountsFasterAndFaster) {
    ExchangeContext::Open(MoveScenePoint::Home, 2101);
    Player.WaitFor("Content/1/4");
    Player.Wait(1);
    Player.Tap("Content/1/4"); // silver, any number of times
    Player.Wait(0.5f);
    Player.Hold("Window/Count/Plus", 1);
    Player.WaitFor("4 / 99");
    Player.Hold("Window/Count/Plus", 6);
    Player.WaitFor("交換に必要なアイテムが不足しています");
    EXPECT_TRUE(Player.Sees(std::to_string(250 / PriceOf(409)) + " / 99")); // all medals
}

TEST_F(ShopScreenTest, ClosedExchangeIsShownAsEmpty) {
    ExchangeContext::Open(MoveScenePoint::Home, 1234);
    Player.WaitFor("交換できるものがありません");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
}

} // namespace Play
