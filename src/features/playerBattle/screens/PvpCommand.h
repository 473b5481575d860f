#pragma once

#include "engine/Ptr.h"

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Pvp {

// The ways from the arena to other screens. It waits hidden below them.
struct PvpCommand {
    static void GotoExchange(int32_t shopId);
    static void GotoPresent();
    static void
    GotoCharacterEquipment(const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character);
    static void GotoCharacterPreview(int32_t characterId);
};

} // namespace Gui::Pvp
