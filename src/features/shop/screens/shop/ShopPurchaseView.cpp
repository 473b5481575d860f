#include "features/shop/screens/shop/ShopPurchaseView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/shop/screens/shop/ShopLimitedPurchaseConfirmView.h"
#include "features/shop/screens/shop/ShopView.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopPurchaseView, Core::BaseBehaviour, FIELD("view", m_view), FIELD("confirm", m_confirm),
               FIELD("list", m_list), FIELD("tabs", m_tabs), FIELD("normal", m_normalHeaderButton),
               FIELD("limited", m_limitedHeaderButton), FIELD("normalRow", m_scrollNormalItemRC),
               FIELD("limitedRow", m_scrollLimitedItemRC), FIELD("empty", m_emptyAlertMessage),
               FIELD("caution", m_cautionText));

namespace Texts = MessageConstants;
using CoreManager::Shop::ShopListType;
using CoreManager::Shop::ShopManager;
using CoreManager::Shop::ShopType;
using FailureReason = ShopCheckout::FailureReason;

void ShopPurchaseView::OnCreated() {
    const auto openTabWith = [this](const Engine::Ref<Engine::Button>& button, ShopPurchaseItemType tab) {
        Listen(button, Core::SeType::MenuSelect, [this, tab] { SetTab(tab); });
    };
    openTabWith(m_normalHeaderButton, ShopPurchaseItemType::Normal);
    openTabWith(m_limitedHeaderButton, ShopPurchaseItemType::Limited);
    m_cautionText->SetText(Texts::IAPCautionMessage);
}

void ShopPurchaseView::OpenPurchaseShop(ShopPurchaseItemType tab) {
    m_tabs->SetTabButtonNames({Texts::Button_Normal, Texts::Button_Limited_and_Pack});
    SetTab(tab);
}

std::vector<ShopPurchaseView::PurchaseItem>
ShopPurchaseView::GetPurchaseShopItemList(ShopPurchaseItemType tab) const {
    auto items = Core::Library<ShopManager>()->GetOpeningPaymentData(
        static_cast<int32_t>(ShopContext::ShopCategory::PurchaseGem), ShopType::Shop,
        ShopListType::GemPurchase);
    std::erase_if(items, [&](const PurchaseItem& item) {
        return item->PurchaseMaster->ShopListTabType != static_cast<int32_t>(tab) ||
               item->PurchaseMaster->IsNotDisplay != 0;
    });
    return items;
}

void ShopPurchaseView::SetTab(ShopPurchaseItemType tab) {
    const bool hasPacks = !GetPurchaseShopItemList(ShopPurchaseItemType::Limited).empty();
    m_limitedHeaderButton->Host().SetActive(hasPacks);
    m_selectPurchaseItemType = hasPacks ? tab : ShopPurchaseItemType::Normal;
    const bool isNormal = m_selectPurchaseItemType == ShopPurchaseItemType::Normal;
    m_tabs->OnClickTabButton((isNormal ? m_normalHeaderButton : m_limitedHeaderButton)->Host().Name());
    m_list->GoTo(0);
    m_list->SetCellTemplate(isNormal ? m_scrollNormalItemRC : m_scrollLimitedItemRC);
    m_list->Show<ShopListItemHandler>(/*rows=*/0, [this](auto& cell, size_t row) { ShowRow(cell, row); });
    UpdateScrollItem(); // adds the rows
}

void ShopPurchaseView::UpdateScrollItem() {
    m_purchaseShopItemData = GetPurchaseShopItemList(m_selectPurchaseItemType);
    m_emptyAlertMessage->SetActive(m_purchaseShopItemData.empty());
    m_list->Refill(m_purchaseShopItemData.size());
}

void ShopPurchaseView::ShowRow(ShopListItemHandler& cell, size_t row) {
    const PurchaseItem& item = m_purchaseShopItemData[row];
    cell.SetItemData(item, [this, item] { OnClickBuyButton(item); });
}

void ShopPurchaseView::OnClickBuyButton(const PurchaseItem& item) {
    const auto buy = [this, item] {
        m_view->Counter().Purchase(item,
                                   [this, item](FailureReason reason) { BuyGoodsFinished(reason, item); });
    };
    const auto showDetails = [item] { TransactionConfirmPopup::Instance()->OpenShopPurchase(*item); };
    m_confirm->OpenLimitedPurchaseConfirm(item, buy, showDetails);
}

void ShopPurchaseView::BuyGoodsFinished(FailureReason reason, const PurchaseItem& item) {
    m_view->UpdateGems();
    if (m_selectPurchaseItemType == ShopPurchaseItemType::Limited &&
        GetPurchaseShopItemList(ShopPurchaseItemType::Limited).empty())
        SetTab(ShopPurchaseItemType::Normal);
    else
        UpdateScrollItem();

    const auto tell = [](const std::string& message) {
        AlertPopupManager::Show(message, {.Button = Texts::Button_Confirm});
    };
    switch (reason) {
    case FailureReason::None:
        return tell(
            Engine::Format(Texts::ServiceResultStatusSuccess, item->PurchaseMaster->ShopListItemName));
    case FailureReason::UserCanceled:
        return tell(Texts::IAPPurchasingUserCansel);
    case FailureReason::LimitedDuration:
        return tell(Texts::ErrMsg_OverLimitedDuration);
    case FailureReason::PrepareApi:
        return tell(Texts::ErrMsg_PrepareShopService);
    case FailureReason::MaintenanceApi:
        return tell(Texts::ErrMsg_MaintenanceShopService);
    case FailureReason::DeferredPurchase:
        return tell(Texts::ErrMsg_DeferredPurchaseShopService);
    default:
        // The message ends with the reason, except for Error, which says nothing new.
        const auto name = Engine::EnumNames<FailureReason>.at(static_cast<size_t>(reason));
        AlertPopupManager::Show(
            Engine::Format(Texts::ShopBuyError, reason == FailureReason::Error ? std::string_view() : name));
    }
}

} // namespace Gui::Shop
