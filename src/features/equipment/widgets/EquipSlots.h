#pragma once

#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui {

// An equipment slot of a character. Of() lists open slots first, then those that can still be unlocked.
struct EquipSlot {
    std::string Condition; // how to unlock it, in two lines; empty if open

    bool IsOpen() const { return Condition.empty(); }

    static std::vector<EquipSlot> Of(const CoreManager::Character::UserCharacterModel& character);
};

} // namespace Gui
