#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/shop/ShopManager.h"
#include "features/shop/ShopService.h"
#include "framework/FirebaseUtils.h"
#include "player/AdjustTrackingUtils.h"
#include "player/UserInfoModel.h"
#include "player/account/AccountMoveManager.h"
#include "records/MasterRows.h"

// A purchase in four steps: the server allows it, the store takes the money, the server credits the receipt,
// and only then is the store told that the purchase is complete.
namespace CoreManager::Shop {

using FailureReason = IAPManager::FailureReason;

namespace {

void LogStep(const char* step) {
    Core::FirebaseUtils::Instance().CrashlyticsLog(step);
}

} // namespace

std::string UserPurchaseProduct::ToString() const {
    return std::to_string(ShopId) + " " + std::to_string(ShopListId) + " " + Product.TransactionID;
}

void ShopManager::Purchase(const PurchaseItem& item, int32_t count, Callback success,
                           std::function<void(const UserPurchaseProduct&)> retry,
                           std::function<void(FailureReason)> failure) {
    static const std::map<int32_t, FailureReason> Refusals{
        {Status::OverLimitedDuration, FailureReason::LimitedDuration},
        {Status::PrepareServiceInLumexExeApi, FailureReason::PrepareApi},
        {Status::PrepareServicesInAmazonApi, FailureReason::PrepareApi},
        {Status::MaintenanceApi, FailureReason::MaintenanceApi}};
    Request(
        Service, "preCheckPurchase", {{"shopId", item->ShopId()}, {"shopListId", item->ShopListId()}},
        /*isHandled=*/[](int32_t status) { return Refusals.contains(status); },
        [=, this](int32_t status, const Engine::Json&) {
            if (status != Status::Success) return failure(Refusals.at(status));
            BuyConsumable(item, count, success, retry, failure);
        });
}

void ShopManager::BuyConsumable(const PurchaseItem& item, int32_t count, Callback success,
                                std::function<void(const UserPurchaseProduct&)> retry,
                                std::function<void(FailureReason)> failure) {
    LogStep("ShopManager BuyConsumable");
    IAPManager::Instance()->BuyConsumable(
        std::to_string(item->ShopListId()),
        [=, this](const StoreProduct& product, FailureReason reason) {
            // Not paid yet. Once it is, CheckPendingProduct credits it.
            if (reason == FailureReason::DeferredPurchase) return failure(reason);
            const UserPurchaseProduct purchase{item->ShopId(), item->ShopListId(), count, product,
                                               item->PurchaseMaster};
            SendReciept(purchase, success, [retry, purchase] { retry(purchase); });
        },
        [failure](FailureReason reason, const std::string&) { failure(reason); });
}

void ShopManager::SendReciept(const UserPurchaseProduct& purchase, Callback success, Callback failure) {
    LogStep("ShopManager SendReciept");
    if (!Account::AccountMoveManager::IsNetworkReachability()) return failure();
    LogStep("ShopService.Purchase");
    const auto confirm = [purchase, success] {
        IAPManager::Instance()->ConfirmPendingPurchase(purchase.Product);
        Core::AdjustTrackingUtils::TrackPurchase(
            Core::ADJUST_TRACKING_LTV_ID::PURCHASE, purchase.Product.LocalizedPrice,
            purchase.Product.TransactionID, purchase.Product.IsoCurrencyCode);
        success();
    };
    Request(Service, "purchase",
            {{"shopId", purchase.ShopId},
             {"shopListId", purchase.ShopListId},
             {"count", purchase.Count},
             {"receipt", purchase.Product.Receipt},
             {"amount", Engine::Format("{0}", static_cast<float>(purchase.Product.LocalizedPrice))}},
            /*isHandled=*/Any, [=, this](int32_t status, const Engine::Json& reply) {
                if (status == Status::Success) return confirm();
                if (status != Status::AlreadyReceived) return failure();
                // Already credited, but the reply was lost, and with it the new number of crystals.
                const bool isRead = TryReading([&] { TakeGifts(reply); });
                if (isRead) GetUserData(confirm); // else the request is sent again
            });
}

void ShopManager::RetrySendReciept(const UserPurchaseProduct& purchase, Callback success, Callback failure) {
    LogStep("ShopManager RetrySendReciept");
    SendReciept(purchase, std::move(success), std::move(failure));
}

void ShopManager::CheckPendingProduct(ResultReporter tell, Callback finished) {
    LogStep("CheckPendingProduct");
    CreditNext(IAPManager::Instance()->GetPaidProducts(), std::move(tell), std::move(finished));
}

void ShopManager::CreditNext(std::vector<StoreProduct> pending, ResultReporter tell, Callback finished) {
    if (pending.empty()) return finished();
    UserPurchaseProduct purchase{.Product = pending.front()};
    pending.erase(pending.begin());

    purchase.PurchaseMaster =
        Core::FirstRow(ShopMaster, &ShopMasterModel::ShopPurchaseMasters, [&](const auto& row) {
            return std::to_string(row.ShopListId) == purchase.Product.Id;
        });
    // Opening times don't matter here: whatever is paid is credited.
    const auto shop = Core::FirstRow(ShopMaster, &ShopMasterModel::ShopMainMasters, [&](const auto& row) {
        return row.ShopListType == ShopListType::GemPurchase && purchase.PurchaseMaster &&
               row.ShopListGroup == purchase.PurchaseMaster->ShopListGroupId;
    });

    const auto tellAndContinue = [=, this](bool isCredited) {
        tell(purchase, isCredited, [=, this] { CreditNext(pending, tell, finished); });
    };
    if (!shop) {
        Engine::Log::Error("processed invalid definition product: " + purchase.Product.Id);
        return tellAndContinue(/*isCredited=*/false);
    }
    purchase.ShopId = shop->ShopId;
    purchase.ShopListId = purchase.PurchaseMaster->ShopListId;
    SendReciept(
        purchase, [tellAndContinue] { tellAndContinue(/*isCredited=*/true); },
        [tellAndContinue, purchase] {
            Engine::Log::Error("CheckPendingProduct Error: " + purchase.ToString());
            tellAndContinue(/*isCredited=*/false);
        });
}

// The monthly cap

bool ShopManager::IsDoneSetAgeLimitType() const {
    return Player().UserInfo->PurchaseLimitType != static_cast<int32_t>(PurchaseAgeLimitType::NONE);
}

int64_t ShopManager::GetMonthlyPurchaseAmount() const {
    int64_t amount = 0;
    for (const auto& history : Player().UserPurchaseHistories) amount += history->MonthlyAmount;
    return amount;
}

int32_t ShopManager::GetMonthlyAgeLimitAmount() const {
    return PurchaseAgeLimit::GetAmount(
        static_cast<PurchaseAgeLimitType>(Player().UserInfo->PurchaseLimitType));
}

bool ShopManager::IsPurchaseAvailable(const ShopPurchaseItemModel& item, int32_t count) const {
    const int64_t price = int64_t{item.PurchaseMaster->PurchasePrice} * count;
    return GetMonthlyPurchaseAmount() + price <= GetMonthlyAgeLimitAmount();
}

} // namespace CoreManager::Shop
