#pragma once

#include "engine/data/Field.h"
#include "records/BattleResultStatus.h"
#include "records/BattleTypeState.h"
#include "records/DropType.h"
#include "records/ItemType.h"

namespace CoreManager {
namespace Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace Character
namespace Equipment {
struct UserEquipmentRecipeModel;
}
namespace Town {
struct UserFacilityModel;
}
} // namespace CoreManager

namespace CoreManager::Battle {

// An item dropped by enemies.
struct BattleDropRewardModel {
    ::Core::DropType DropType{};
    Core::ItemType ItemKind{};
    int32_t ItemId{};
    int32_t Count{};
    int32_t SpecialDropCount{}; // extra items from a boost, on top of Count
    int32_t PlayCount{};        // which of several ticket clears it came from

    std::string GetDropCountFormat() const; // with markup

    static const Engine::RecordType Type;
};

// The reason for a clear reward.
enum class BattleRewardType : int32_t {
    FIRST_CLEAR = 1,
    DOWN_CLEAR = 2,    // at most one character fell
    NO_DOWN_CLEAR = 3, // no character fell
    RAID_OWNER = 11,
    RAID_JOIN = 12,
    RAID_RANDOM = 13,
    RAID_RANKING = 14,
};

struct BattleClearRewardModel {
    ::Core::DropType DropType{};
    BattleRewardType RewardType{};
    Core::ItemType ItemKind{};
    int32_t ItemId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// The outcome of a battle.
struct BattleResultModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    Core::BattleTypeState BattleType{};
    Core::BattleResultStatus ResultStatus{};
    List<BattleDropRewardModel> DropRewards;
    List<BattleClearRewardModel> ClearRewards;

    // Copies of the deck's characters and their equipment mastery, before and after the battle.
    List<Character::UserCharacterModel> BeforeCharacters, AfterCharacters;
    List<Character::UserProficiencyModel> BeforeProficiencies, AfterProficiencies;

    Engine::Ptr<Town::UserFacilityModel> RewardFacility;
    List<Equipment::UserEquipmentRecipeModel> RewardEquipmentRecipes;
    int32_t AddGold{};
    int32_t AddUserExp{};
    int32_t AddUserLevel{};
    int32_t IsFirstClear{};
    int32_t IsClear{}; // this and the next two: the quest's stars, whether earned now or earlier
    int32_t IsDownClear{};
    int32_t IsNoDownClear{};
    int32_t IsOverLimitGetGoldResource{}; // there was no room for all the coins

    virtual ~BattleResultModel() = default;

    int32_t GetClearRank() const; // number of stars, 0 to 3

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Battle
