#pragma once

#include "features/shop/PurchaseAgeLimit.h"
#include "features/shop/records/ShopExchangeItemModel.h"
#include "features/shop/records/ShopPurchaseItemModel.h"
#include "features/shop/records/UserPurchaseProduct.h"
#include "features/shop/store/IAPManager.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Shop {

// What is sold and exchanged. Lists are made anew each time: hold no offer beyond the next visit of a shop,
// which fetches the tables again.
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
    void UpdateUserData(Callback callback); // tables and histories anew

    // Offers for money. Those without a name in the store are none.
    std::vector<Engine::Ptr<const ShopPurchaseMasterModel>> ShopPurchaseMasters() const;
    PurchaseItems GetOpeningPaymentData(int32_t shopId, ShopType shopType, ShopListType listType) const;
    Engine::Ptr<const UserPurchaseHistoryModel> GetUserPurchaseHistory(int32_t shopId,
                                                                       int32_t shopListId) const;

    // Offers of exchange shops, and of the shop where crystals are spent.
    ExchangeItems GetExchangeItemList(int32_t shopId, ShopType shopType, ShopListType listType) const;
    Engine::Ptr<const UserExchangeHistoryModel> GetUserExchangeHistory(int32_t shopId,
                                                                       int32_t shopListId) const;
    // All rows that an exchange shop may draw from, whatever their group.
    std::vector<Engine::Ptr<const IShopExchangeItemModel>>
    GetShopExchangeMasters(const ShopMainMasterModel& shop) const;
    // Each open shop of that type with the first of its offers that the player can pay for in principle, the
    // highest order first. Without the condition those that are still to open count as well.
    ExchangeItems GetExchangeShopList(ShopType shopType, bool isValidStartTimeCondition) const;
    // Whether the offers of an exchange shop ask for different things.
    bool TakesSeveralItems(const ShopMainMasterModel& shop) const;

    // Exactly one of the three is called, unless the server's answer leads away from the shop. Retry: the
    // money is paid, and the server has not credited it yet. The purchase stays with the store until it has.
    void Purchase(const PurchaseItem& item, int32_t count, Callback success,
                  std::function<void(const UserPurchaseProduct&)> retry,
                  std::function<void(IAPManager::FailureReason)> failure);
    void SendReciept(const UserPurchaseProduct& purchase, Callback success, Callback failure);
    void RetrySendReciept(const UserPurchaseProduct& purchase, Callback success, Callback failure);

    // What was paid and never credited, one after the other; what is still to be paid waits on. The screen
    // tells of each, credited or not, and calls back for the next.
    using Told = std::function<void(const UserPurchaseProduct& purchase, bool isCredited, Callback next)>;
    void CheckPendingProduct(Told tell, Callback finished);

    // 1000, or 10003 and 10039 for an offer that is over. Any other refusal is shown, and nobody is called.
    void Exchange(int32_t shopId, int32_t shopListId, int32_t count, bool needCheck, StatusCallback callback);

    // Money spent this month, and how much may be.
    bool IsDoneSetAgeLimitType() const;
    int64_t GetMonthlyPurchaseAmount() const;
    int32_t GetMonthlyAgeLimitAmount() const;
    bool IsPurchaseAvailable(const ShopPurchaseItemModel& item, int32_t count) const;
    void UpdateAgeLimit(PurchaseAgeLimitType limitType, StatusCallback callback);
    void UpdateAgeLimitForm(const std::string& year, const std::string& month, StatusCallback callback);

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
    void CreditNext(std::vector<StoreProduct> pending, Told tell, Callback finished);
    void ExecExchange(int32_t shopId, int32_t shopListId, int32_t count, StatusCallback callback);
};

} // namespace CoreManager::Shop
