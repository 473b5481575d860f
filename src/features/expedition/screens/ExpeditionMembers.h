#pragma once

#include "features/character/records/UserCharacterModel.h"

namespace Gui::Expedition {

// Characters as they stand at one moment. What an expedition makes of them is the difference of two.
struct ExpeditionMembers {
    std::vector<Engine::Ptr<CoreManager::Character::UserCharacterModel>> Characters;
    CoreManager::Character::UserCharacterModel::ProficiencyList Proficiencies;

    // In the order of the codes; whoever the player has no more is left out.
    static ExpeditionMembers Of(const std::vector<std::string>& characterCds);
    Engine::Ptr<CoreManager::Character::UserCharacterModel> Find(const std::string& characterCd) const;
};

} // namespace Gui::Expedition
