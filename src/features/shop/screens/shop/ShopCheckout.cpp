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

void ShowLoadingThen(std::function<void()> ask) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, std::move(ask));
}

void Refuse(const char* message, const char* button, bool cancelable) {
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, message, "", button, {}, {}, {},
                                                  {}, {}, cancelable);
}

void Tell(const std::string& message, std::function<void()> then = {}) {
    AlertPopupManager::Show(message, {.Button = Texts::Button_Confirm, .Then = std::move(then)});
}

void ResponseUpdateAgeLimit(int32_t) {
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

bool ShopCheckout::CheckReadyPurchase(const PurchaseItem& item, int32_t count) {
    if (!AccountMoveManager::IsNetworkReachability())
        Refuse(Texts::NetWorkNotReachable, Texts::Button_Confirm, false);
    else if (!IAPManager::CanMakePayments())
        Refuse(Texts::IAPPurchasingUnavailable, Texts::Button_Confirm, false);
    else if (!Shops().IsDoneSetAgeLimitType())
        m_ageForm->Open([this](const std::string& year, const std::string& month) {
            RequestUpdateAgeLimitForm(year, month);
        });
    else if (!Shops().IsPurchaseAvailable(*item, count))
        Refuse(Texts::ShopLimitOverPurchaseAmount, Texts::Button_Back, true);
    else
        return true;
    return false;
}

void ShopCheckout::Purchase(const PurchaseItem& item, std::function<void(FailureReason)> done) {
    if (!CheckReadyPurchase(item, 1)) return;
    m_purchaseCompleteAction = std::move(done);
    ShowLoadingThen([self = Engine::Ref(this), item] {
        Shops().Purchase(
            item, 1,
            [self] {
                if (self) self->Finish(FailureReason::None);
            },
            [self](const UserPurchaseProduct& purchase) {
                if (self) self->ShowRetryAlart(purchase, true);
            },
            [self](FailureReason reason) {
                if (self) self->Finish(reason);
            });
    });
}

void ShopCheckout::Finish(FailureReason reason) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    if (const auto done = std::exchange(m_purchaseCompleteAction, {})) done(reason);
}

void ShopCheckout::PurchaseRetry(const UserPurchaseProduct& purchase) {
    Core::FirebaseUtils::Instance().CrashlyticsLog("PurchaseRetry");
    ShowLoadingThen([self = Engine::Ref(this), purchase] {
        Shops().RetrySendReciept(
            purchase,
            [self] {
                if (self) self->Finish(FailureReason::None);
            },
            [self, purchase] {
                if (self) self->ShowRetryAlart(purchase, false);
            });
    });
}

// The purchase is paid for, so at first the player can only retry. If that fails too, they may leave: the
// store keeps the purchase, and the next visit to the shop credits it.
void ShopCheckout::ShowRetryAlart(const UserPurchaseProduct& purchase, bool isFirstTime) {
    Engine::Log::Error("PurchaseRetry Error: " + purchase.ToString());
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Instance()->OpenAlertPopup(
        isFirstTime ? PopupType::OneButton : PopupType::TwoButton,
        AccountMoveManager::IsNetworkReachability() ? Texts::IAPError : Texts::NetWorkNotReachable, "",
        Texts::Button_Retry, IfAlive([this, purchase] { PurchaseRetry(purchase); }), Texts::Button_Back,
        IfAlive([this] {
            m_purchaseCompleteAction = {};
            Tell(Texts::IAPContinueAlart);
        }),
        "", {}, false);
}

// Exchange

void ShopCheckout::Exchange(const ExchangeItem& item, int32_t count, std::function<void(int32_t)> done) {
    ShowLoadingThen([self = Engine::Ref(this), item, count, done = std::move(done)] {
        Shops().Exchange(item->ShopId(), item->ShopListId(), count, true, [self, done](int32_t status) {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (self) done(status);
        });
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
