#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace CoreManager::Expedition {

struct UserExpeditionModel;

enum class ExpeditionStatus : int32_t {
    NonExpedition = 0,
    NowExpedition = 1,
    EndExpedition = 2,
    ReExpedition = 3,
};

// Whether a character can be sent on an expedition.
enum class ExpeditionMemberCheckResult : int32_t {
    OkDeckMember = 0,
    NgDeckMember = 1,    // in one of the player's decks
    OtherExpedition = 2, // already on an expedition
};

struct ExpeditionCheckUtils {
    using Characters = std::vector<Engine::Ptr<Character::UserCharacterModel>>;

    static ExpeditionStatus CheckExpeditionStatus(int32_t expeditionId);
    static bool IsNotChangedStatus(int32_t expeditionId); // its members can't be changed now

    // Rounded up, so that at 0 the expedition is over for the server, too.
    static int32_t SecondsLeft(const UserExpeditionModel& expedition);
    static bool IsBack(const UserExpeditionModel& expedition); // with rewards to collect

    static ExpeditionMemberCheckResult
    CheckExpeditionCharacter(const Character::UserCharacterModel& character);
    // Free characters come first, then those on an expedition, then those in a deck.
    static Characters sortUserCharacter(const Characters& characters);
};

} // namespace CoreManager::Expedition
