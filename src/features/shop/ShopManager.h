#pragma once

#include "features/shop/PurchaseAgeLimit.h"
#include "features/shop/records/ShopExchangeItemModel.h"
#include "features/shop/records/ShopPurchaseItemModel.h"
#include "features/shop/records/UserPurchaseProduct.h"
#include "features/shop/store/IAPManager.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Shop {

// The offers of the shop and the exchanges. Each call creates new lists. Don't keep an offer beyond the next
// visit to a shop, which loads the tables again.
class ShopManager : public Application::GameBaseManager {
public:
    using PurchaseItem = Engine::Ptr<const ShopPurchaseItemModel>;
    using PurchaseItems = std::vector<PurchaseItem>;
    using ExchangeItem = Engine::Ptr<ShopExchangeItemModel>;
    using ExchangeItems = std::vector<ExchangeItem>;
    using StatusCallback = std::function<void(int32_t status)>;

    Engine::Ptr<const ShopMasterModel> ShopMaster;

    void Initialize() override;
    void LoadUserData() override;
    void UpdateUserData(Callback callback); // loads the tables and histories again

    // Offers for money. Rows without a product ID in the store are left out.
    std::vector<Engine::Ptr<const ShopPurchaseMasterModel>> ShopPurchaseMasters() const;
    PurchaseItems GetOpeningPaymentData(int32_t shopId, ShopType shopType, ShopListType listType) const;
    Engine::Ptr<const UserPurchaseHistoryModel> GetUserPurchaseHistory(int32_t shopId,
                                                                       int32_t shopListId) const;

    // Offers of exchange shops, and of the shop where crystals are spent.
    ExchangeItems GetExchangeItemList(int32_t shopId, ShopType shopType, ShopListType listType) const;
    Engine::Ptr<const UserExchangeHistoryModel> GetUserExchangeHistory(int32_t shopId,
                                                                       int32_t shopListId) const;
    // All rows of the table that an exchange shop uses, whatever their group.
    std::vector<Engine::Ptr<const IShopExchangeItemModel>>
    GetShopExchangeMasters(const ShopMainMasterModel& shop) const;
    // Returns the first offer of each open shop of that type, the highest ShopIdOrder first. Shops with
    // OpenType::OpenByItem are included only if the player has an item that they take as payment. Without
    // isValidStartTimeCondition, shops that open later are included.
    ExchangeItems GetExchangeShopList(ShopType shopType, bool isValidStartTimeCondition) const;
    // Whether the offers of an exchange shop cost different things.
    bool HasSeveralCurrencies(const ShopMainMasterModel& shop) const;

    // Calls one of the three callbacks, or none after an error that has already been shown. `retry` gets a
    // purchase that is paid for, but couldn't be credited yet. Until it is, it stays pending in the store.
    void Purchase(const PurchaseItem& item, int32_t count, Callback success,
                  std::function<void(const UserPurchaseProduct&)> retry,
                  std::function<void(IAPManager::FailureReason)> failure);
    void SendReciept(const UserPurchaseProduct& purchase, Callback success, Callback failure);
    void RetrySendReciept(const UserPurchaseProduct& purchase, Callback success, Callback failure);

    // Credits earlier purchases that were paid but never credited, one after another; unpaid ones stay
    // pending. `tell` has to report each result to the player, and then call `next`.
    using ResultReporter =
        std::function<void(const UserPurchaseProduct& purchase, bool isCredited, Callback next)>;
    void CheckPendingProduct(ResultReporter tell, Callback finished);

    // The callback gets Success, or Expired or OverLimitedDuration if the offer is over. Other errors are
    // only shown.
    void Exchange(int32_t shopId, int32_t shopListId, int32_t count, bool needCheck, StatusCallback callback);

    // The money spent this month, and the monthly limit.
    bool IsDoneSetAgeLimitType() const;
    int64_t GetMonthlyPurchaseAmount() const;
    int32_t GetMonthlyAgeLimitAmount() const;
    bool IsPurchaseAvailable(const ShopPurchaseItemModel& item, int32_t count) const;
    void UpdateAgeLimit(PurchaseAgeLimitType limitType, StatusCallback callback);
    void UpdateAgeLimitForm(const std::string& year, const std::string& month, StatusCallback callback);

    // Has no caller yet. Tells the server the new one-time token of a player on the PC platform.
    void UpdateOnetimeToken(const std::string& onetimeToken, ReplyCallback callback);

private:
    void GetMasterData(Callback callback);
    void InitializeIAPManager();
    void GetUserData(Callback callback);

    bool IsDisplayPurchaseListItem(int32_t shopId, const ShopPurchaseMasterModel& row) const;
    bool IsOffered(const IShopExchangeItemModel& offer) const;
    ExchangeItem CreateExchangeItem(const Engine::Ptr<const ShopMainMasterModel>& shop,
                                    const Engine::Ptr<const IShopExchangeItemModel>& offer) const;

    void BuyConsumable(const PurchaseItem& item, int32_t count, Callback success,
                       std::function<void(const UserPurchaseProduct&)> retry,
                       std::function<void(IAPManager::FailureReason)> failure);
    void CreditNext(std::vector<StoreProduct> pending, ResultReporter tell, Callback finished);
    void ExecExchange(int32_t shopId, int32_t shopListId, int32_t count, StatusCallback callback);
};

} // namespace CoreManager::Shop
