#include "features/shop/screens/shop/ShopCheckout.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/screens/shop/ShopAgeLimitConfirmView.h"
#include "features/shop/screens/shop/ShopAgeLimitFormView.h"
#include "framework/FirebaseUtils.h"
#include "framework/LibraryManager.h"
#include "player/account/AccountMoveManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopCheckout, Core::BaseBehaviour, FIELD("ageForm", m_ageForm),
               FIELD("ageChoice", m_ageChoice));

namespace Texts = MessageConstants;
using CoreManager::Account::AccountMoveManager;
using CoreManager::Shop::IAPManager;
using CoreManager::Shop::ShopManager;

namespace {

ShopManager& Shops() {
    return *Core::Library<ShopManager>();
}

void ShowLoadingThen(std::function<void()> sendRequest) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading,
                                                        std::move(sendRequest));
}

void Refuse(const char* message, const char* button, bool cancelable) {
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::OneButtonBack, message, /*title=*/"", button, /*yesCallback=*/{}, /*noLabel=*/{},
        /*noCallback=*/{}, /*thirdButtonLabel=*/{}, /*thirdButtonCallback=*/{}, cancelable);
}

void Tell(const std::string& message, std::function<void()> then = {}) {
    AlertPopupManager::Show(message, {.Button = Texts::Button_Confirm, .Then = std::move(then)});
}

void ResponseUpdateAgeLimit(int32_t /*status*/) { // only called on success
    LoadingViewManager::Instance()->CloseLoadingWindow();
    Tell(Texts::CompleteSetAgeLimitType);
}

} // namespace

void ShopCheckout::CheckIAPService(Callback finished) {
    Shops().CheckPendingProduct(
        IfAlive([this](const UserPurchaseProduct& purchase, bool isCredited, Callback next) {
            Tell(isCredited
                     ? Engine::Format(Texts::IAPContinuePurchasing, purchase.PurchaseMaster->ShopListItemName)
                     : Texts::IAPSendRecieptError,
                 IfAlive(std::move(next)));
        }),
        IfAlive(std::move(finished)));
}

// Buying

// Whether the purchase can start. If it can't, tells the player why, or asks for the month of birth.
bool ShopCheckout::CheckReadyPurchase(const PurchaseItem& item, int32_t count) {
    if (!AccountMoveManager::IsNetworkReachability())
        Refuse(Texts::NetWorkNotReachable, Texts::Button_Confirm, /*cancelable=*/false);
    else if (!IAPManager::CanMakePayments())
        Refuse(Texts::IAPPurchasingUnavailable, Texts::Button_Confirm, /*cancelable=*/false);
    else if (!Shops().IsDoneSetAgeLimitType())
        m_ageForm->Open([this](const std::string& year, const std::string& month) {
            RequestUpdateAgeLimitForm(year, month);
        });
    else if (!Shops().IsPurchaseAvailable(*item, count))
        Refuse(Texts::ShopLimitOverPurchaseAmount, Texts::Button_Back, /*cancelable=*/true);
    else
        return true;
    return false;
}

void ShopCheckout::Purchase(const PurchaseItem& item, std::function<void(FailureReason)> done) {
    constexpr int32_t Count = 1;
    if (!CheckReadyPurchase(item, Count)) return;
    m_purchaseCompleteAction = std::move(done);
    const auto success = IfAlive([this] { Finish(FailureReason::None); });
    const auto retry = IfAlive(
        [this](const UserPurchaseProduct& purchase) { ShowRetryAlart(purchase, /*isFirstTime=*/true); });
    const auto failure = IfAlive([this](FailureReason reason) { Finish(reason); });
    ShowLoadingThen([=] { Shops().Purchase(item, Count, success, retry, failure); });
}

void ShopCheckout::Finish(FailureReason reason) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    if (const auto done = std::exchange(m_purchaseCompleteAction, {})) done(reason);
}

void ShopCheckout::PurchaseRetry(const UserPurchaseProduct& purchase) {
    Core::FirebaseUtils::Instance().CrashlyticsLog("PurchaseRetry");
    const auto success = IfAlive([this] { Finish(FailureReason::None); });
    const auto failure = IfAlive([this, purchase] { ShowRetryAlart(purchase, /*isFirstTime=*/false); });
    ShowLoadingThen([=] { Shops().RetrySendReciept(purchase, success, failure); });
}

// The purchase is paid for, so at first the player can only retry. If that fails too, they may leave: the
// store keeps the purchase, and the next visit to the shop credits it.
void ShopCheckout::ShowRetryAlart(const UserPurchaseProduct& purchase, bool isFirstTime) {
    Engine::Log::Error("PurchaseRetry Error: " + purchase.ToString());
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Instance()->OpenAlertPopup(
        isFirstTime ? PopupType::OneButton : PopupType::TwoButton,
        AccountMoveManager::IsNetworkReachability() ? Texts::IAPError : Texts::NetWorkNotReachable,
        /*title=*/"", Texts::Button_Retry, IfAlive([this, purchase] { PurchaseRetry(purchase); }),
        Texts::Button_Back, IfAlive([this] {
            m_purchaseCompleteAction = {};
            Tell(Texts::IAPContinueAlart);
        }),
        /*thirdButtonLabel=*/"", /*thirdButtonCallback=*/{}, /*cancelable=*/false);
}

// Exchange

void ShopCheckout::Exchange(const ExchangeItem& item, int32_t count, std::function<void(int32_t)> done) {
    ShowLoadingThen([self = Engine::Ref(this), item, count, done = std::move(done)] {
        const auto answered = [self, done](int32_t status) {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (self) done(status);
        };
        Shops().Exchange(item->ShopId(), item->ShopListId(), count, /*needCheck=*/true, answered);
    });
}

// The player's age

void ShopCheckout::RequestUpdateAgeLimit(CoreManager::Shop::PurchaseAgeLimitType type) {
    m_ageChoice->Close();
    ShowLoadingThen([type] { Shops().UpdateAgeLimit(type, ResponseUpdateAgeLimit); });
}

void ShopCheckout::RequestUpdateAgeLimitForm(const std::string& year, const std::string& month) {
    ShowLoadingThen([year, month] { Shops().UpdateAgeLimitForm(year, month, ResponseUpdateAgeLimit); });
}

} // namespace Gui::Shop
