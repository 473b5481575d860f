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

// The screen of an exchange shop. Finds the shop that the player has chosen, lists its current offers and
// carries out exchanges.
class ExchangeView : public Core::GameBaseView {
    COMPONENT(ExchangeView)
public:
    using ShopManager = CoreManager::Shop::ShopManager;
    using ExchangeItem = ShopManager::ExchangeItem;
    using ExchangeItems = ShopManager::ExchangeItems;

    void LoadInitData(); // requests the newest offers; if that fails, the last ones stay usable

    // The offers in display order. Leaves out those still locked by another offer, or replaced by one.
    ExchangeItems GetOpeningShops() const;
    bool IsConvertCharacterExchangeView() const;

    // Calls back only if the exchange succeeds.
    void Execute(const ExchangeItem& item, int32_t count, Callback done);

    void OpenInformation(const ExchangeItem& item); // shows details of the item on offer

private:
    static std::optional<int32_t> TakeWantedShop();
    void SetShop(std::optional<int32_t> shopId); // and the title
    bool IsDisplayExchangeListItem(const ExchangeItem& item) const;

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<ExchangeTopView> m_exchangeTopView;
    Engine::Ref<GachaBannerCharacterDetailPopup> m_characterDetail;
    Engine::Ptr<const CoreManager::Shop::ShopMainMasterModel> m_shopMainMaster; // null if not found
};

} // namespace Gui::Shop
