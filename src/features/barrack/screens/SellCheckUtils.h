#pragma once

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

// Whether the player can dismiss a character and, if not, why.
struct SellCheckUtils {
    enum class SellCheckResult : int32_t {
        OkSell = 0,
        NgProtect = 1,
        NgDeckMember = 2,
        NgLeader = 3,
        NgExpeditionMember = 4,
    };
    static SellCheckResult CheckSellChara(const CoreManager::Character::UserCharacterModel& character);
};

} // namespace Gui::Barrack
