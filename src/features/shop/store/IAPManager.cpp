#include "features/shop/store/IAPManager.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/store/PracticeStore.h"

#include <algorithm>

namespace CoreManager::Shop {

COMPONENT_TYPE(IAPManager, Core::BaseBehaviour);

void IAPManager::Reset(std::shared_ptr<Store> store) {
    m_store = std::move(store);
    m_isInitialized = false;
    m_products.clear();
    m_pendingProducts.clear();
    m_purchaseProcessingAction = {};
    m_purchaseFailureAction = {};
}

void IAPManager::InitializePurchasing(const std::vector<IAPProductModel>& products, InitializeSuccess success,
                                      Failure failure) {
    if (m_isInitialized) return;
    if (!m_store) m_store = std::make_shared<PracticeStore>();
    m_initializeSuccessAction = std::move(success);
    m_initializeFailureAction = std::move(failure);
    m_pendingProducts.clear(); // the store delivers them again
    m_store->Initialize(products, *this);
}

void IAPManager::OnInitialized(std::vector<StoreProduct> products) {
    Engine::Log::Debug("IAPManager OnInitialized");
    m_products = std::move(products);
    m_isInitialized = true;
    m_initializeFailureAction = {};
    const auto success = std::exchange(m_initializeSuccessAction, {}); // called only once
    if (success) success(m_products);
}

void IAPManager::OnInitializeFailed(Store::InitializationFailureReason reason) {
    const bool isUnavailable = reason == Store::InitializationFailureReason::PurchasingUnavailable;
    const char* name = isUnavailable ? "PurchasingUnavailable" : "NoProductsAvailable";
    Engine::Log::Error(std::string("IAPManager OnInitializeFailed: ") + name);
    m_initializeSuccessAction = {};
    const auto failure = std::exchange(m_initializeFailureAction, {}); // called only once
    if (failure) failure(isUnavailable ? FailureReason::PurchasingUnavailable : FailureReason::Error, name);
}

void IAPManager::BuyConsumable(const std::string& productId, Processing processing, Failure failure) {
    m_purchaseProcessingAction = std::move(processing);
    m_purchaseFailureAction = std::move(failure);
    if (!m_isInitialized) return FailPurchase(FailureReason::NotInitialized, "Not initialized.");
    if (!IsAvailableProduct(productId))
        return FailPurchase(FailureReason::InvalidProductId, "Invalid product.");
    const bool isStarted = Engine::Guard(this, [&] { m_store->InitiatePurchase(*Find(productId)); });
    if (!isStarted) FailPurchase(FailureReason::Error, "The purchase could not be started.");
}

void IAPManager::ProcessPurchase(const StoreProduct& purchase) {
    Engine::Log::Debug("IAPManager ProcessPurchase");
    m_pendingProducts[purchase.TransactionID] = purchase;
    const auto processing = std::exchange(m_purchaseProcessingAction, {});
    const auto failure = std::exchange(m_purchaseFailureAction, {});
    if (!processing) return; // an earlier purchase; credited on the next visit to the shop
    const bool isDeferred = IsDeferred(purchase);
    if (isDeferred) {
        Engine::Log::Debug("OnDeferredPurchase. product " + purchase.Id);
        Engine::Log::Debug("IAPManager ProcessPurchase IsPurchasedProductDeferred: " + purchase.Id);
    }
    const auto reason = isDeferred ? FailureReason::DeferredPurchase : FailureReason::None;
    const bool isProcessed = Engine::Guard(this, [&] { processing(purchase, reason); });
    if (!isProcessed) failure(FailureReason::Unknown, "Unknown Error");
}

void IAPManager::OnPurchaseFailed(const StoreProduct& product, Store::PurchaseFailureReason reason) {
    const bool isCancelled = reason == Store::PurchaseFailureReason::UserCancelled;
    const std::string name = isCancelled ? "UserCancelled" : "PaymentDeclined";
    Engine::Log::Debug("Purchase failed: " + product.Id);
    Engine::Log::Debug("Store specific error code: " + name);
    const std::string message = product.StoreSpecificId + ": " + name;
    Engine::Log::Error(message);
    FailPurchase(isCancelled ? FailureReason::UserCanceled : FailureReason::Error, message);
}

void IAPManager::FailPurchase(FailureReason reason, const std::string& message) {
    m_purchaseProcessingAction = {};
    // Emptied before the call, which may start the next purchase.
    if (const auto failure = std::exchange(m_purchaseFailureAction, {})) failure(reason, message);
}

const StoreProduct* IAPManager::Find(const std::string& productId) const {
    const auto product = std::ranges::find(m_products, productId, &StoreProduct::Id);
    return product == m_products.end() ? nullptr : &*product;
}

bool IAPManager::IsAvailableProduct(const std::string& productId) const {
    const StoreProduct* product = Find(productId);
    return product && product->AvailableToPurchase;
}

std::string IAPManager::GetPriceString(const std::string& productId) const {
    const StoreProduct* product = Find(productId);
    return product ? product->LocalizedPriceString : "";
}

void IAPManager::DumpProductItem() const {
    for (const StoreProduct& product : m_products)
        if (product.AvailableToPurchase)
            Engine::Log::Debug(Engine::Format("{0} - {1} - {2} - {3} - {4}", product.Title,
                                              product.IsoCurrencyCode, product.LocalizedPrice,
                                              product.LocalizedPriceString, product.TransactionID));
}

std::vector<StoreProduct> IAPManager::GetPendingProducts() const {
    std::vector<StoreProduct> pending;
    if (m_isInitialized)
        for (const auto& [transaction, purchase] : m_pendingProducts) pending.push_back(purchase);
    return pending;
}

std::vector<StoreProduct> IAPManager::GetPaidProducts() const {
    std::vector<StoreProduct> paid = GetPendingProducts();
    std::erase_if(paid, [this](const StoreProduct& purchase) { return IsDeferred(purchase); });
    return paid;
}

bool IAPManager::IsDeferred(const StoreProduct& purchase) const {
    return m_store && m_store->IsPurchasedProductDeferred(purchase);
}

bool IAPManager::ConfirmPendingPurchase(const StoreProduct& purchase) {
    if (!m_isInitialized) return false;
    m_store->ConfirmPendingPurchase(purchase);
    m_pendingProducts.erase(purchase.TransactionID);
    return true;
}

} // namespace CoreManager::Shop
