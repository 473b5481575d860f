#pragma once

#include "features/vote/records/VoteMasterModel.h"
#include "features/vote/records/VoteSummaryModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Vote {

// Votes on characters. The player pays with tickets, which are items.
class VoteManager : public Application::GameBaseManager {
public:
    using StatusCallback = std::function<void(int32_t status)>; // what went wrong is up to the caller to tell

    Engine::Ptr<const VoteMasterModel> VoteMaster;
    // The candidates, those with the most votes first; empty before a count has come.
    std::vector<VoteSummaryResultModel> VoteSummaryResults;

    void Initialize() override;

    // The vote that is held or counted now; missing when there is none.
    Engine::Ptr<const VoteMainMasterModel> GetWithInMainMasterData() const;
    static bool IsOpenToDate(const VoteMainMasterModel& model);    // votes are taken
    static bool IsOpenCondition(const VoteMainMasterModel& model); // to this player

    void GetVoteData(int32_t masterId, StatusCallback callback);
    void PerformVote(int32_t masterId, int32_t characterId, int32_t count, StatusCallback callback);

private:
    void Ask(const char* function, Core::Network::RequestParameters parameters, int32_t masterId,
             StatusCallback callback);
    void CreateVoteSummaryData(int32_t masterId, const Engine::Json& reply);
};

} // namespace CoreManager::Vote
