#include "features/battlePass/BattlePassManager.h"

#include "features/item/ItemManager.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

namespace CoreManager::BattlePass {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::BattlePass);

} // namespace

void BattlePassManager::Initialize() {
    if (!IsInitialized()) UserBattlePass = nullptr;
    LoadMasterData(Service, BattlePassMaster);
}

int32_t BattlePassManager::GetMoveableBattlePassId() const {
    const auto pass =
        Core::FirstRow(BattlePassMaster, &BattlePassMasterModel::BattlePassMainMasters,
                       [](const auto& row) { return Core::IsOpenNow(row.FromDate, row.ToDateEnd); });
    return pass ? pass->BattlePassId : 0;
}

bool BattlePassManager::IsSession(int32_t battlePassId) const {
    const auto pass = Core::FirstRow(BattlePassMaster, &BattlePassMasterModel::BattlePassMainMasters,
                                     [&](const auto& row) { return row.BattlePassId == battlePassId; });
    return pass && Core::IsOpenNow(pass->FromDate, pass->ToDateEnd);
}

void BattlePassManager::GetBattlePassData(PassCallback callback, Callback failed) {
    ReloadMasterData(Service, BattlePassMaster, [=, this] {
        const int32_t openPassId = GetMoveableBattlePassId(); // there is a new pass every month
        if (openPassId == 0) return callback(Status::Expired, nullptr);
        Request("getBattlePassData", {{"battlePassId", openPassId}}, callback, failed);
    });
}

void BattlePassManager::Upgrade(PassCallback callback, Callback failed) {
    const BattlePassDataModel& pass = *UserBattlePass->BattlePassData;
    Request("upgrade", {{"battlePassId", pass.MasterId}, {"currentPassRank", pass.PassRank}},
            std::move(callback), std::move(failed));
}

void BattlePassManager::Request(const char* function, Core::Network::RequestParameters parameters,
                                PassCallback callback, Callback failed) {
    GameBaseManager::Request(
        Service, function, std::move(parameters), OneOf({Status::Expired, Status::NotFoundMasterData}),
        [this, callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
            callback(status, status == Status::Success ? CreateUserBattlePassData(reply) : nullptr);
        },
        std::move(failed));
}

Engine::Ptr<UserBattlePassModel> BattlePassManager::CreateUserBattlePassData(const Engine::Json& reply) {
    using Core::JsonUtils;
    if (!reply["battlePass"]) return nullptr;
    const auto data = JsonUtils::ParseJsonObject<BattlePassDataModel>(reply["battlePass"]);
    const bool isNewPass = !UserBattlePass || UserBattlePass->BattlePassData->MasterId != data->MasterId;
    if (isNewPass) UserBattlePass = Engine::MakePtr<UserBattlePassModel>();
    UserBattlePassModel& pass = *UserBattlePass;
    pass.BattlePassData = data;
    // A reply may leave out these lists; then the earlier ones still apply.
    if (reply["battlePassMissions"])
        pass.BattlePassMissions =
            JsonUtils::ParseJsonObjectToList<BattlePassMissionModel>(reply["battlePassMissions"]);
    if (reply["battlePassReceivedRewards"])
        pass.BattlePassReceivedRewards = JsonUtils::ParseJsonObjectToList<BattlePassReceivedRewardModel>(
            reply["battlePassReceivedRewards"]);
    pass.AddPresents = JsonUtils::ParseJsonObjectToList<Present::UserPresentModel>(reply["addPresents"]);

    pass.BattlePassMainMaster =
        Core::FirstRow(BattlePassMaster, &BattlePassMasterModel::BattlePassMainMasters,
                       [&](const auto& row) { return row.BattlePassId == data->MasterId; });
    if (!pass.BattlePassMainMaster) return nullptr;
    const BattlePassMainMasterModel& main = *pass.BattlePassMainMaster;
    const auto rewardsOf = [&](int32_t group) {
        return Core::AllRows(BattlePassMaster, &BattlePassMasterModel::BattlePassRewardGroupMasters,
                             [group](const auto& row) { return row.BattlePassRewardGroupId == group; });
    };
    pass.UpgradeItemMaster = Core::Library<Item::ItemManager>()->GetItemMaster(main.UpgradeRequireItemId);
    pass.FreeBattlePassRewardGroupMasters = rewardsOf(main.RewardGroupId);
    pass.PaidBattlePassRewardGroupMasters = rewardsOf(main.UpgradeRewardGroupId);
    pass.BattlePassMissionGroupMasters = Core::AllRows(
        BattlePassMaster, &BattlePassMasterModel::BattlePassMissionGroupMasters,
        [&](const auto& row) { return row.BattlePassMissionGroupId == main.BattlePassMissionGroupId; });
    return UserBattlePass;
}

int32_t BattlePassManager::GetBattlePassIndex() const {
    const auto& ranks = UserBattlePass->FreeBattlePassRewardGroupMasters;
    const int32_t points = UserBattlePass->BattlePassData->TotalPoint;
    int32_t startOfPrevious = 0;
    for (const auto& rank : ranks) {
        // With fewer points than this rank needs, the player is in the one before.
        if (startOfPrevious <= points && points < rank->ArchivePoint) return rank->Index - 1;
        startOfPrevious = rank->ArchivePoint;
    }
    return ranks.empty() ? 0 : ranks.back()->Index;
}

int32_t BattlePassManager::PointsOfRank(int32_t rank, int32_t defaultValue) const {
    for (const auto& row : UserBattlePass->FreeBattlePassRewardGroupMasters)
        if (row->Index == rank) return row->ArchivePoint;
    return defaultValue;
}

BattlePassManager::Points BattlePassManager::GetAchevePointMinMax() const {
    constexpr int32_t None = -1;
    const int32_t rank = GetBattlePassIndex();
    const int32_t startOfNext = PointsOfRank(rank + 1, None);
    const bool isHighest = startOfNext == None;
    // The gauge then shows the step that led to this rank.
    if (isHighest) return {PointsOfRank(rank - 1, /*defaultValue=*/0), PointsOfRank(rank, None)};
    return {PointsOfRank(rank, /*defaultValue=*/0), startOfNext};
}

} // namespace CoreManager::BattlePass
