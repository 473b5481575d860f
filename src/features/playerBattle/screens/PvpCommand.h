#pragma once

#include "engine/Ptr.h"

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Pvp {

// The ways from the arena to other screens. It waits hidden below them.
struct PvpCommand {
    static void GotoBattle(); // in place of all scenes; the result then loads the arena alone
    static void GotoExchange(int32_t shopId);
    static void GotoPresent();
    static void GotoSellCharacter();
    static void GotoSellEquipment();
    static void GotoShop();
    static void
    GotoCharacterEquipment(const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character);
    static void GotoCharacterPreview(int32_t characterId);

    // The character and equipment boxes. When one is too full, the player is told, and asked where to go.
    static bool TellOfFullBoxes();
};

} // namespace Gui::Pvp
