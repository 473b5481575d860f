#include "features/home/popups/LoginbonusGuideWindowView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/loginBonus/widgets/LoginBonusListViewController.h"
#include "features/shop/ShopManager.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "records/ItemType.h"
#include "scenes/LoadingViewManager.h"
#include "texts/LoginBonusMessages.h"

namespace Gui {

COMPONENT_TYPE(LoginbonusGuideMenuItemHandler, Core::BaseBehaviour, FIELD("on", m_onImage),
               FIELD("lock", m_lock), FIELD("title", m_titleText), FIELD("button", m_button));
COMPONENT_TYPE(LoginbonusGuideWindowView, PopupWindowBase, FIELD("row", m_row), FIELD("menu", m_menu),
               FIELD("sheet", contentListController), FIELD("detail", m_itemDetailPopup),
               FIELD("shop", m_shopMoveButton), FIELD("remaining", m_remainingInfoLabel),
               FIELD("empty", m_emptyMessageLabel));

using CoreManager::LoginBonus::LoginBonusManager;
using Loginbonus::UILoginBonusModel;

namespace {

bool IsOnSale(int32_t loginBonusId) {
    using namespace CoreManager::Shop;
    const auto offers = Core::Library<ShopManager>()->GetOpeningPaymentData(
        static_cast<int32_t>(ShopCategory::PurchaseGem), ShopType::Shop, ShopListType::GemPurchase);
    return std::ranges::any_of(offers, [loginBonusId](const auto& offer) {
        const auto& sold = *offer->PurchaseMaster;
        return sold.ShopItemKind == static_cast<int32_t>(Core::ItemType::AddLoginBonus) &&
               sold.ShopItemId == loginBonusId;
    });
}

} // namespace

void LoginbonusGuideMenuItemHandler::SetItemData(const std::string& title, bool isLocked, Callback onSelect) {
    m_titleText->SetText(title);
    m_lock->SetActive(isLocked);
    Listen(m_button, Core::SeType::MenuSelect, std::move(onSelect));
}

void LoginbonusGuideMenuItemHandler::UpdateSelectStatus(bool isSelected) {
    m_onImage->SetActive(isSelected);
}

void LoginbonusGuideWindowView::SetTypeAndOpen(bool isLimitedGuideOpen, Callback buyStoneCallback) {
    const auto& bonuses = *Core::Library<LoginBonusManager>();
    m_buyStoneCallback = std::move(buyStoneCallback);
    m_isShopMove = false;
    m_selectedLoginbonus = nullptr;
    m_targetLoginbonuses = bonuses.GetGuideLoginbonuses(isLimitedGuideOpen, IsOnSale);
    Open();
    Listen(m_shopMoveButton, [this] { OnShopMove(); });

    for (const auto& row : std::exchange(m_rows, {})) row->Host().Destroy();
    for (const Master& bonus : m_targetLoginbonuses) {
        Engine::SceneObject& copy = m_row->Host().Copy(m_menu);
        copy.SetActive(true);
        m_rows.push_back(copy.GetComponent<LoginbonusGuideMenuItemHandler>());
        const auto userBonus = bonuses.GetGuideUserLoginbonus(bonus->LoginBonusId);
        const bool isLocked = !userBonus || userBonus->RemainCount() == 0;
        m_rows.back()->SetItemData(bonus->LoginBonusName, isLocked,
                                   [this, bonus] { OnSelectMenuItem(bonus); });
    }

    contentListController->ResetParameter();
    contentListController->Host().SetActive(!m_targetLoginbonuses.empty());
    m_shopMoveButton->Host().SetActive(false);
    m_remainingInfoLabel->SetText("");
    m_emptyMessageLabel->SetActive(m_targetLoginbonuses.empty());
    if (!m_targetLoginbonuses.empty()) SelectItem(m_targetLoginbonuses.front());
}

void LoginbonusGuideWindowView::OnSelectMenuItem(const Master& selected) {
    if (selected == m_selectedLoginbonus) return;
    constexpr float RedrawTime = 0.5f; // hidden by the loading window
    const auto select = IfAlive([this, selected] {
        SelectItem(selected);
        CallLater(RedrawTime, [] { LoadingViewManager::Instance()->CloseLoadingWindow(); });
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, select);
}

// A bought bonus that has been used up is shown as new, since it can be bought again.
void LoginbonusGuideWindowView::SelectItem(const Master& selected) {
    m_selectedLoginbonus = selected;
    for (size_t index = 0; index < m_rows.size(); ++index)
        m_rows[index]->UpdateSelectStatus(m_targetLoginbonuses[index] == selected);

    const auto userBonus = Core::Library<LoginBonusManager>()->GetGuideUserLoginbonus(selected->LoginBonusId);
    const bool isUsedUp = userBonus && userBonus->LoginBonusType() == Core::LoginBonusType::SPECIAL &&
                          userBonus->RemainCount() <= 0;
    const UILoginBonusModel sheet =
        userBonus && !isUsedUp ? UILoginBonusModel::SetData(*userBonus, /*isBoard=*/true)
                               : UILoginBonusModel::SetData(*selected, /*loginCount=*/0, /*isBoard=*/false);
    contentListController->SetParameter(
        sheet, [this](const CommonItemModel& item) { m_itemDetailPopup->Open(item); },
        HomeContext::AddUnloadList);

    const auto received = std::ranges::count(sheet.Days, true, &UILoginBonusModel::Day::IsReceived);
    SetButton(selected, static_cast<int32_t>(received), static_cast<int32_t>(sheet.Days.size()));
}

void LoginbonusGuideWindowView::SetButton(const Master& selected, int32_t received, int32_t days) {
    const bool isSold = selected->LoginBonusType == static_cast<int32_t>(Core::LoginBonusType::SPECIAL);
    const bool isRunning = received > 0 && received < days;
    m_shopMoveButton->Host().SetActive(isSold && !isRunning);
    m_remainingInfoLabel->SetText(
        isSold && isRunning
            ? Engine::Format(MessageConstants::LoginBonusReceiveAbleCountMessage, days - received)
            : "");
}

void LoginbonusGuideWindowView::OnShopMove() {
    m_isShopMove = true;
    Close();
}

void LoginbonusGuideWindowView::OnClose() {
    PopupWindowBase::OnClose();
    if (m_isShopMove && m_buyStoneCallback) m_buyStoneCallback();
}

} // namespace Gui
