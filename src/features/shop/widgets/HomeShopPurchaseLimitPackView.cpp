#include "features/shop/widgets/HomeShopPurchaseLimitPackView.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/shop/ShopManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"

namespace Gui {

COMPONENT_TYPE(HomeShopPurchaseLimitPackView, Core::BaseBehaviour,
               FIELD("button", m_purchaseLimitedPackButton),
               FIELD("balloon", m_purchaseLimitedPackButtonBalloon));

void HomeShopPurchaseLimitPackView::SetParameter(bool isFinishedTutorial, Callback clicked) {
    using namespace CoreManager::Shop;
    constexpr auto SeenOrderKey = Core::EasySaveKeyConst::ES_HomeShopPurchaseLimitPackClicked;
    m_purchaseLimitedPackButton->Host().SetActive(isFinishedTutorial);
    m_purchaseLimitedPackButtonBalloon->SetActive(false);
    const auto shops = Core::Library<ShopManager>();
    if (!isFinishedTutorial || !shops) return;
    // Offers count as new if their order is higher than any that the player has seen.
    int32_t newestOrder = 0;
    for (const auto& item : shops->GetOpeningPaymentData(static_cast<int32_t>(ShopCategory::PurchaseGem),
                                                         ShopType::Shop, ShopListType::GemPurchase))
        newestOrder = std::max(newestOrder, item->PurchaseMaster->ShopListOrder);
    const auto seenOrder = Core::EasySaveUtils::LoadData<int32_t>(SeenOrderKey);
    Engine::Log::Debug(
        Engine::Format("max shop list order: {0}, load current order: {1}", newestOrder, seenOrder));
    m_purchaseLimitedPackButtonBalloon->SetActive(seenOrder < newestOrder);
    Listen(m_purchaseLimitedPackButton, [this, newestOrder, clicked = std::move(clicked)] {
        Core::EasySaveUtils::SaveData(newestOrder, SeenOrderKey);
        m_purchaseLimitedPackButtonBalloon->SetActive(false);
        clicked();
    });
}

} // namespace Gui
