#pragma once

#include "engine/storage/StoreFile.h"
#include "features/shop/store/Store.h"

#include <functional>
#include <memory>

namespace CoreManager::Shop {

// A simulated store for machines that have none. It sells the products in the game's tables, opens a window
// where the player chooses how each payment ends, and takes no money. Purchases are kept in a file until they
// are confirmed. The local server accepts its receipts.
class PracticeStore : public Store, public std::enable_shared_from_this<PracticeStore> {
public:
    enum class Payment { Done, Later, Declined, Cancelled };
    using Answer = std::function<void(Payment payment)>;
    using Question = std::function<void(const StoreProduct& product, Answer answer)>;

    PracticeStore(); // asks in a PracticeStoreWindow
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
    Engine::StoreFile m_purchases{"Purchases"}; // by transaction: product and date of payment
};

} // namespace CoreManager::Shop
