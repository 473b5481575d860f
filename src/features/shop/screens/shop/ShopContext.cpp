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
    Core::Library<CoreManager::Shop::ShopManager>()->UpdateUserData([view = m_view] {
        if (view) view->InitiallizeFromService();
    });
}

void ShopContext::Open(const ScreenName& from, ShopCategory page, ShopPurchaseItemType tab) {
    if (!LoadSceneHelper::Instance()->Exists(SceneName)) return LoadSceneHelper::TellUnavailable();
    AskFor(page, tab);
    Open(from);
}

void ShopContext::AskFor(ShopCategory page, ShopPurchaseItemType tab) {
    TakeEntry(); // of somebody who never came
    DataManager::Instance().SetData(Keys::HomeToShopViewKey, page);
    DataManager::Instance().SetData(Keys::OpenShopPurchaseTabKey, tab);
}

// Each kind of opener has a key of its own; the first that holds a page counts.
ShopContext::Entry ShopContext::TakeEntry() {
    DataManager& data = DataManager::Instance();
    Entry entry;
    for (const auto key : {Keys::HomeToShopViewKey, Keys::QuestToShopViewKey, Keys::PvpToShopViewKey,
                           Keys::DungeonToShopViewKey, Keys::RegistKeyForGotoShopFormExpedtion}) {
        const auto page = data.GetDataOnce<ShopCategory>(key);
        if (!entry.Page) entry.Page = page;
    }
    entry.Tab = data.GetDataOnce<ShopPurchaseItemType>(Keys::OpenShopPurchaseTabKey).value_or(entry.Tab);
    return entry;
}

} // namespace Gui::Shop
