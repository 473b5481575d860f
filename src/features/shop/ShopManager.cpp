#include "features/shop/ShopManager.h"

#include "engine/Log.h"
#include "features/present/PresentManager.h"
#include "features/shop/ShopService.h"
#include "framework/FirebaseUtils.h"

namespace CoreManager::Shop {

void ShopManager::Initialize() {
    if (IsInitialized()) return;
    GetMasterData(/*callback=*/{});
    SetIsInitialized(true);
}

void ShopManager::LoadUserData() {
    if (IsUserDataDue()) GetUserData(/*callback=*/{});
}

void ShopManager::UpdateUserData(Callback callback) {
    GetMasterData([this, callback = std::move(callback)] { GetUserData(callback); });
}

void ShopManager::GetMasterData(Callback callback) {
    StartMasterDataLoading();
    Service.GetMasterData(/*version=*/"1.0.0", /*hash=*/"0",
                          [this, callback = std::move(callback)](int32_t status, std::string_view bytes) {
                              if (status != Status::Success) return ShowError(status, Engine::Json());
                              try {
                                  ShopMaster = Engine::ReadMessagePack<ShopMasterModel>(bytes);
                              } catch (const std::exception& error) {
                                  return ShowError(Status::ServerError, error); // keeps the old tables
                              }
                              InitializeIAPManager();
                              FinishMasterDataLoading();
                              if (callback) callback();
                          });
}

void ShopManager::GetUserData(Callback callback) {
    StartUserDataLoading();
    Service.GetUserData(ApplyThen([this, callback = std::move(callback)] {
        FinishUserDataLoading();
        if (callback) callback();
    }));
}

void ShopManager::InitializeIAPManager() {
    Core::FirebaseUtils::Instance().CrashlyticsLog("InitializeIAPManager");
    const auto store = IAPManager::Instance();
    if (!store) return;
    std::vector<IAPProductModel> products;
    for (const auto& row : ShopPurchaseMasters())
        products.push_back({.ProductID = std::to_string(row->ShopListId),
                            .AppStore = row->AppStorePurchaseId,
                            .GooglePlay = row->GooglePlayPurchaseId,
                            .AmazonAppStore = row->AmazonPurchaseId});
    store->InitializePurchasing(
        products,
        [store](const auto&) {
            if (const size_t pending = store->GetPendingProducts().size())
                Engine::Log::Debug("This user has Pending Products: " + std::to_string(pending));
        },
        [](IAPManager::FailureReason, const std::string& reason) {
            Engine::Log::Warning("IAPManager Error: " + reason);
        });
}

void ShopManager::Exchange(int32_t shopId, int32_t shopListId, int32_t count, bool needCheck,
                           StatusCallback callback) {
    if (!needCheck) return ExecExchange(shopId, shopListId, count, std::move(callback));
    Request(Service, "preCheckExchange", {{"shopId", shopId}, {"shopListId", shopListId}, {"count", count}},
            /*isHandled=*/OneOf({Status::OverLimitedDuration}),
            [=, this](int32_t status, const Engine::Json&) {
                if (status != Status::Success) return callback(status);
                ExecExchange(shopId, shopListId, count, callback);
            });
}

void ShopManager::ExecExchange(int32_t shopId, int32_t shopListId, int32_t count, StatusCallback callback) {
    Request(Service, "exchange", {{"shopId", shopId}, {"shopListId", shopListId}, {"count", count}},
            OneOf({Status::Expired}), [callback](int32_t status, const Engine::Json&) { callback(status); });
}

void ShopManager::UpdateAgeLimit(PurchaseAgeLimitType limitType, StatusCallback callback) {
    Request(Service, "updateAgeLimit", {{"limitType", static_cast<int32_t>(limitType)}},
            [callback](const Engine::Json&) { callback(Status::Success); });
}

void ShopManager::UpdateAgeLimitForm(const std::string& year, const std::string& month,
                                     StatusCallback callback) {
    Request(Service, "updateAgeLimitForm",
            {{"formattedDate", PurchaseAgeLimit::FormatBirthMonth(year, month)}},
            [callback](const Engine::Json&) { callback(Status::Success); });
}

void ShopManager::UpdateOnetimeToken(const std::string& onetimeToken, ReplyCallback callback) {
    static const Core::Network::BaseDataService PcPlatform(Core::Network::ApiCategory::LumexExe);
    Request(PcPlatform, "updateOnetimeToken", {{"onetimeToken", onetimeToken}}, std::move(callback));
}

} // namespace CoreManager::Shop
