#pragma once

#include "features/character/records/UserCharacterModel.h"

namespace Gui::Expedition {

// A snapshot of characters. Comparing one from before an expedition with one from after shows their gains.
struct ExpeditionMembers {
    std::vector<Engine::Ptr<CoreManager::Character::UserCharacterModel>> Characters;
    CoreManager::Character::UserCharacterModel::ProficiencyList Proficiencies;

    // In the order of the codes, without characters that the player no longer owns.
    static ExpeditionMembers Of(const std::vector<std::string>& characterCds);
    Engine::Ptr<CoreManager::Character::UserCharacterModel> Find(const std::string& characterCd) const;
};

} // namespace Gui::Expedition
