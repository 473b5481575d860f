#include "features/shop/widgets/CrystalShortage.h"

#include "features/shop/screens/shop/ShopContext.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

void CrystalShortage::OfferShop(const ScreenName& from, std::function<void()> beforeLeaving) {
    namespace Texts = MessageConstants;
    const auto goThere = [from, beforeLeaving = std::move(beforeLeaving)] {
        if (beforeLeaving) beforeLeaving();
        Shop::ShopContext::Open(from, CoreManager::Shop::ShopCategory::PurchaseGem);
    };
    AlertPopupManager::Ask(Texts::NotEnoughRealMoneyItemAndGotoShop,
                           {.Yes = Texts::Button_GotoShop, .Then = goThere, .No = Texts::Button_Back});
}

} // namespace Gui
