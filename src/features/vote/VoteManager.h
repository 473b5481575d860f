#pragma once

#include "features/vote/records/VoteMasterModel.h"
#include "features/vote/records/VoteSummaryModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Vote {

// Votes for characters. The player pays with tickets, which are items.
class VoteManager : public Application::GameBaseManager {
public:
    using StatusCallback = std::function<void(int32_t status)>; // the caller reports errors itself

    Engine::Ptr<const VoteMasterModel> VoteMaster;
    // The candidates, by number of votes; empty until a count is received.
    std::vector<VoteSummaryResultModel> VoteSummaryResults;

    void Initialize() override;

    void ReloadVotes(Callback callback); // there is a new vote every month

    // The vote that is open, being counted, or showing its result; null if there is none.
    Engine::Ptr<const VoteMainMasterModel> GetWithInMainMasterData() const;
    static bool IsOpenToDate(const VoteMainMasterModel& model);    // votes are accepted
    static bool IsOpenCondition(const VoteMainMasterModel& model); // this player may vote

    void GetVoteData(int32_t masterId, StatusCallback callback);
    void PerformVote(int32_t masterId, int32_t characterId, int32_t count, StatusCallback callback);

private:
    void Request(const char* function, Core::Network::RequestParameters parameters, int32_t masterId,
                 StatusCallback callback);
    void CreateVoteSummaryData(int32_t masterId, const Engine::Json& reply);
};

} // namespace CoreManager::Vote
