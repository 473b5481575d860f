#pragma once

#include "features/town/records/TownMasterModel.h"
#include "features/town/records/TownResults.h"
#include "player/GameBaseManager.h"

#include <map>

namespace CoreManager::Town {

// The player's town, and the silver (gold in the code) and bonuses from its buildings.
class TownManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const TownMasterModel> TownMaster;

    void Initialize() override;
    void LoadUserData() override;
    // Reloads the town. If called again before the reply, only the last callback runs. It also runs after a
    // failure, which leaves the town as it was.
    void GetUserTownData(Callback callback);

    // The player's actions in the town. `callback` runs once the player's data is updated. If the request
    // fails, the error is shown and `failure` runs instead.
    using Codes = std::vector<std::string>;
    void Collect(const Codes& facilityCds, const Codes& townUnitCds,
                 std::function<void(const TownCollectResultModel&)> callback, Callback failure = {});
    void Proposal(const std::string& townUnitCd, std::function<void(const TownProposalResultModel&)> callback,
                  Callback failure = {});
    // Collects the silver produced since the last collection. For errors that the caller reports itself, the
    // callback gets a null result.
    using GoldCallback = std::function<void(int32_t status, const TownCollectGoldResultModel* result)>;
    void CollectGold(GoldCallback callback, Callback failure = {});

    // The silver that can be collected, and the bonuses for the player's level and the population's level.
    int32_t GetCollectableGold() const;
    int32_t GetProduceAmount() const; // per hour, by all buildings
    int32_t GetProduceStock() const;  // the most that can accumulate
    int32_t CollectGoldAmountPerPlayerLevel() const;
    int32_t CollectGoldAmountPerPopulationLevel() const;

    // The effects of the player's buildings, added up by type. Never pass another player's buildings here.
    void SetFacilityEffectMap(const PlayerModel::List<UserFacilityModel>& facilities);
    double GetFacilityEffect(Core::FacilityEffectType type) const;
    int32_t GetTownStaminaMaxBonus() const;
    int32_t GetBlacksmithDevelopMaxAmount() const;    // pieces that can be made at a time
    int32_t GetEquipmentCreateAvailableCount() const; // extra pieces at a time, due to the town's effects
    int32_t GetReduceEquipmentCreateGold(int32_t recipeId, int32_t requiredGold) const; // the reduced price

    PlayerModel::List<UserFacilityModel> GetUserFacilityByType(FacilityType type) const;
    Engine::Ptr<UserFacilityModel> GetUserFacility(int32_t facilityId) const; // null if there is none
    static PlayerModel::List<UserFacilityModel> CreateUserFacilities(const Engine::Json& facilities);

    Engine::Ptr<const FacilityMasterModel> GetFacilityMasterData(int32_t facilityId) const;
    Engine::Ptr<const TownPopulationMasterModel> GetPopulationMasterByLevel(int32_t level) const;
    // The look of the town, which depends on the quests that the player has cleared.
    Engine::Ptr<const TownResourceMasterModel> GetTownResourceData() const;
    // The name of a building's picture and of the bundle that contains it; empty for an unknown building.
    std::string GetFacilityAssetName(int32_t facilityId, bool isIcon) const;

    // The town's bonuses for characters of an attribute and a battle type, divided by `divisor`.
    double GetTownCharacterHpBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const;
    double GetTownCharacterAttackBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const;
    double GetTownCharacterDefenseBonusRate(int32_t attribute, int32_t unitType, int32_t divisor) const;
    // The same for another player's buildings.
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
    Callback m_GetUserTownDataCallback;
};

} // namespace CoreManager::Town
