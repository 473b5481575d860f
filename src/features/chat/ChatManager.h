#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Chat {

// The chat rooms.
class ChatManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Chat
