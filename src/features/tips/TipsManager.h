#pragma once

#include "features/tips/records/TipsMasterModel.h"
#include "features/tips/records/TipsType.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Tips {

// Hints that loading windows show.
class TipsManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const TipsMasterModel> TipsMaster;

    void Initialize() override;

    Engine::Ptr<const TipsMainMasterModel> GetMainMasterModel(TipsType tipsType) const; // null if none
    // The names of the pictures, each in a bundle of the same name; one empty name if there are none.
    std::vector<std::string> GetTips(TipsType tipsType) const;
};

} // namespace CoreManager::Tips
