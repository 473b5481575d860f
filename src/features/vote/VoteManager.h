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
};

} // namespace CoreManager::Vote
