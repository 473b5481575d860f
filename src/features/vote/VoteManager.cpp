#include "features/vote/VoteManager.h"

#include "features/character/CharacterManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Vote {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Vote);

} // namespace

void VoteManager::Initialize() {
    LoadMasterData(Service, VoteMaster);
}

void VoteManager::ReloadVotes(Callback callback) {
    ReloadMasterData(Service, VoteMaster, std::move(callback));
}

Engine::Ptr<const VoteMainMasterModel> VoteManager::GetWithInMainMasterData() const {
    return Core::FirstRow(VoteMaster, &VoteMasterModel::VoteMainMasters,
                          [](const auto& row) { return Core::IsOpenNow(row.FromDate, row.ToDateEnd); });
}

bool VoteManager::IsOpenToDate(const VoteMainMasterModel& model) {
    return Core::IsOpenNow(model.FromDate, model.ToDate);
}

bool VoteManager::IsOpenCondition(const VoteMainMasterModel& model) {
    const bool isForEveryone = model.OpenType == 0;
    const bool hasMinLevel = model.OpenType == 1;
    return isForEveryone || (hasMinLevel && Player().UserInfo->Level >= model.OpenCondition);
}

void VoteManager::GetVoteData(int32_t masterId, StatusCallback callback) {
    VoteSummaryResults.clear();
    Request("getVoteData", {{"masterId", masterId}}, masterId, std::move(callback));
}

void VoteManager::PerformVote(int32_t masterId, int32_t characterId, int32_t count, StatusCallback callback) {
    Request("performVote", {{"masterId", masterId}, {"characterId", characterId}, {"count", count}}, masterId,
            std::move(callback));
}

void VoteManager::Request(const char* function, Core::Network::RequestParameters parameters, int32_t masterId,
                          StatusCallback callback) {
    // The callback gets any error, as the screen reports them itself.
    GameBaseManager::Request(
        Service, function, std::move(parameters), Any,
        [this, masterId, callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
            if (status == Status::Success) CreateVoteSummaryData(masterId, reply);
            callback(status);
        });
}

void VoteManager::CreateVoteSummaryData(int32_t masterId, const Engine::Json& reply) {
    const auto vote = Core::FirstRow(VoteMaster, &VoteMasterModel::VoteMainMasters,
                                     [&](const auto& row) { return row.MasterId == masterId; });
    if (!reply["summary"] || !vote) return; // the last known numbers stay
    const auto counts = Core::JsonUtils::ParseJsonObjectToList<VoteSummaryModel>(reply["summary"]);
    const auto candidates =
        Core::AllRows(VoteMaster, &VoteMasterModel::VoteListMasters,
                      [&](const auto& row) { return row.ListGroupId == vote->ListGroupId; });
    const auto characters = Core::Library<Character::CharacterManager>();
    VoteSummaryResults.clear();
    for (const auto& candidate : candidates) {
        const auto count = std::ranges::find(counts, candidate->CharacterId,
                                             [](const auto& entry) { return entry->CharacterId; });
        const int32_t votes = count == counts.end() ? 0 : (*count)->Count;
        VoteSummaryResults.push_back(
            {candidate, characters->GetCharacterMasterModel(candidate->CharacterId), votes});
    }

    // Most votes first. Candidates with the same number stay in their initial order.
    std::ranges::stable_sort(VoteSummaryResults, {},
                             [](const auto& candidate) { return candidate.ListMaster->InitOrder; });
    std::ranges::stable_sort(VoteSummaryResults, std::greater(), &VoteSummaryResultModel::VoteCount);
}

} // namespace CoreManager::Vote
