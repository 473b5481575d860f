#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Character {

// What the player can sort characters by.
enum class CharaSortType : int32_t {
    RegisterDate = 0,
    Level = 1,
    Rarity = 2,
    HP = 3,
    Attack = 4,
    Deffence = 5,
    Total = 6,
    Quality = 7, // number of mastered arts
    Loyalty = 8,
    Limit = 9, // limit breaks
};

struct CharaSortTypeExtention {
    static std::string ToStringFromEnum(CharaSortType value);
    static std::vector<std::string> ToStringArray(); // the titles of the sort window's buttons
    static int32_t GetDefaultIndex() { return static_cast<int32_t>(CharaSortType::Rarity); }
};

// Other ways to sort characters, which no screen offers.
enum class CharacterSortType : int32_t {
    ASCENDING_ID = 0,
    DESCENDING_ID = 1,
    ASCENDING_RARITY = 2,
    DESCENDING_RARITY = 3,
    ASCENDING_LEVEL = 4,
    DESCENDING_LEVEL = 5,
    ASCENDING_REGIST_DATE = 6,
    DESCENDING_REGIST_DATE = 7,
    ASCENDING_HP = 8,
    DESCENDING_HP = 9,
    ASCENDING_AP = 10,
    DESCENDING_AP = 11,
    ASCENDING_DP = 12,
    DESCENDING_DP = 13,
    ASCENDING_SP = 14,
    DESCENDING_SP = 15,
    ASCENDING_SKILL_LEVEL = 16,
    DESCENDING_SKILL_LEVEL = 17,
    ASCENDING_FRIENDSHIP = 18,
    DESCENDING_FRIENDSHIP = 19,
    ASCENDING_EQUIP_SPIRIT_COUNT = 20,
    DESCENDING_EQUIP_SPIRIT_COUNT = 21,
};

struct CharacterSortTypeExtension {
    static std::string GetDisplayName(CharacterSortType value);
    static std::vector<std::string> GetAllDisplayName();
};

} // namespace CoreManager::Character
