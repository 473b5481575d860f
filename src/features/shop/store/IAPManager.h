#pragma once

#include "engine/data/Field.h"
#include "features/shop/store/Store.h"
#include "framework/SimpleSingleTone.h"

#include <functional>
#include <map>
#include <memory>

namespace CoreManager::Shop {

// The game's only access to the store. A paid purchase stays pending until the server has credited it and it
// is confirmed. So do purchases from an earlier run, which the store delivers again.
class IAPManager : public Core::SimpleSingleTone<IAPManager>, private Store::Listener {
    COMPONENT(IAPManager)
public:
    enum class FailureReason : int32_t {
        None,
        Error,
        SystemError,
        NotInitialized,
        InvalidProductId,
        NetworkUnavailable,
        UserCanceled,
        PurchasingUnavailable,
        NotSupported,
        LimitedDuration, // this and the next three: refused by the game server
        TokenExpired,
        PrepareApi,
        MaintenanceApi,
        DeferredPurchase,
        Unknown,
    };
    using InitializeSuccess = std::function<void(const std::vector<StoreProduct>& products)>;
    using Failure = std::function<void(FailureReason reason, const std::string& message)>;
    using Processing = std::function<void(const StoreProduct& purchase, FailureReason reason)>;

    // Cancels everything in progress. The next InitializePurchasing starts from scratch, with the given store
    // or, if that is null, with this machine's own.
    void Reset(std::shared_ptr<Store> store = {});

    // Does nothing once initialised.
    void InitializePurchasing(const std::vector<IAPProductModel>& products, InitializeSuccess success,
                              Failure failure);
    bool IsInitialized() const { return m_isInitialized; }
    static bool CanMakePayments() { return true; }

    // Only one purchase can run at a time. Calls `processing` once it is paid for or deferred, otherwise
    // `failure`. If `processing` throws, `failure` is called as well.
    void BuyConsumable(const std::string& productId, Processing processing, Failure failure);

    bool IsAvailableProduct(const std::string& productId) const;
    std::string GetPriceString(const std::string& productId) const;
    void DumpProductItem() const; // for debugging: lists the products on sale in the log; has no caller yet

    std::vector<StoreProduct> GetPendingProducts() const; // paid or deferred, and not confirmed yet
    std::vector<StoreProduct> GetPaidProducts() const;    // the pending ones that can be credited
    bool ConfirmPendingPurchase(const StoreProduct& purchase);

private:
    void OnInitializeFailed(Store::InitializationFailureReason reason) override;
    void ProcessPurchase(const StoreProduct& purchase) override;
    void OnPurchaseFailed(const StoreProduct& product, Store::PurchaseFailureReason reason) override;
    void OnInitialized(std::vector<StoreProduct> products) override;

    bool IsDeferred(const StoreProduct& purchase) const;
    const StoreProduct* Find(const std::string& productId) const;
    void FailPurchase(FailureReason reason, const std::string& message);

    std::shared_ptr<Store> m_store;
    bool m_isInitialized = false;
    std::vector<StoreProduct> m_products;
    std::map<std::string, StoreProduct> m_pendingProducts; // by transaction
    InitializeSuccess m_initializeSuccessAction;
    Failure m_initializeFailureAction;
    Processing m_purchaseProcessingAction; // this and the next: for the purchase in progress
    Failure m_purchaseFailureAction;
};

} // namespace CoreManager::Shop

template <> inline constexpr std::array<std::string_view, 15>
    Engine::EnumNames<CoreManager::Shop::IAPManager::FailureReason>{"None",
                                                                    "Error",
                                                                    "SystemError",
                                                                    "NotInitialized",
                                                                    "InvalidProductId",
                                                                    "NetworkUnavailable",
                                                                    "UserCanceled",
                                                                    "PurchasingUnavailable",
                                                                    "NotSupported",
                                                                    "LimitedDuration",
                                                                    "TokenExpired",
                                                                    "PrepareApi",
                                                                    "MaintenanceApi",
                                                                    "DeferredPurchase",
                                                                    "Unknown"};
