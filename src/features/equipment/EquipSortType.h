#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Equipment {

// By what the player can sort equipment.
enum class EquipSortType : int32_t {
    RegisterDate = 0,
    Num = 1, // how many of the kind there are
    Rarity = 2,
    Attack = 3,
    Deffence = 4,
    Exp = 5,         // how often it was enhanced
    Proficiency = 6, // how well one character knows it
};

struct EquipSortTypeExtention {
    static std::string ToStringFromEnum(EquipSortType value);
    // The titles of the sort window's buttons. Proficiency is for lists that belong to one character.
    static std::vector<std::string> ToStringArray(bool isProficiencySort);
    static int32_t GetDefaultIndex() { return static_cast<int32_t>(EquipSortType::Rarity); }
};

// By what the player can sort what the blacksmith makes.
enum class EquipCreateSortType : int32_t { Num = 0, Rarity = 1, Attack = 2, Deffence = 3 };

struct EquipCreateSortTypeExtention {
    static std::string ToStringFromEnum(EquipCreateSortType value);
    static std::vector<std::string> ToStringArray();
    static int32_t GetDefaultIndex() { return static_cast<int32_t>(EquipCreateSortType::Rarity); }
};

} // namespace CoreManager::Equipment
