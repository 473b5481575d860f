#pragma once

#include "engine/Ptr.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "records/CharacterTypes.h"

#include <algorithm>
#include <string>
#include <vector>

namespace Gui {

// Characters that are boosted during an event, and the mark for their tiles.
struct CharacterBoostViewModel {
    Core::CharacterBoostCategory BoostCategory{};
    std::vector<int32_t> CharacterIds;
    std::string ResourcePath; // empty: no mark

    CharacterBoostViewModel() = default;
    CharacterBoostViewModel(Core::CharacterBoostCategory category, std::vector<int32_t> characterIds)
        : BoostCategory(category), CharacterIds(std::move(characterIds)),
          ResourcePath(category == Core::CharacterBoostCategory::RaidDamagePoint ? "Raid/damagep_up" : "") {}

    bool Contains(int32_t characterId) const { return std::ranges::count(CharacterIds, characterId) > 0; }
    bool Contains(const Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>& master) const {
        return master && Contains(master->CharacterId);
    }
    bool Contains(const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character) const {
        return character && Contains(character->MasterId);
    }
};

} // namespace Gui
