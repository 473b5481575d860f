#include "features/equipment/EquipSortType.h"

#include "texts/CharacterMessages.h"

#include <stdexcept>

namespace CoreManager::Equipment {

namespace Texts = Gui::MessageConstants;

namespace {

// By EquipSortType. Proficiency must stay the last one: ToStringArray can leave it out.
constexpr const char* Labels[] = {
    Texts::Sort_RegisterDate, "所持数", Texts::Sort_Rarity, "攻撃", "防御", "鍛錬度", "熟練度"};
// By EquipCreateSortType
constexpr const char* CreateLabels[] = {"所持数", Texts::Sort_Rarity, "攻撃", "防御"};

} // namespace

std::string EquipSortTypeExtention::ToStringFromEnum(EquipSortType value) {
    const auto index = static_cast<size_t>(value);
    if (index >= std::size(Labels)) throw std::invalid_argument("unknown sort type for equipment");
    return Labels[index];
}

std::vector<std::string> EquipSortTypeExtention::ToStringArray(bool isProficiencySort) {
    const auto end = isProficiencySort ? std::end(Labels) : std::end(Labels) - 1;
    return {std::begin(Labels), end};
}

std::string EquipCreateSortTypeExtention::ToStringFromEnum(EquipCreateSortType value) {
    const auto index = static_cast<size_t>(value);
    if (index >= std::size(CreateLabels)) throw std::invalid_argument("unknown sort type for recipes");
    return CreateLabels[index];
}

std::vector<std::string> EquipCreateSortTypeExtention::ToStringArray() {
    return {std::begin(CreateLabels), std::end(CreateLabels)};
}

} // namespace CoreManager::Equipment
