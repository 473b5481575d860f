#pragma once

#include "features/town/records/TownMasterModel.h"
#include "network/player/GameBaseManager.h"

#include <map>

namespace CoreManager::Town {

// The player's town and what its buildings give.
class TownManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const TownMasterModel> TownMaster;

    void Initialize() override;
    void LoadUserData() override;

    // What the player's buildings give, summed by the kind of effect. Others' buildings never count here.
    void SetFacilityEffectMap(const PlayerModel::List<UserFacilityModel>& facilities);
    double GetFacilityEffect(Core::FacilityEffectType type) const;
    int32_t GetTownStaminaMaxBonus() const;

    PlayerModel::List<UserFacilityModel> GetUserFacilityByType(FacilityType type) const;

private:
    std::map<Core::FacilityEffectType, double> FacilityEffectMap;
};

} // namespace CoreManager::Town
