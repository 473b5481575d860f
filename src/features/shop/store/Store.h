#pragma once

#include <string>
#include <vector>

namespace CoreManager::Shop {

// The same offer in the game and in each store.
struct IAPProductModel {
    std::string ProductID;
    std::string AppStore;
    std::string GooglePlay;
    std::string AmazonAppStore;
};

// What a store sells and, once it is paid, the proof of it.
struct StoreProduct {
    std::string Id; // the game's own name for it
    std::string StoreSpecificId;
    std::string Title;
    bool AvailableToPurchase = false;
    std::string LocalizedPriceString;
    double LocalizedPrice = 0;
    std::string IsoCurrencyCode;
    std::string TransactionID; // of a purchase, as the next
    std::string Receipt;
};

// The platform's service that takes real money. It keeps every purchase until the game confirms it, through
// restarts as well, and delivers what is left of them as it starts.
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
    virtual void
    InitiatePurchase(const StoreProduct& product) = 0; // the player is asked in the store's window
    virtual void ConfirmPendingPurchase(const StoreProduct& purchase) = 0;
    // Bought, and to be paid later: at a counter, or when somebody has allowed it.
    virtual bool IsPurchasedProductDeferred(const StoreProduct& purchase) const = 0;
};

} // namespace CoreManager::Shop
