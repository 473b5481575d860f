#pragma once

#include <json/value.h>

#include <cstdint>
#include <string>

namespace Server {

class Player;

// What one player is to another, as that one's list "friends" has it.
enum class Friendship { None = 0, Asked = 1, IsAsked = 2, Friends = 3 };

// The entry for the other player, or null without one.
Json::Value* FriendEntry(Player& player, int64_t otherId);
Friendship FriendshipOf(Player& player, int64_t otherId);
int CountFriends(Player& player, Friendship friendship = Friendship::Friends);
bool HasRoomForFriends(Player& player); // who came with the game always has

// Who was a friend is remembered: a friendship that begins anew brings no second greeting on the same day.
void SetFriendship(Player& player, int64_t otherId, Friendship friendship, const std::string& date);

} // namespace Server
