#include "features/home/screens/HomeCommand.h"

#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeUiView.h"
#include "features/home/widgets/ConfirmExchangePlaceWindowView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "framework/LibraryManager.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui {

void HomeCommand::Goto(const ScreenName& screen, Callback then) {
    Screens::Open(screen, MoveScenePoint::Home, std::move(then));
}

void HomeCommand::GotoPurchase(CoreManager::Shop::ShopPurchaseItemType tab) {
    Shop::ShopContext::Open(MoveScenePoint::Home, CoreManager::Shop::ShopCategory::PurchaseGem, tab);
}

void HomeCommand::GotoExchange() {
    MoveSceneHelper::Instance()->OpenExchangePlaces([] { Goto(MoveScenePoint::Exchange); });
}

// Opens the exchange that gives gold, without asking which one. If it is closed, the player chooses.
void HomeCommand::GotoExchangeForGold() {
    using namespace CoreManager::Shop;
    constexpr int32_t GoldShop = 2003;
    const auto openShops = Core::Library<ShopManager>()->GetExchangeShopList(
        ShopType::Exchange, /*isValidStartTimeCondition=*/true);
    for (const auto& shop : openShops)
        if (shop->ShopId() == GoldShop) {
            ConfirmExchangePlaceWindowView::Choose(shop);
            return Goto(MoveScenePoint::Exchange);
        }
    GotoExchange();
}

void HomeCommand::OpenCharacterInfoView(int32_t characterId) {
    Barrack::CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::Home, characterId);
}

void HomeCommand::HowToPlay() {
    HomeContext::UiView()->OpenPlayGuide();
}

HomeCommand::LoginBonuses HomeCommand::GetSpecialLoginBonuses() const {
    return Core::Library<CoreManager::LoginBonus::LoginBonusManager>()->GetAvailableSpecialLoginBonuses();
}

void HomeCommand::LoadLoginBonusView(const LoginBonuses& bonuses) {
    Loginbonus::LoginBonusBoardContext::Open(bonuses);
}

void HomeCommand::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::Home, bundleName);
}

void HomeCommand::UnloadViewAndAssets() {
    UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
}

} // namespace Gui
