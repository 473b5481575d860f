#pragma once

#include "features/shop/ShopManager.h"

namespace Gui::Shop {

class ShopAgeLimitConfirmView;
class ShopAgeLimitFormView;

// Carries out the shop's purchases and exchanges. The loading window stays open until the outcome is known.
class ShopCheckout : public Core::BaseBehaviour {
    COMPONENT(ShopCheckout)
public:
    using FailureReason = CoreManager::Shop::IAPManager::FailureReason;
    using PurchaseItem = CoreManager::Shop::ShopManager::PurchaseItem;
    using ExchangeItem = CoreManager::Shop::ShopManager::ExchangeItem;
    using UserPurchaseProduct = CoreManager::Shop::UserPurchaseProduct;

    // Credits purchases that were paid for but never received, and informs the player.
    void CheckIAPService(Callback finished);

    // `done` isn't called if the purchase can't start (no network, age unknown, over the monthly limit), nor
    // if it is paid for but can't be credited, and the player stops retrying.
    void Purchase(const PurchaseItem& item, std::function<void(FailureReason)> done);
    void Exchange(const ExchangeItem& item, int32_t count, std::function<void(int32_t status)> done);

    // Saves the age group that the player has chosen, and closes the window where it was chosen.
    void RequestUpdateAgeLimit(CoreManager::Shop::PurchaseAgeLimitType type);

private:
    bool CheckReadyPurchase(const PurchaseItem& item, int32_t count);
    void PurchaseRetry(const UserPurchaseProduct& purchase);
    void ShowRetryAlart(const UserPurchaseProduct& purchase, bool isFirstTime);
    void Finish(FailureReason reason);
    void RequestUpdateAgeLimitForm(const std::string& year, const std::string& month);

    Engine::Ref<ShopAgeLimitFormView> m_ageForm;
    Engine::Ref<ShopAgeLimitConfirmView> m_ageChoice;
    std::function<void(FailureReason)> m_purchaseCompleteAction; // of the purchase in progress
};

} // namespace Gui::Shop
