#pragma once

#include "features/ngWord/records/NgWordMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::NgWord {

// The words that are forbidden in names and messages.
class NgWordManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const NgWordMasterModel> NgWordMaster;

    void Initialize() override;
};

} // namespace CoreManager::NgWord
