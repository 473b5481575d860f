#pragma once

#include <string>

namespace CoreManager::Expedition {

struct ExpeditionCheckUtils {
    // Whether the character is away on one of the player's expeditions.
    static bool IsExpedingMember(const std::string& characterCd);
};

} // namespace CoreManager::Expedition
