#pragma once

#include <string>
#include <vector>

namespace CoreManager::Shop {

// The ids of an offer in the game and in each store.
struct IAPProductModel {
    std::string ProductID;
    std::string AppStore;
    std::string GooglePlay;
    std::string AmazonAppStore;
};

// A product of a store and, once it is bought, its receipt.
struct StoreProduct {
    std::string Id; // the game's own id
    std::string StoreSpecificId;
    std::string Title;
    bool AvailableToPurchase = false;
    std::string LocalizedPriceString;
    double LocalizedPrice = 0;
    std::string IsoCurrencyCode;
    std::string TransactionID; // only set for purchases, as is Receipt
    std::string Receipt;
};

// The platform's service for payments with real money. It keeps every purchase until the game confirms it,
// even across restarts, and delivers unconfirmed ones again when it is initialised.
class Store {
public:
    enum class InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable };
    enum class PurchaseFailureReason { UserCancelled, PaymentDeclined };

    class Listener {
    public:
        virtual ~Listener() = default;
        virtual void OnInitializeFailed(Store::InitializationFailureReason reason) = 0;
        virtual void ProcessPurchase(const StoreProduct& purchase) = 0;
        virtual void OnPurchaseFailed(const StoreProduct& product, Store::PurchaseFailureReason reason) = 0;
        virtual void OnInitialized(std::vector<StoreProduct> products) = 0;
    };

    virtual ~Store() = default;
    virtual void Initialize(const std::vector<IAPProductModel>& products, Listener& listener) = 0;
    virtual void InitiatePurchase(const StoreProduct& product) = 0; // asks the player in the store's window
    virtual void ConfirmPendingPurchase(const StoreProduct& purchase) = 0;
    // Whether a purchase still waits for payment, for example in cash at a counter, or for approval.
    virtual bool IsPurchasedProductDeferred(const StoreProduct& purchase) const = 0;
};

} // namespace CoreManager::Shop
