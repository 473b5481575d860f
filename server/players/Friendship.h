#pragma once

#include <json/value.h>

#include <cstdint>
#include <string>

namespace Server {

class Player;

// The status of an entry in a player's list "friends", as seen by that player.
enum class Friendship { None = 0, RequestSent = 1, RequestReceived = 2, Friends = 3 };

// The entry for the other player, or null without one.
Json::Value* FriendEntry(Player& player, int64_t otherId);
Friendship FriendshipOf(Player& player, int64_t otherId);
int CountFriends(Player& player, Friendship friendship = Friendship::Friends);
bool HasRoomForFriends(Player& player); // always true for the server's own players

// Former friends are remembered, so that renewing a friendship allows no second greeting on the same day.
void SetFriendship(Player& player, int64_t otherId, Friendship friendship, const std::string& date);

} // namespace Server
