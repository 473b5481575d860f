#include "features/item/screens/RecoveryStaminaView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/item/screens/RecoveryStaminaContext.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/CommonConstants.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::RecoveryStamina {

COMPONENT_TYPE(RecoveryStaminaView, Core::GameBaseView, FIELD("window", m_window),
               FIELD("question", m_costMessage), FIELD("owned", m_costItemAmount), FIELD("bought", m_bought),
               FIELD("warning", m_buyWarningMessage), FIELD("picture", m_boughtItemIcon),
               FIELD("cancel", m_cancelButton), FIELD("ok", m_confirmButton),
               FIELD("details", m_transactionInfoButton));

namespace Texts = MessageConstants;
using Engine::Format;

namespace {

constexpr auto CostItemType = Core::ItemType::Gem;

CoreManager::User::UserManager& Users() {
    return *Core::Library<CoreManager::User::UserManager>();
}
const CoreManager::User::UserInfoModel& User() {
    return *Users().GetPlayer().UserInfo;
}

} // namespace

void RecoveryStaminaView::Fill() {
    const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMasterByItemType(CostItemType);
    m_costItemName = item ? item->ItemName : "";
    if (item) {
        const auto [bundle, asset] = AssetBundleUtils::NamesOf(CostItemType, item->ItemId);
        m_icon.ShowFrom(bundle, asset, /*addUnloadList=*/{}, IntoImage(m_boughtItemIcon));
    }
    m_costMessage->SetText(
        Format(Texts::CostDescription, m_costItemName, User().StaminaRecoveryGemCost(), Texts::Stamina));
    m_costItemAmount->SetText(Format(Texts::CostItemAmount, m_costItemName, User().TotalGem()));
    m_bought->SetText(Format("{0}を{1}回復", Texts::Stamina, User().StaminaRecoveryGemAmount()));
    m_buyWarningMessage->SetText(Texts::Common_ConfirmFreeGemWarning);
}

void RecoveryStaminaView::OpenStaminaWindow(Callback callback) {
    m_recoveryCallback = std::move(callback);
    Fill();
    AddEventListener(/*isActive=*/false);
    OpenPopupWindow(*m_window, [this] { AddEventListener(/*isActive=*/true); });
}

// Removes the buttons' actions and, if `isActive` is set, adds them again.
void RecoveryStaminaView::AddEventListener(bool isActive) {
    for (const auto& button : {m_cancelButton, m_confirmButton, m_transactionInfoButton})
        button->Clicked.RemoveAll();
    if (!isActive) return;
    Listen(m_cancelButton, Core::SeType::Cancel, [this] { CloseStaminaWindow(); });
    Listen(m_confirmButton, [this] { OnClickBought(); });
    Listen(m_transactionInfoButton,
           [] { TransactionConfirmPopup::Instance()->OpenQuestRecoveryStamina(CostItemType); });
}

void RecoveryStaminaView::CloseStaminaWindow() {
    AddEventListener(/*isActive=*/false);
    ClosePopupWindow(*m_window, [this] {
        m_window->SetActive(false);
        RecoveryStaminaContext::UnloadScene();
    });
}

void RecoveryStaminaView::OnClickBought() {
    if (User().Stamina() >= Core::CommonConstants::MAX_STAMINA)
        return AlertPopupManager::Show(Texts::StaminaIsFull,
                                       {.Then = IfAlive([this] { CloseStaminaWindow(); })});
    if (User().TotalGem() < User().StaminaRecoveryGemCost()) return RecoveryStaminaContext::OfferShop();
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, [self = Engine::Ref(this)] {
            Users().RecoveryStamina([self](int32_t /*status*/) { // called only on success
                LoadingViewManager::Instance()->CloseLoadingWindow();
                if (self) self->OnResponseRecoveryStamina();
            });
        });
}

void RecoveryStaminaView::OnResponseRecoveryStamina() {
    if (const Callback recovered = std::exchange(m_recoveryCallback, {})) recovered();
    AlertPopupManager::Show(
        Format(Texts::StaminaRecoveryFinished, m_costItemName, User().TotalGem()),
        {.Button = Texts::Button_Confirm, .Then = IfAlive([this] { CloseStaminaWindow(); })});
}

} // namespace Gui::RecoveryStamina
