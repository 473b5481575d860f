#include "features/shop/screens/exchange/ExchangeContext.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using Gui::MoveScenePoint;

void LookAt(Tourist& tourist, const std::string& name) {
    tourist.Wait(0.7f);
    tourist.Look(name);
}

// The first purchase asks for the player's age. Then the store's own window opens on top.
void BuyCrystals(Tourist& tourist) {
    tourist.Tap("Top/Window/Buy");
    LookAt(tourist, "ShopPurchase");
    tourist.Tap("List/View/Content/1/Card/Buy");
    LookAt(tourist, "ShopPurchaseConfirm");
    tourist.Tap("PurchaseConfirm/Window/Details");
    LookAt(tourist, "ShopPurchaseDetails");
    tourist.Tap("Payment/Canvas/Window/Cancel");
    tourist.Tap("PurchaseConfirm/Window/Yes");
    tourist.WaitFor("Ages/Form/Window");
    tourist.Tap("Window/Year");
    tourist.Type("1995");
    tourist.Tap("Window/Month");
    tourist.Type("10");
    LookAt(tourist, "ShopAge");
    tourist.Tap("Ages/Form/Window/Ok");
    tourist.WaitFor("Ages/Form/Question/Yes");
    tourist.Wait(2.5f);
    tourist.Look("ShopAgeConfirm");
    tourist.Tap("Ages/Form/Question/Yes");
    tourist.WaitFor("設定完了しました");
    tourist.Tap("確認");

    tourist.Tap("List/View/Content/1/Card/Buy");
    tourist.Tap("PurchaseConfirm/Window/Yes");
    tourist.WaitFor("お試しストア");
    LookAt(tourist, "ShopStore");
    tourist.Tap("支払う");
    tourist.WaitFor("蒼輝晶320個の購入が完了しました");
    LookAt(tourist, "ShopBought");
    tourist.Tap("確認");
    tourist.Tap("限定/パック");
    LookAt(tourist, "ShopPacks");
    tourist.Tap("List/View/Content/0/Card/Buy");
    LookAt(tourist, "ShopPackConfirm");
    tourist.Tap("PurchaseConfirm/Window/No");
    tourist.WaitUntilGone("PurchaseConfirm/Window");
    tourist.Tap("Header/Return");
}

void SpendCrystals(Tourist& tourist) {
    tourist.Tap("Top/Window/Use");
    LookAt(tourist, "ShopSpend");
    tourist.Tap("List/View/Content/2/Card/Buy");
    LookAt(tourist, "ShopSpendConfirm");
    tourist.Tap("SpendConfirm/Window/Details");
    LookAt(tourist, "ShopSpendDetails");
    tourist.Tap("Payment/Canvas/Window/Cancel");
    tourist.Tap("SpendConfirm/Window/Yes");
    tourist.WaitFor("装備枠の棚の購入が完了しました\n\n装備枠 300 → <color=#2f8f4e>310</color>");
    LookAt(tourist, "ShopSpent");
    tourist.Tap("確認");
    tourist.Tap("Header/Return");
}

const TourStop shop([](Tourist& tourist) {
    tourist.TapInSideMenu("ショップ");
    tourist.WaitFor("Top/Window/Buy");
    LookAt(tourist, "Shop");
    BuyCrystals(tourist);
    tourist.WaitFor("Top/Window/Buy");
    SpendCrystals(tourist);
    tourist.WaitFor("Top/Window/Buy");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

const TourStop exchange([](Tourist& tourist) {
    Gui::Shop::ExchangeContext::Open(MoveScenePoint::Home, 2101);
    tourist.WaitFor("祭りの交換所");
    LookAt(tourist, "Exchange");
    tourist.Tap("Content/0/1");
    LookAt(tourist, "ExchangeSelected");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
    Gui::Shop::ExchangeContext::Open(MoveScenePoint::Home, 2301);
    tourist.WaitFor("クラスチェンジの館");
    tourist.Wait(1);
    tourist.Tap("Content/0/1");
    LookAt(tourist, "ExchangeConversion");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
