#include "features/character/CharaSortType.h"

#include "texts/CharacterMessages.h"

#include <stdexcept>

namespace CoreManager::Character {

namespace Texts = Gui::MessageConstants;

namespace {

// In the order of CharaSortType.
constexpr const char* Labels[] = {
    Texts::Sort_RegisterDate, Texts::Sort_Level,    Texts::Sort_Rarity, "HP",
    Texts::Sort_Attack,       Texts::Sort_Deffence, Texts::Sort_Total,  Texts::Sort_Quality,
    Texts::Sort_Loyalty,      Texts::Sort_Limit};
// In the order of CharacterSortType. Sorting by id has no name.
constexpr const char* DisplayNames[] = {
    "",           "",           "レアリティ昇順", "レアリティ降順", "レベル昇順",   "レベル降順",
    "入手日昇順", "入手日降順", "HP昇順",         "HP降順",         "攻撃力昇順",   "攻撃力降順",
    "防御力昇順", "防御力降順", "素早さ昇順",     "素早さ降順",     "必殺技Lv昇順", "必殺技Lv降順",
    "親密度昇順", "親密度降順", "英霊装備数昇順", "英霊装備数降順",
};

} // namespace

std::string CharaSortTypeExtention::ToStringFromEnum(CharaSortType value) {
    const auto index = static_cast<size_t>(value);
    if (index >= std::size(Labels)) throw std::invalid_argument("unknown sort type for characters");
    return Labels[index];
}

std::vector<std::string> CharaSortTypeExtention::ToStringArray() {
    return {std::begin(Labels), std::end(Labels)};
}

std::string CharacterSortTypeExtension::GetDisplayName(CharacterSortType value) {
    const auto index = static_cast<size_t>(value);
    return index < std::size(DisplayNames) ? DisplayNames[index] : "";
}

std::vector<std::string> CharacterSortTypeExtension::GetAllDisplayName() {
    return {std::begin(DisplayNames), std::end(DisplayNames)};
}

} // namespace CoreManager::Character
