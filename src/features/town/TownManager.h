#pragma once

#include "features/town/records/TownMasterModel.h"
#include "features/town/records/TownResults.h"
#include "player/GameBaseManager.h"

#include <map>

namespace CoreManager::Town {

// The player's town and what its buildings give.
class TownManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const TownMasterModel> TownMaster;

    void Initialize() override;
    void LoadUserData() override;
    // Anew. Of several calls the last one hears, after a refusal, too: the town is then as it was known.
    void GetUserTownData(Callback callback);

    // What the player does in the town. The callback comes once the player's data shows it. After a failure,
    // which is shown, the other one comes.
    using Codes = std::vector<std::string>;
    void Collect(const Codes& facilityCds, const Codes& townUnitCds,
                 std::function<void(const TownCollectResultModel&)> callback, Callback failure = {});
    void Proposal(const std::string& townUnitCd, std::function<void(const TownProposalResultModel&)> callback,
                  Callback failure = {});
    // Silver of the hours since the last time. Refusals that the caller words itself come without a result.
    using GoldCallback = std::function<void(int32_t status, const TownCollectGoldResultModel* result)>;
    void CollectGold(GoldCallback callback, Callback failure = {});

    // How much silver waits, and what is added to it for the player's and the people's level.
    int32_t GetCollectableGold() const;
    int32_t GetProduceAmount() const; // an hour, of all buildings
    int32_t GetProduceStock() const;  // no more than this gathers
    int32_t CollectGoldAmountPerPlayerLevel() const;
    int32_t CollectGoldAmountPerPopulationLevel() const;

    // What the player's buildings give, summed by the kind of effect. Others' buildings never count here.
    void SetFacilityEffectMap(const PlayerModel::List<UserFacilityModel>& facilities);
    double GetFacilityEffect(Core::FacilityEffectType type) const;
    int32_t GetTownStaminaMaxBonus() const;
    int32_t GetBlacksmithDevelopMaxAmount() const;    // pieces that are made at a time
    int32_t GetEquipmentCreateAvailableCount() const; // further ones, by the town's effects
    int32_t GetReduceEquipmentCreateGold(int32_t recipeId, int32_t requiredGold) const; // what is left to pay

    PlayerModel::List<UserFacilityModel> GetUserFacilityByType(FacilityType type) const;
    Engine::Ptr<UserFacilityModel> GetUserFacility(int32_t facilityId) const; // missing when there is none
    static PlayerModel::List<UserFacilityModel> CreateUserFacilities(const Engine::Json& facilities);

    Engine::Ptr<const FacilityMasterModel> GetFacilityMasterData(int32_t facilityId) const;
    Engine::Ptr<const TownPopulationMasterModel> GetPopulationMasterByLevel(int32_t level) const;
    // How the town looks, by the quests that the player has cleared.
    Engine::Ptr<const TownResourceMasterModel> GetTownResourceData() const;
    // The picture of a building, which is alone in a bundle of that name; empty for an unknown one.
    std::string GetFacilityAssetName(int32_t facilityId, bool isIcon) const;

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
    Callback m_GetUserTownDataCallback;
};

} // namespace CoreManager::Town
