#pragma once

#include "features/shop/ShopManager.h"
#include "framework/GameBaseView.h"

#include <optional>

namespace Gui {
class CommonHeaderCanvasView;
class GachaBannerCharacterDetailPopup;
} // namespace Gui

namespace Gui::Shop {

class ExchangeTopView;

// An exchange shop: which one the player has come to, what it offers now, and how an offer is taken.
class ExchangeView : public Core::GameBaseView {
    COMPONENT(ExchangeView)
public:
    using ShopManager = CoreManager::Shop::ShopManager;
    using ExchangeItem = ShopManager::ExchangeItem;
    using ExchangeItems = ShopManager::ExchangeItems;

    void LoadInitData(); // asks for the newest offers; who is refused them can use the last ones

    // By their order. One that waits for another, or has given way to it, is left out.
    ExchangeItems GetOpeningShops() const;
    bool IsConvertCharacterExchangeView() const;

    // Nobody is called unless it has succeeded.
    void Execute(const ExchangeItem& item, int32_t count, Callback done);

    void OpenInformation(const ExchangeItem& item); // on what it gives

private:
    static std::optional<int32_t> TakeWantedShop();
    void FindShop(std::optional<int32_t> shopId);
    bool IsDisplayExchangeListItem(const ExchangeItem& item) const;

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<ExchangeTopView> m_exchangeTopView;
    Engine::Ref<GachaBannerCharacterDetailPopup> m_characterDetail;
    Engine::Ptr<const CoreManager::Shop::ShopMainMasterModel> m_shopMainMaster; // missing: none was found
};

} // namespace Gui::Shop
