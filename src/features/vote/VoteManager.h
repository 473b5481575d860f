#pragma once

#include "features/vote/records/VoteMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Vote {

// Votes on characters.
class VoteManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const VoteMasterModel> VoteMaster;

    void Initialize() override;
    void LoadUserData() override;

    // The vote that is held or counted now; missing when there is none.
    Engine::Ptr<const VoteMainMasterModel> GetWithInMainMasterData() const;
    static bool IsOpenCondition(const VoteMainMasterModel& model); // to this player
};

} // namespace CoreManager::Vote
