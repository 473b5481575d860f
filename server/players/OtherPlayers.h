#pragma once

#include "server/calls/Refusal.h"

#include <json/value.h>

#include <optional>
#include <string>

namespace Server {

struct Call;
class Player;

// Another player by the code that the game knows. Who isn't there, or has left, refuses the call.
Player FindPlayer(Call& call, const std::string& userCd, Status refusal);

// What everyone may know of a player: names, words, rank and leader.
void Describe(Call& call, Player& player, Json::Value& entry);

// Remembers that a player does something now, which others see: their last login can't be older.
void IsHere(Call& call, Player& player);

// Tells of the player's friends and requests as they are by now.
void SendFriends(Call& call);

// Somebody who comes along, with the leader and all that makes it strong. A friend rather than a stranger.
std::optional<Json::Value> FindHelper(Call& call);

struct DeckName {
    int Type, Id;
};

// A deck as others meet it: its rows as "decks", and of its members alone "characters", "equipments",
// "equipSkills" and the mastered "proficiencies", each in the player's order. The town adds its "facilities".
Json::Value StrengthOf(Player& player, DeckName deck);

// The same of anybody whom a ranking shows. An unknown code refuses the call.
Json::Value StrengthOf(Call& call, const std::string& userCd, DeckName deck);

// Puts characters into the places of a deck, one after the other.
void LineUp(Json::Value& strength, DeckName deck);

// The characters' numbers, for their codes.
Json::Value NumbersOf(Player& player, const Json::Value& characterCds);

} // namespace Server
