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

// Something that enemies left.
struct BattleDropRewardModel {
    ::Core::DropType DropType{};
    Core::ItemType ItemKind{};
    int32_t ItemId{};
    int32_t Count{};
    int32_t SpecialDropCount{}; // thanks to a boost, on top of the count
    int32_t PlayCount{};        // which clear of several by ticket it comes from

    std::string GetDropCountFormat() const; // with markup

    static const Engine::RecordType Type;
};

// Why a clear is rewarded.
enum class BattleRewardType : int32_t {
    FIRST_CLEAR = 1,
    DOWN_CLEAR = 2,    // few have fallen
    NO_DOWN_CLEAR = 3, // nobody has fallen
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

// What came of a battle.
struct BattleResultModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    Core::BattleTypeState BattleType{};
    Core::BattleResultStatus ResultStatus{};
    List<BattleDropRewardModel> DropRewards;
    List<BattleClearRewardModel> ClearRewards;

    // Copies of the deck's characters and their arts, before the battle and with what it brought them.
    List<Character::UserCharacterModel> BeforeCharacters, AfterCharacters;
    List<Character::UserProficiencyModel> BeforeProficiencies, AfterProficiencies;

    Engine::Ptr<Town::UserFacilityModel> RewardFacility;
    List<Equipment::UserEquipmentRecipeModel> RewardEquipmentRecipes;
    int32_t AddGold{};
    int32_t AddUserExp{};
    int32_t AddUserLevel{};
    int32_t IsFirstClear{};
    int32_t IsClear{}; // the three marks of a clear, by now
    int32_t IsDownClear{};
    int32_t IsNoDownClear{};
    int32_t IsOverLimitGetGoldResource{}; // there was no room for all the coins

    virtual ~BattleResultModel() = default;

    int32_t GetClearRank() const; // how many of the three marks

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Battle
