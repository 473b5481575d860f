#pragma once

#include "features/ngWord/records/NgWordMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::NgWord {

// Words that no name or message may hold.
class NgWordManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const NgWordMasterModel> NgWordMaster;

    void Initialize() override;
};

} // namespace CoreManager::NgWord
