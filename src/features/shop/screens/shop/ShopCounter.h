#pragma once

#include "features/shop/ShopManager.h"

namespace Gui::Shop {

class ShopAgeLimitConfirmView;
class ShopAgeLimitFormView;

// Where one pays: every purchase and every exchange of the shop passes here. The loading window stands until
// the outcome is known.
class ShopCounter : public Core::BaseBehaviour {
    COMPONENT(ShopCounter)
public:
    using FailureReason = CoreManager::Shop::IAPManager::FailureReason;
    using PurchaseItem = CoreManager::Shop::ShopManager::PurchaseItem;
    using ExchangeItem = CoreManager::Shop::ShopManager::ExchangeItem;
    using UserPurchaseProduct = CoreManager::Shop::UserPurchaseProduct;

    // Credits what was paid and never arrived, and tells of it.
    void CheckIAPService(Callback finished);

    // Refused with a message to who has no network, or spends too much for his age. Nobody is called then.
    void Purchase(const PurchaseItem& item, std::function<void(FailureReason)> done);
    void Exchange(const ExchangeItem& item, int32_t count, std::function<void(int32_t status)> done);

    // What the player has chosen in the window of age groups, which closes.
    void RequestUpdateAgeLimit(CoreManager::Shop::PurchaseAgeLimitType type);

private:
    bool CheckReadyPurchase(const PurchaseItem& item, int32_t count);
    void PurchaseRetry(const UserPurchaseProduct& purchase);
    void ShowRetryAlart(const UserPurchaseProduct& purchase, bool isFirstTime);
    void Finish(FailureReason reason);
    void RequestUpdateAgeLimitForm(const std::string& year, const std::string& month);

    Engine::Ref<ShopAgeLimitFormView> m_ageForm;
    Engine::Ref<ShopAgeLimitConfirmView> m_ageChoice;
    std::function<void(FailureReason)> m_purchaseCompleteAction; // of the purchase that is under way
};

} // namespace Gui::Shop
