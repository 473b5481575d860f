#pragma once

#include "features/tips/records/TipsMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Tips {

// Hints that loading windows show.
class TipsManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const TipsMasterModel> TipsMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Tips
