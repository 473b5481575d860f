#include "features/expedition/ExpeditionManager.h"

#include "engine/Log.h"
#include "features/campaign/CampaignManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "features/expedition/records/ExpeditionEndModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "records/MasterRows.h"

#include <algorithm>
#include <cmath>

namespace CoreManager::Expedition {

using Engine::Json;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Expedition);

} // namespace

void ExpeditionManager::Initialize() {
    if (IsInitialized()) return Engine::Log::Debug("ExpeditionManager is already initialized");
    LoadMasterData(Service, ExpeditionMaster);
    Engine::Log::Debug("ExpeditionManager GetMasterData");
}
void ExpeditionManager::LoadUserData() {
    LoadUserDataFrom(Service);
}
void ExpeditionManager::GetUserExpeditionData(Callback callback) {
    TrySending([&] { Service.GetUserData(ApplyThen(std::move(callback))); });
}

// Commands

void ExpeditionManager::SendCommand(int32_t expeditionId, const char* function, Parameters parameters,
                                    std::vector<int32_t> handledByCaller, StatusCallback callback) {
    parameters.insert(parameters.begin(), {"expeditionId", expeditionId});
    Request(Service, function, std::move(parameters), LostConnectionOrOneOf(std::move(handledByCaller)),
            [this, expeditionId, callback = std::move(callback)](int32_t status, const Json&) {
                // A successful reply has already updated the player's record.
                callback(status, status == Status::Success ? GetUserExpedition(expeditionId) : nullptr);
            });
}

void ExpeditionManager::Start(int32_t expeditionId, const std::vector<std::string>& characterCds,
                              StatusCallback callback) {
    SendCommand(
        expeditionId, "start", {{"characterCds", characterCds}},
        /*handledByCaller=*/
        {Status::NotEnoughGold, Status::AlreadyStartedExpedition, Status::AlreadyStartedAnotherExpedition},
        std::move(callback));
}

void ExpeditionManager::ImmediateComplete(int32_t expeditionId, StatusCallback callback) {
    SendCommand(expeditionId, "immediateComplete", {}, {Status::AlreadyEndedExpedition}, std::move(callback));
}

void ExpeditionManager::Cancel(int32_t expeditionId, StatusCallback callback) {
    SendCommand(expeditionId, "cancel", {}, {Status::AlreadyEndedExpedition}, std::move(callback));
}

void ExpeditionManager::End(int32_t expeditionId, EndCallback callback) {
    // The callback also gets these errors, to explain them to the player.
    Request(Service, "end", {{"expeditionId", expeditionId}},
            LostConnectionOrOneOf({Status::AlreadyEndedExpedition, Status::NotEndedExpeditionTime}),
            [this, expeditionId, callback = std::move(callback)](int32_t status, const Json& reply) {
                callback(status,
                         status == Status::Success ? CreateExpeditionEndData(expeditionId, reply) : nullptr);
            });
}

void ExpeditionManager::CollectEnd(CollectCallback callback) {
    // The callback also gets these errors, to explain them to the player.
    Request(Service, "collectEnd", {}, LostConnectionOrOneOf({Status::NotFoundCollectEndAbleExpedition}),
            [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                std::vector<Result> results;
                if (status != Status::Success) return callback(status, results);
                for (const Json& rewards :
                     Core::ObjectUtils::GetList(reply, "collectRewards", Json::Kind::Dictionary)) {
                    const int32_t expeditionId = Core::ObjectUtils::GetInt(rewards, "expeditionId");
                    results.push_back(CreateExpeditionEndData(expeditionId, rewards));
                }
                std::ranges::stable_sort(results, {},
                                         [](const Result& result) { return result->ExpeditionId; });
                callback(status, results);
            });
}

ExpeditionManager::Result ExpeditionManager::CreateExpeditionEndData(int32_t expeditionId,
                                                                     const Json& data) const {
    const Result result = Core::JsonUtils::ParseJsonObject<ExpeditionEndModel>(data);
    result->ExpeditionId = expeditionId;
    result->UserExpedition = GetUserExpedition(expeditionId);
    return result;
}

// Queries

std::vector<Engine::Ptr<const ExpeditionMainMasterModel>> ExpeditionManager::GetExpeditionMasters() const {
    return Core::AllRows(ExpeditionMaster, &ExpeditionMasterModel::ExpeditionMainMasters);
}

ExpeditionManager::UserExpedition ExpeditionManager::GetUserExpedition(int32_t expeditionId) const {
    for (const auto& expedition : Player().UserExpeditions)
        if (expedition->ExpeditionId == expeditionId) return expedition;
    return nullptr;
}

int32_t ExpeditionManager::GetImmediateCompleteGemCost(const UserExpeditionModel& expedition) const {
    const int32_t secondsPerGem =
        Player().UserInfo->GetConfigValue(Core::UserConfigType::EXPEDITION_REDUCE_TIME_BY_PER_GEM);
    if (secondsPerGem <= 0) return 0;
    const auto seconds = static_cast<float>(ExpeditionCheckUtils::SecondsLeft(expedition));
    return static_cast<int32_t>(std::ceil(seconds / static_cast<float>(secondsPerGem)));
}

int32_t ExpeditionManager::GetExpeditionStartTime(const ExpeditionMainMasterModel& expedition) const {
    return Core::Library<Campaign::CampaignManager>()->GetExpeditionStartTime(expedition.NeedTime);
}
int32_t ExpeditionManager::GetExpeditionStartGold(const ExpeditionMainMasterModel& expedition) const {
    return Core::Library<Campaign::CampaignManager>()->GetExpeditionStartGold(expedition.CostGold);
}

bool ExpeditionManager::HasExpeditions() const {
    return ExpeditionMaster && !ExpeditionMaster->ExpeditionMainMasters.empty();
}

bool ExpeditionManager::IsAnyBack() const {
    return std::ranges::any_of(Player().UserExpeditions, [](const auto& expedition) {
        return ExpeditionCheckUtils::IsBack(*expedition);
    });
}

std::vector<Engine::Ptr<Character::UserCharacterModel>>
ExpeditionManager::GetExpeditionAvailableCharacters() const {
    auto available = Player().UserCharacters;
    std::erase_if(available, [](const auto& character) {
        const std::string& code = character->ObjectCd;
        return Player().IsExpedingMember(code) ||
               std::ranges::any_of(Player().UserDecks,
                                   [&](const auto& row) { return row->CharacterCd == code; });
    });
    return available;
}

} // namespace CoreManager::Expedition
