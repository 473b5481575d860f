#pragma once

#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui {

// The places that a character has for equipment: open ones first, then those that can still open.
struct EquipPlace {
    std::string Condition; // what opens it, on two lines; empty for an open one

    bool IsOpen() const { return Condition.empty(); }

    static std::vector<EquipPlace> Of(const CoreManager::Character::UserCharacterModel& character);
};

} // namespace Gui
