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

// Whether somebody can be sent away.
enum class ExpeditionMemberCheckResult : int32_t {
    OkDeckMember = 0,
    NgDeckMember = 1,    // bound to one of the player's decks
    OtherExpedition = 2, // away already
};

struct ExpeditionCheckUtils {
    using Characters = std::vector<Engine::Ptr<Character::UserCharacterModel>>;

    static ExpeditionStatus CheckExpeditionStatus(int32_t expeditionId);
    static bool IsNotChangedStatus(int32_t expeditionId); // its members can't be changed now

    // Until they are back, the last one begun counts: at 0 the server knows of it, too.
    static int32_t SecondsLeft(const UserExpeditionModel& expedition);
    static bool IsBack(const UserExpeditionModel& expedition); // and waits with what was found

    static ExpeditionMemberCheckResult CheckExpeditionCharacter(const Character::UserCharacterModel& who);
    // Whether the character is away on one of the player's expeditions.
    static bool IsExpedingMember(const std::string& characterCd);
    // Who is free comes first, then who is away, then who is in a deck.
    static Characters sortUserCharacter(const Characters& characters);
};

} // namespace CoreManager::Expedition
