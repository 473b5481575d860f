#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Character {

struct UserCharacterModel;

// Which characters an event of player battles admits. It names up to three restrictions, each by a kind (1
// rarity, 2 attribute, 3 battle type) and the values that it allows, "30,40".
struct RestrictionUtils {
    using CharacterList = std::vector<Engine::Ptr<UserCharacterModel>>;

    // By all three restrictions of the limited event; everybody while there is none.
    static CharacterList RestrictionPvp(const CharacterList& characters);

    // Another kind, or a text that lists no values, restricts nothing.
    static CharacterList Restrict(const CharacterList& characters, int32_t kind, const std::string& detail);
    static CharacterList RestrictRarity(const CharacterList& characters, const std::vector<int32_t>& allowed);
    static CharacterList RestrictAttribute(const CharacterList& characters,
                                           const std::vector<int32_t>& allowed);
    static CharacterList RestrictPotential(const CharacterList& characters,
                                           const std::vector<int32_t>& allowed);

    // Raises DataError for a text that lists no values.
    static std::vector<int32_t> ConvertDetailToIntArray(const std::string& detail);
};

} // namespace CoreManager::Character
