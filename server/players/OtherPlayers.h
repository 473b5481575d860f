#pragma once

#include <cstdint>
#include <json/value.h>
#include <optional>
#include <string>
#include <vector>

namespace Server {

struct Call;
class Player;

// What everyone may know of a player: names, rank and leader.
void Describe(Player& player, Json::Value& entry);

// Everybody else who plays here.
std::vector<int64_t> OtherPlayers(Call& call);

// Somebody who comes along, with the leader and all that makes it strong. A friend rather than a stranger.
std::optional<Json::Value> FindHelper(Call& call);

// All that a player's characters draw their strength from, and the decks of a kind.
Json::Value StrengthOf(Player& player, int deckType);

} // namespace Server
