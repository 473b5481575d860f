#pragma once

#include "features/friend/records/FriendMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Friend {

// The player's friends.
class FriendManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const FriendMasterModel> FriendMaster;

    void Initialize() override;
    void LoadUserData() override;

private:
    std::vector<Engine::Json> m_friends; // as the server tells of them
};

} // namespace CoreManager::Friend
