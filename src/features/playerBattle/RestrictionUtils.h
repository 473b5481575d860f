#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace CoreManager::PlayerBattle {

// Which characters may take part in a player battle event. An event has up to three restrictions, each with a
// kind (1 rarity, 2 attribute, 3 battle type) and a list of allowed values such as "30,40".
struct RestrictionUtils {
    using CharacterList = std::vector<Engine::Ptr<Character::UserCharacterModel>>;

    // Applies all restrictions of the current limited event; without an event, returns all characters.
    static CharacterList RestrictionPvp(const CharacterList& characters);

    // An unknown kind or an unreadable list of values restricts nothing.
    static CharacterList Restrict(const CharacterList& characters, int32_t kind, const std::string& detail);
    static CharacterList RestrictRarity(const CharacterList& characters, const std::vector<int32_t>& allowed);
    static CharacterList RestrictAttribute(const CharacterList& characters,
                                           const std::vector<int32_t>& allowed);
    static CharacterList RestrictPotential(const CharacterList& characters,
                                           const std::vector<int32_t>& allowed);

    // Throws DataError if the text is not a list of numbers.
    static std::vector<int32_t> ConvertDetailToIntArray(const std::string& detail);
};

} // namespace CoreManager::PlayerBattle
