#include "features/character/CharaSortType.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "framework/ListUtils.h"
#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/SortTypeModel.h"

#include <algorithm>
#include <span>
#include <string_view>
#include <unordered_map>
#include <unordered_set>

namespace CoreManager::Character {

using Core::BattleActionType;
using Core::CharacterStatus;
using Core::ListUtils;

namespace {

using Character = Engine::Ptr<UserCharacterModel>;
using CharacterList = CharacterManager::CharacterList;

// Drops characters without master data: they can't be sorted or shown, and must not break the whole list.
CharacterList WithMasterData(CharacterList characters) {
    std::erase_if(characters, [](const Character& character) { return !character->MainMaster; });
    return characters;
}

std::unordered_map<std::string_view, int32_t>
CountArts(const CharacterManager::ProficiencyList& proficiencies) {
    std::unordered_map<std::string_view, int32_t> counts;
    for (const auto& proficiency : proficiencies)
        if (proficiency->IsMastered == 1) ++counts[proficiency->CharacterCd];
    return counts;
}

int32_t StatOf(const UserCharacterModel& character, CharacterStatus status) {
    switch (status) {
    case CharacterStatus::General:
        return character.Total();
    case CharacterStatus::Hp:
        return character.Hp();
    case CharacterStatus::Attack:
        return character.Atk();
    case CharacterStatus::Defense:
        return character.Def();
    }
    return 0;
}

using enum Core::BattleActionType;

// For each position in a recommended deck, the battle types to choose from, in order of preference.
constexpr BattleActionType Place1[] = {None, Body, Speed, Strength, Technique, Mental, Knowledge};
constexpr BattleActionType Place2[] = {Body, Speed, Technique, Strength, Mental, Knowledge};
constexpr BattleActionType Place3[] = {Speed, Strength, Technique, Mental, Body, Knowledge};
constexpr BattleActionType Place4[] = {Strength, Mental, Knowledge, Technique, Speed, Body};
constexpr BattleActionType Place5[] = {Knowledge, Mental, Technique, Strength, Speed, Body, None};
constexpr std::span<const BattleActionType> Places[] = {Place1, Place2, Place3, Place4, Place5};

} // namespace

CharacterList CharacterManager::GetFilteredCharacterList(const CharacterList& charaList,
                                                         const Gui::FilterTypeModel& filterData) const {
    // The switches are in the order of the numbers in master data, which start at 1.
    const bool attributes[] = {filterData.Fire, filterData.Water, filterData.Grass, filterData.Light,
                               filterData.Dark};
    const bool types[] = {filterData.Physical,  filterData.Speed, filterData.Strength,
                          filterData.Technique, filterData.Mind,  filterData.Wisdom};
    // An attribute or battle type without a filter switch is never filtered out.
    const auto isShown = [](std::span<const bool> switches, int32_t number) {
        return number < 1 || number > std::ssize(switches) || switches[static_cast<size_t>(number - 1)];
    };
    CharacterList shown;
    std::ranges::copy_if(WithMasterData(charaList), std::back_inserter(shown),
                         [&](const Character& character) {
                             return isShown(attributes, character->MainMaster->Attribute) &&
                                    isShown(types, character->MainMaster->BattleUnitType);
                         });
    return shown;
}

CharacterList CharacterManager::GetSortCharacterListCommon(const CharacterList& charaList,
                                                           const ProficiencyList& proficiencyList,
                                                           const Gui::SortTypeModel& sortTypeModel) const {
    // Characters with equal keys are in ascending order of their ids, whatever the direction.
    const auto sortBy = [&](auto keyOf) {
        const CharacterList byId =
            ListUtils::OrderBy(WithMasterData(charaList), /*isDescending=*/false,
                               [](const auto& character) { return character->MasterId; });
        return ListUtils::OrderBy(byId, sortTypeModel.Descend,
                                  [&](const auto& character) { return keyOf(*character); });
    };
    switch (static_cast<CharaSortType>(sortTypeModel.SortIndex)) {
    case CharaSortType::RegisterDate:
        return sortBy([](const auto& character) { return std::string_view(character.RegisterDate); });
    case CharaSortType::Level:
        return sortBy([](const auto& character) { return character.Level; });
    case CharaSortType::Rarity:
        return sortBy([](const auto& character) { return character.MainMaster->Rarity; });
    case CharaSortType::HP:
        return sortBy([](const auto& character) { return character.TotalHpValue(); });
    case CharaSortType::Attack:
        return sortBy([](const auto& character) { return character.TotalAttackValue(); });
    case CharaSortType::Deffence:
        return sortBy([](const auto& character) { return character.TotalDefenseValue(); });
    case CharaSortType::Total:
        return sortBy([](const auto& character) { return character.Total(); });
    case CharaSortType::Quality:
        return sortBy([arts = CountArts(proficiencyList)](const auto& character) {
            const auto found = arts.find(character.ObjectCd);
            return found == arts.end() ? 0 : found->second;
        });
    case CharaSortType::Loyalty:
        return sortBy([](const auto& character) { return character.Loyalty; });
    case CharaSortType::Limit:
        return sortBy([](const auto& character) { return character.ExceedLimitCount; });
    }
    return WithMasterData(charaList);
}

CharacterList CharacterManager::GetReccomendDeck(const CharacterList& characters,
                                                 Core::AttributeType attribute, CharacterStatus status,
                                                 bool isQuestDeck) const {
    // Groups the characters by battle type, best ones first. Equal ones keep their order.
    std::unordered_map<BattleActionType, CharacterList> byType;
    for (const Character& character : WithMasterData(characters)) {
        const CharacterMainMasterModel& main = *character->MainMaster;
        const bool hasAttribute =
            attribute == Core::AttributeType::All || main.Attribute == static_cast<int32_t>(attribute);
        if (!hasAttribute) continue;
        const bool isAway = isQuestDeck && Player().IsExpedingMember(character->ObjectCd);
        if (!isAway) byType[static_cast<BattleActionType>(main.BattleUnitType)].push_back(character);
    }
    for (auto& [type, group] : byType)
        group = ListUtils::OrderBy(group, /*isDescending=*/true,
                                   [&](const auto& character) { return StatOf(*character, status); });

    CharacterList deck;
    std::unordered_set<std::string_view> chosen;
    // Returns false if the whole group is already in the deck.
    const auto addBestOf = [&](const CharacterList& group) {
        for (const Character& character : group) {
            const bool isNew = chosen.insert(character->ObjectCd).second;
            if (!isNew) continue;
            deck.push_back(character);
            return true;
        }
        return false;
    };
    // Each place takes the first of its preferred battle types that still has a free character.
    for (const auto& preferredTypes : Places)
        for (const BattleActionType type : preferredTypes) {
            const bool isPlaceFilled = addBestOf(byType[type]);
            if (isPlaceFilled) break;
        }
    return deck;
}

} // namespace CoreManager::Character
