#include "features/shop/screens/shop/ShopContext.h"

#include "features/shop/ShopManager.h"
#include "features/shop/screens/shop/ShopView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneHelper.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopContext, Core::BaseBehaviour, FIELD("view", m_view));

using Core::DataManager;
using Keys = Core::DataTransferKeys;

void ShopContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->LoadInitData();
}

void ShopContext::Open(const ScreenName& from, ShopCategory page, ShopPurchaseItemType tab) {
    if (!LoadSceneHelper::Instance()->Exists(SceneName)) return LoadSceneHelper::ShowUnavailable();
    SetStartPage(page, tab);
    Open(from);
}

void ShopContext::SetStartPage(ShopCategory page, ShopPurchaseItemType tab) {
    TakeStartPage(); // drop a request that was never used
    DataManager::Instance().SetData(Keys::HomeToShopViewKey, page);
    DataManager::Instance().SetData(Keys::OpenShopPurchaseTabKey, tab);
}

ShopContext::Entry ShopContext::TakeStartPage() {
    DataManager& data = DataManager::Instance();
    return {data.GetDataOnce(Keys::HomeToShopViewKey),
            data.GetDataOnce(Keys::OpenShopPurchaseTabKey).value_or(ShopPurchaseItemType::Normal)};
}

} // namespace Gui::Shop
