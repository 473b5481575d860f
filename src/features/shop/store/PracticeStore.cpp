#include "features/shop/store/PracticeStore.h"

#include "engine/Random.h"
#include "engine/data/Digest.h"
#include "engine/text/Format.h"
#include "features/shop/ShopManager.h"
#include "features/shop/store/PracticeStoreWindow.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "network/settings/UserBuildSettingConst.h"

#include <algorithm>

namespace CoreManager::Shop {

using Core::ServerTimer;

namespace {

constexpr int32_t MinutesUntilPaid = 1; // for deferred payments

// What the file stores of a purchase: "PRODUCT.DATE".
struct Entry {
    std::string ProductId;
    std::string PaymentDate; // in the future if the payment is deferred
};

Entry ReadEntry(const std::string& text) {
    const size_t point = text.find('.');
    return {text.substr(0, point), text.substr(point + 1)};
}

StoreProduct ProductOf(const IAPProductModel& model, const ShopPurchaseMasterModel& row) {
    return {.Id = model.ProductID,
            .StoreSpecificId = model.GooglePlay,
            .Title = row.ShopListItemName,
            .AvailableToPurchase = true,
            .LocalizedPriceString = Engine::Format("¥{0:N0}", row.PurchasePrice),
            .LocalizedPrice = static_cast<double>(row.PurchasePrice),
            .IsoCurrencyCode = "JPY"};
}

} // namespace

PracticeStore::PracticeStore()
    : PracticeStore([](const StoreProduct& product, Answer answer) {
          Gui::Shop::PracticeStoreWindow::Instance()->Ask(product, std::move(answer));
      }) {}

void PracticeStore::Initialize(const std::vector<IAPProductModel>& products, Listener& listener) {
    m_listener = &listener;
    const auto rows = Core::Library<ShopManager>()->ShopPurchaseMasters();
    std::vector<StoreProduct> offered;
    for (const IAPProductModel& model : products)
        for (const auto& row : rows)
            if (std::to_string(row->ShopListId) == model.ProductID) offered.push_back(ProductOf(model, *row));

    // Unconfirmed purchases are delivered again, even of products that are no longer sold.
    for (const std::string& transaction : m_purchases.Keys()) {
        const std::string id = ReadEntry(*m_purchases.Find(transaction)).ProductId;
        const auto product = std::ranges::find(offered, id, &StoreProduct::Id);
        listener.ProcessPurchase(
            PurchaseOf(product == offered.end() ? StoreProduct{.Id = id} : *product, transaction));
    }
    listener.OnInitialized(std::move(offered));
}

void PracticeStore::InitiatePurchase(const StoreProduct& product) {
    m_ask(product, [self = weak_from_this(), product](Payment payment) {
        if (const auto store = self.lock()) store->Settle(product, payment);
    });
}

void PracticeStore::Settle(const StoreProduct& product, Payment payment) {
    if (payment == Payment::Cancelled)
        return m_listener->OnPurchaseFailed(product, PurchaseFailureReason::UserCancelled);
    if (payment == Payment::Declined)
        return m_listener->OnPurchaseFailed(product, PurchaseFailureReason::PaymentDeclined);
    const std::string now = ServerTimer::Instance()->ToString();
    const std::string paymentDate =
        payment == Payment::Later ? ServerTimer::AddMinutesTo(now, MinutesUntilPaid) : now;
    const std::string transaction = Engine::SystemRandom::Guid();
    m_purchases.Set(transaction, product.Id + "." + paymentDate);
    m_purchases.Write();
    m_listener->ProcessPurchase(PurchaseOf(product, transaction));
}

// Adds the receipt, "TRANSACTION.PRODUCT.DATE.SIGNATURE". The local server checks the signature.
StoreProduct PracticeStore::PurchaseOf(StoreProduct product, const std::string& transaction) const {
    const std::string bought = transaction + "." + *m_purchases.Find(transaction);
    product.TransactionID = transaction;
    product.Receipt =
        bought + "." +
        Engine::KeyedDigestOf(bought, Core::Network::UserBuildSettingConst::Instance().AppConsumerSecret());
    return product;
}

void PracticeStore::ConfirmPendingPurchase(const StoreProduct& purchase) {
    m_purchases.Delete(purchase.TransactionID);
    m_purchases.Write();
}

bool PracticeStore::IsPurchasedProductDeferred(const StoreProduct& purchase) const {
    const std::string* entry = m_purchases.Find(purchase.TransactionID);
    return entry && ReadEntry(*entry).PaymentDate > ServerTimer::Instance()->ToString();
}

} // namespace CoreManager::Shop
