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
    constexpr auto Seen = Core::EasySaveKeyConst::ES_HomeShopPurchaseLimitPackClicked;
    m_purchaseLimitedPackButton->Host().SetActive(isFinishedTutorial);
    m_purchaseLimitedPackButtonBalloon->SetActive(false);
    const auto shops = Core::Library<ShopManager>();
    if (!isFinishedTutorial || !shops) return;
    int32_t newest = 0;
    for (const auto& item : shops->GetOpeningPaymentData(static_cast<int32_t>(ShopCategory::PurchaseGem),
                                                         ShopType::Shop, ShopListType::GemPurchase))
        newest = std::max(newest, item->PurchaseMaster->ShopListOrder);
    const auto seen = Core::EasySaveUtils::LoadData<int32_t>(Seen);
    Engine::Log::Debug(Engine::Format("max shop list order: {0}, load current order: {1}", newest, seen));
    m_purchaseLimitedPackButtonBalloon->SetActive(seen < newest);
    Listen(m_purchaseLimitedPackButton, [this, newest, clicked = std::move(clicked)] {
        Core::EasySaveUtils::SaveData(newest, Seen);
        m_purchaseLimitedPackButtonBalloon->SetActive(false);
        clicked();
    });
}

} // namespace Gui
