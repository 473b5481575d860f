#include "features/character/RestrictionUtils.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"

#include <algorithm>
#include <initializer_list>

namespace CoreManager::Character {

namespace {

// Excludes a character only if its value is known and not allowed.
template <class ValueOf>
RestrictionUtils::CharacterList Keep(const RestrictionUtils::CharacterList& characters,
                                     std::initializer_list<int32_t> known,
                                     const std::vector<int32_t>& allowed, ValueOf valueOf) {
    RestrictionUtils::CharacterList kept;
    std::ranges::copy_if(characters, std::back_inserter(kept), [&](const auto& character) {
        const int32_t value = valueOf(*character->MainMaster);
        return std::ranges::find(allowed, value) != allowed.end() ||
               std::ranges::find(known, value) == known.end();
    });
    return kept;
}

} // namespace

RestrictionUtils::CharacterList RestrictionUtils::RestrictionPvp(const CharacterList& characters) {
    using namespace PlayerBattle;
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
        case 1:
            return RestrictRarity(characters, ConvertDetailToIntArray(detail));
        case 2:
            return RestrictAttribute(characters, ConvertDetailToIntArray(detail));
        case 3:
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
    return Keep(characters, {0, 10, 20, 30, 40, 50, 60}, allowed,
                [](const auto& main) { return static_cast<int32_t>(main.Rarity); });
}

RestrictionUtils::CharacterList RestrictionUtils::RestrictAttribute(const CharacterList& characters,
                                                                    const std::vector<int32_t>& allowed) {
    return Keep(characters, {1, 2, 3, 4, 5, 9}, allowed, [](const auto& main) { return main.Attribute; });
}

RestrictionUtils::CharacterList RestrictionUtils::RestrictPotential(const CharacterList& characters,
                                                                    const std::vector<int32_t>& allowed) {
    return Keep(characters, {1, 2, 3, 4, 5, 6}, allowed,
                [](const auto& main) { return main.BattleUnitType; });
}

std::vector<int32_t> RestrictionUtils::ConvertDetailToIntArray(const std::string& detail) {
    return Core::JsonUtils::ParseCommaStringToIntList(detail);
}

} // namespace CoreManager::Character
