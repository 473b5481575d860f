#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/EquipSortType.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/ListUtils.h"
#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/SortTypeModel.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

namespace CoreManager::Equipment {

using Core::ListUtils;
using Gui::FilterTypeModel;
using Gui::SortTypeModel;

namespace {

// Types without a switch are always shown.
bool IsTypeShown(const FilterTypeModel& filter, int32_t battleUnitType) {
    // In the order of Core::BattleActionType, which starts at 1
    const bool switches[] = {filter.Physical,  filter.Speed, filter.Strength,
                             filter.Technique, filter.Mind,  filter.Wisdom};
    const bool hasSwitch = battleUnitType >= 1 && battleUnitType <= std::ssize(switches);
    return !hasSwitch || switches[static_cast<size_t>(battleUnitType - 1)];
}

// The tabs of the filter window, followed by one that shows everything. Only lists of the type BarrackEquip
// have the two tabs for arts; in other lists, 2 shows everything.
enum class State : int32_t { Worn = 0, NotWorn = 1, Mastered = 2, NotMastered = 3 };

std::unordered_map<int32_t, int32_t> CountByKind(const EquipmentManager::UserEquipments& equipments) {
    std::unordered_map<int32_t, int32_t> counts;
    for (const auto& equipment : equipments) ++counts[equipment->MasterId];
    return counts;
}

int32_t CountOf(const std::unordered_map<int32_t, int32_t>& counts, int32_t equipmentId) {
    const auto found = counts.find(equipmentId);
    return found == counts.end() ? 0 : found->second;
}

} // namespace

EquipmentManager::UserEquipments
EquipmentManager::GetFilteredSortedEquipmentList(const FilterTypeModel& filter, const SortTypeModel& sort,
                                                 const UserCharacter& userCharacter) const {
    return GetSortEquipmentList(GetFilteredEquipmentList(Player().UserEquipments, filter, userCharacter),
                                sort, userCharacter);
}

EquipmentManager::UserEquipments
EquipmentManager::GetFilteredEquipmentList(const UserEquipments& equipList, const FilterTypeModel& filterData,
                                           const UserCharacter& userCharacter) {
    const auto state = static_cast<State>(filterData.State);
    // Other lists have no tabs for arts; there, the number of Mastered stands for everything.
    const bool isByArts = filterData.FilterType == Gui::FilterType::BarrackEquip &&
                          (state == State::Mastered || state == State::NotMastered);
    std::unordered_set<int32_t> mastered;
    if (isByArts && userCharacter)
        for (const auto& proficiency : userCharacter->GetMasteredProficiencies())
            mastered.insert(proficiency->EquipmentId);

    UserEquipments shown;
    std::ranges::copy_if(equipList, std::back_inserter(shown), [&](const auto& equipment) {
        // Equipment that is missing from the master data has neither name nor price.
        if (!equipment->MainMaster || !equipment->MaterialMaster) return false;
        if (!IsTypeShown(filterData, equipment->MainMaster->BattleUnitType)) return false;
        if (state == State::Worn && equipment->CharacterCd.empty()) return false;
        if (state == State::NotWorn && !equipment->CharacterCd.empty()) return false;
        if (!isByArts) return true;
        return mastered.contains(equipment->MasterId) == (state == State::Mastered);
    });
    return shown;
}

EquipmentManager::UserEquipments EquipmentManager::GetSortEquipmentList(const UserEquipments& equipList,
                                                                        const SortTypeModel& sortTypeModel,
                                                                        const UserCharacter& userCharacter) {
    // Pieces with equal keys are sorted by their kind. A key may be a view of a record's text, since it is
    // only used while sorting.
    const auto sortBy = [&](auto keyOf) {
        const UserEquipments byId = ListUtils::OrderBy(
            equipList, /*isDescending=*/false, [](const auto& equipment) { return equipment->MasterId; });
        return ListUtils::OrderBy(byId, sortTypeModel.Descend,
                                  [&](const auto& equipment) { return keyOf(*equipment); });
    };
    switch (static_cast<EquipSortType>(sortTypeModel.SortIndex)) {
    case EquipSortType::RegisterDate:
        return sortBy([](const auto& equipment) { return std::string_view(equipment.RegisterDate); });
    case EquipSortType::Num:
        return sortBy([counts = CountByKind(equipList)](const auto& equipment) {
            return CountOf(counts, equipment.MasterId);
        });
    case EquipSortType::Rarity:
        return sortBy([](const auto& equipment) { return equipment.MaterialMaster->EquipmentRarity; });
    case EquipSortType::Attack:
        return sortBy([](const auto& equipment) { return equipment.Atk(); });
    case EquipSortType::Deffence:
        return sortBy([](const auto& equipment) { return equipment.Def(); });
    case EquipSortType::Exp:
        return sortBy([](const auto& equipment) { return equipment.AwakeningCount; });
    case EquipSortType::Proficiency:
        return sortBy([&](const auto& equipment) {
            const auto proficiency =
                userCharacter ? userCharacter->GetProficiency(equipment.MasterId) : nullptr;
            return std::pair(proficiency ? proficiency->Rate() : 0.0f, equipment.MainMaster->EquipmentRarity);
        });
    }
    return equipList;
}

EquipmentManager::Entries
EquipmentManager::GetFilteredCreateEquipmentList(const Entries& equipList,
                                                 const FilterTypeModel& filterData) {
    Entries shown;
    std::ranges::copy_if(equipList, std::back_inserter(shown), [&](const Entry& entry) {
        return IsTypeShown(filterData, entry->EquipmentMainMaster->BattleUnitType);
    });
    return shown;
}

EquipmentManager::Entries EquipmentManager::GetSortCreateEquipmentListCommon(
    const Entries& equipList, const UserEquipments& userEquipList, const SortTypeModel& sortTypeModel) {
    const auto sortBy = [&](auto keyOf) {
        return ListUtils::OrderBy(equipList, sortTypeModel.Descend,
                                  [&](const Entry& entry) { return keyOf(*entry->EquipmentMainMaster); });
    };
    switch (static_cast<EquipCreateSortType>(sortTypeModel.SortIndex)) {
    case EquipCreateSortType::Num:
        return sortBy([counts = CountByKind(userEquipList)](const auto& equipment) {
            return CountOf(counts, equipment.EquipmentId);
        });
    case EquipCreateSortType::Rarity:
        return sortBy([](const auto& equipment) { return equipment.EquipmentRarity; });
    case EquipCreateSortType::Attack:
        return sortBy([](const auto& equipment) { return equipment.MinAtk; });
    case EquipCreateSortType::Deffence:
        return sortBy([](const auto& equipment) { return equipment.MinDef; });
    }
    return equipList;
}

} // namespace CoreManager::Equipment
