#include "features/shop/screens/exchange/ExchangeContext.h"

#include "features/shop/ShopManager.h"
#include "features/shop/screens/exchange/ExchangeView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"

namespace Gui::Shop {

COMPONENT_TYPE(ExchangeContext, Core::BaseBehaviour, FIELD("view", m_view));

void ExchangeContext::Open(const ScreenName& from, int32_t shopId) {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::KeyExchangeShopId, shopId);
    Open(from);
}

void ExchangeContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->LoadInitData();
}

} // namespace Gui::Shop
