#include "engine/storage/DataFolder.h"
#include "features/shop/ShopManager.h"
#include "features/shop/store/PracticeStore.h"
#include "framework/LibraryManager.h"
#include "network/requests/ApiClient.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"
#include "tests/play/Tour.h"
#include "ui/AlertPopupManager.h"

#include <gtest/gtest.h>

#include <random>

namespace Play {

using namespace CoreManager::Shop;

// Buys the smallest pack a thousand times, interrupted at random on the way: the game ends, a reply gets
// lost, or the server refuses to go on.
TEST(PurchaseFlowTest, AThousandPurchasesAreCreditedOnceEach) {
    constexpr int Purchases = 1000, Crystals = 60;
    const auto data = std::filesystem::path(testing::TempDir()) / "purchases";
    std::filesystem::remove_all(data);
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    Engine::DataFolder::Set(data);                  // where the store keeps its purchases
    Gui::Screens::Close(Gui::MoveScenePoint::Home); // not needed here

    ShopManager& shops = *Core::Library<ShopManager>();
    const auto paidCrystals = [] { return CoreManager::User::Player().UserInfo->PaidGem; };
    int paid = 0;
    const auto startStore = [&] {
        IAPManager::Instance()->Reset(
            std::make_shared<PracticeStore>([&](const StoreProduct&, const PracticeStore::Answer& answer) {
                ++paid;
                answer(PracticeStore::Payment::Done);
            }));
    };
    const auto visitShop = [&] {
        bool isOpen = false;
        shops.UpdateUserData([&] {
            shops.CheckPendingProduct(
                [](const UserPurchaseProduct&, bool, const std::function<void()>& next) { next(); },
                [&] { isOpen = true; });
        });
        player.WaitUntil("the shop is open", [&] { return isOpen; });
    };
    bool isOldEnough = false;
    shops.UpdateAgeLimitForm("1990", "1", [&](int32_t) { isOldEnough = true; });
    player.WaitUntil("the server knows the age", [&] { return isOldEnough; });
    startStore();
    visitShop();
    const auto pack = shops.GetOpeningPaymentData(9001, ShopType::Shop, ShopListType::GemPurchase).front();
    ASSERT_EQ(pack->ShopListId(), 9101);

    std::mt19937 dice(1);
    for (int purchase = 0; purchase < Purchases; ++purchase) {
        if (dice() % 4 == 0)
            server.Faults().Next("shop/*", dice() % 2 ? Server::Fault::Drop() : Server::Fault::Status(10002));
        bool isOver = false;
        shops.Purchase(
            pack, 1, [&] { isOver = true; }, [&](const UserPurchaseProduct&) { isOver = true; },
            [&](IAPManager::FailureReason) { isOver = true; });
        for (auto frames = dice() % 12; frames > 0 && !isOver; --frames) player.Wait(0.02f);
        if (isOver && dice() % 2) continue;
        // Simulates a restart of the game, which loses everything in memory.
        Core::Network::ApiClient::Instance().Initialize();
        Gui::AlertPopupManager::Instance()->ClosePopup();
        server.Faults().Clear();
        startStore();
        visitShop();
    }
    visitShop();
    EXPECT_TRUE(IAPManager::Instance()->GetPendingProducts().empty());
    EXPECT_GT(paid, Purchases / 4);
    EXPECT_EQ(paidCrystals(), paid * Crystals);
    Engine::DataFolder::Set({});
}

// The first reply is lost for good, and the next one says that the purchase has already been credited.
TEST(PurchaseFlowTest, RepeatedReceiptStillReturnsItsItems) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    IAPManager::Instance()->Reset(
        std::make_shared<PracticeStore>([](const StoreProduct&, const PracticeStore::Answer& answer) {
            answer(PracticeStore::Payment::Done);
        }));
    ShopManager& shops = *Core::Library<ShopManager>();
    bool isOpen = false;
    shops.UpdateAgeLimitForm("1990", "1", [&](int32_t) { shops.UpdateUserData([&] { isOpen = true; }); });
    player.WaitUntil("the shop is open", [&] { return isOpen; });
    const auto packs = shops.GetOpeningPaymentData(9001, ShopType::Shop, ShopListType::GemPurchase);
    const auto meals = std::ranges::find(packs, 9203, [](const auto& pack) { return pack->ShopListId(); });

    std::optional<UserPurchaseProduct> paid;
    server.Faults().Next("shop/purchase", Server::Fault::Status(10002));
    shops.Purchase(
        *meals, 1, [] {}, [&](const UserPurchaseProduct& purchase) { paid = purchase; },
        [](IAPManager::FailureReason) {});
    player.WaitUntil("the purchase is paid", [&] { return paid.has_value(); });
    auto& presents = CoreManager::User::Player().UserPresents;
    for (int time = 0; time < 2; ++time) {
        presents.clear();
        bool isCredited = false;
        shops.SendReciept(
            *paid, [&] { isCredited = true; }, [] {});
        player.WaitUntil("the purchase is credited", [&] { return isCredited; });
        EXPECT_EQ(presents.size(), 1);
    }
}

} // namespace Play
