#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Equipment {

// The sort keys for equipment.
enum class EquipSortType : int32_t {
    RegisterDate = 0,
    Num = 1, // how many pieces of the kind there are
    Rarity = 2,
    Attack = 3,
    Deffence = 4,
    Exp = 5,         // number of enhancements
    Proficiency = 6, // of one character
};

struct EquipSortTypeExtention {
    static std::string ToStringFromEnum(EquipSortType value);
    // The titles of the sort window's buttons. Proficiency is only for lists that belong to one character.
    static std::vector<std::string> ToStringArray(bool isProficiencySort);
    static int32_t GetDefaultIndex() { return static_cast<int32_t>(EquipSortType::Rarity); }
};

// The sort keys for the blacksmith's crafting list.
enum class EquipCreateSortType : int32_t { Num = 0, Rarity = 1, Attack = 2, Deffence = 3 };

struct EquipCreateSortTypeExtention {
    static std::string ToStringFromEnum(EquipCreateSortType value);
    static std::vector<std::string> ToStringArray();
    static int32_t GetDefaultIndex() { return static_cast<int32_t>(EquipCreateSortType::Rarity); }
};

} // namespace CoreManager::Equipment
