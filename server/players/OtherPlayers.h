#pragma once

#include "server/calls/Refusal.h"

#include <json/value.h>

#include <optional>
#include <string>

namespace Server {

struct Call;
class Player;

// Finds another player by user code. Refuses the call if there is none or the account is closed.
Player FindPlayer(Call& call, const std::string& userCd, Status refusal);

// Adds a player's public details to an entry: name, message, rank, leader and last login.
void Describe(Call& call, Player& player, Json::Value& entry);

// Updates the last login that others see, because the player has just been active.
void UpdateLastLogin(Call& call, Player& player);

// Adds the current list of friends and friend requests to the reply.
void SendFriends(Call& call);

// Picks a random helper for a battle: another player's leader, with everything that adds to its strength.
// Friends are more likely than strangers.
std::optional<Json::Value> FindHelper(Call& call);

struct DeckName {
    int Type, Id;
};

// A deck as other players see it: its rows as "decks", and its members' "characters", "equipments",
// "equipSkills" and mastered "proficiencies", each in the player's order. Includes the town's "facilities".
Json::Value DeckDataOf(Player& player, DeckName deck);

// The same for anyone in a ranking, simulated players included, whose decks have this size. Refuses the call
// if the code is unknown.
Json::Value DeckDataOf(Call& call, const std::string& userCd, DeckName deck, size_t size = 5);

// Fills "decks": places the "characters" in a deck, in their order.
void LineUp(Json::Value& deckData, DeckName deck);

// Returns the characters' master IDs for their codes.
Json::Value MasterIdsOf(Player& player, const Json::Value& characterCds);

} // namespace Server
