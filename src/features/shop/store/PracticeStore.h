#pragma once

#include "engine/storage/StoreFile.h"
#include "features/shop/store/Store.h"

#include <functional>
#include <memory>

namespace CoreManager::Shop {

// The store of a machine that has none. It sells what the game's own table names, asks the player in a window
// how the payment shall go, and takes nothing. What was bought stands in a file of its own until it is
// confirmed, and the local server believes its receipts.
class PracticeStore : public Store, public std::enable_shared_from_this<PracticeStore> {
public:
    enum class Payment { Done, Later, Declined, Cancelled };
    using Answer = std::function<void(Payment payment)>;
    using Question = std::function<void(const StoreProduct& product, Answer answer)>;

    PracticeStore(); // asks in its window
    explicit PracticeStore(Question ask) : m_ask(std::move(ask)) {}

    void Initialize(const std::vector<IAPProductModel>& products, Listener& listener) override;
    void InitiatePurchase(const StoreProduct& product) override;
    void ConfirmPendingPurchase(const StoreProduct& purchase) override;
    bool IsPurchasedProductDeferred(const StoreProduct& purchase) const override;

private:
    void Settle(const StoreProduct& product, Payment payment);
    StoreProduct PurchaseOf(StoreProduct product, const std::string& transaction) const;

    Question m_ask;
    Listener* m_listener = nullptr;
    Engine::StoreFile m_purchases{"Purchases"}; // by transaction: the product, and when it is paid
};

} // namespace CoreManager::Shop
