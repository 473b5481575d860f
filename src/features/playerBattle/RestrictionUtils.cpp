#include "features/playerBattle/RestrictionUtils.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"

#include <algorithm>
#include <span>

namespace CoreManager::PlayerBattle {

namespace {

enum RestrictionKind : int32_t { ByRarity = 1, ByAttribute = 2, ByBattleType = 3 };

// The values that a restriction can exclude, from Core::Rarity, AttributeType and BattleActionType.
constexpr int32_t Rarities[] = {0, 10, 20, 30, 40, 50, 60};
constexpr int32_t Attributes[] = {1, 2, 3, 4, 5, 9};
constexpr int32_t BattleTypes[] = {1, 2, 3, 4, 5, 6};

// Excludes a character only if its value is known and not allowed.
template <class ValueOf>
RestrictionUtils::CharacterList KeepAllowed(const RestrictionUtils::CharacterList& characters,
                                            std::span<const int32_t> known,
                                            const std::vector<int32_t>& allowed, ValueOf valueOf) {
    RestrictionUtils::CharacterList kept;
    std::ranges::copy_if(characters, std::back_inserter(kept), [&](const auto& character) {
        const int32_t value = valueOf(*character->MainMaster);
        const bool isAllowed = std::ranges::find(allowed, value) != allowed.end();
        const bool isKnown = std::ranges::find(known, value) != known.end();
        return isAllowed || !isKnown;
    });
    return kept;
}

} // namespace

RestrictionUtils::CharacterList RestrictionUtils::RestrictionPvp(const CharacterList& characters) {
    const auto manager = Core::Library<PlayerBattleManager>();
    const auto event = manager ? manager->GetPlayerBattleData(PlayerBattleType::LIMITED_EVENT) : nullptr;
    if (!event) return characters;
    CharacterList admitted = characters;
    for (const PlayerBattleRestriction& restriction : event->PlayerBattleSetting->Restrictions)
        admitted = Restrict(admitted, restriction.RestrictionKind, restriction.RestrictionDetail);
    return admitted;
}

RestrictionUtils::CharacterList RestrictionUtils::Restrict(const CharacterList& characters, int32_t kind,
                                                           const std::string& detail) {
    try {
        switch (kind) {
        case ByRarity:
            return RestrictRarity(characters, ConvertDetailToIntArray(detail));
        case ByAttribute:
            return RestrictAttribute(characters, ConvertDetailToIntArray(detail));
        case ByBattleType:
            return RestrictPotential(characters, ConvertDetailToIntArray(detail));
        default:
            return characters;
        }
    } catch (const Engine::DataError&) {
        return characters; // unreadable list of values
    }
}

RestrictionUtils::CharacterList RestrictionUtils::RestrictRarity(const CharacterList& characters,
                                                                 const std::vector<int32_t>& allowed) {
    return KeepAllowed(characters, Rarities, allowed,
                       [](const auto& main) { return static_cast<int32_t>(main.Rarity); });
}

RestrictionUtils::CharacterList RestrictionUtils::RestrictAttribute(const CharacterList& characters,
                                                                    const std::vector<int32_t>& allowed) {
    return KeepAllowed(characters, Attributes, allowed, [](const auto& main) { return main.Attribute; });
}

RestrictionUtils::CharacterList RestrictionUtils::RestrictPotential(const CharacterList& characters,
                                                                    const std::vector<int32_t>& allowed) {
    return KeepAllowed(characters, BattleTypes, allowed,
                       [](const auto& main) { return main.BattleUnitType; });
}

std::vector<int32_t> RestrictionUtils::ConvertDetailToIntArray(const std::string& detail) {
    return Core::JsonUtils::ParseCommaStringToIntList(detail);
}

} // namespace CoreManager::PlayerBattle
