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

    // What the town gives a character of an attribute and a battle type, divided by the last number.
    double GetTownCharacterHpBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const;
    double GetTownCharacterAttackBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const;
    double GetTownCharacterDefenseBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const;
    // What another player's buildings give.
    using Facilities = PlayerModel::List<UserFacilityModel>;
    static double GetTownCharacterHpBonusRate(const Facilities& facilities, int32_t attribute,
                                              int32_t unitType, int32_t divisor);
    static double GetTownCharacterAttackBonusRate(const Facilities& facilities, int32_t attribute,
                                                  int32_t unitType, int32_t divisor);
    static double GetTownCharacterDefenseBonusRate(const Facilities& facilities, int32_t attribute,
                                                   int32_t unitType, int32_t divisor);

private:
    using EffectMap = std::map<Core::FacilityEffectType, double>;
    static EffectMap SumEffects(const Facilities& facilities);
    enum class Stat { Hp = 1, Attack = 2, Defense = 3 };
    static double GetBonus(const EffectMap& effects, Stat stat, int32_t attribute, int32_t unitType);

    EffectMap FacilityEffectMap;
};

} // namespace CoreManager::Town
