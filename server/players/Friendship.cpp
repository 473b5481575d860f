#include "server/players/Friendship.h"

#include "server/players/Neighbours.h"
#include "server/players/Player.h"

#include <algorithm>

namespace Server {

namespace {

// Removes a player's entry from the list and returns it; an empty one if there was none.
Json::Value TakeOut(Player& player, const char* list, const std::string& userCd) {
    Json::Value taken(Json::objectValue), others(Json::arrayValue);
    for (const Json::Value& entry : player.Read(list))
        if (entry["userCd"] == userCd)
            taken = entry;
        else
            others.append(entry);
    if (!taken.empty()) player.Change(list) = std::move(others);
    return taken;
}

} // namespace

Json::Value* FriendEntry(Player& player, int64_t otherId) {
    return player.FindToChange("friends", "userCd", std::to_string(otherId));
}

Friendship FriendshipOf(Player& player, int64_t otherId) {
    const Json::Value* entry = player.Find("friends", "userCd", std::to_string(otherId));
    return entry ? static_cast<Friendship>((*entry)["status"].asInt()) : Friendship::None;
}

int CountFriends(Player& player, Friendship friendship) {
    const Json::Value& friends = player.Read("friends");
    return static_cast<int>(std::ranges::count_if(friends, [friendship](const Json::Value& entry) {
        return entry["status"].asInt() == static_cast<int>(friendship);
    }));
}

bool HasRoomForFriends(Player& player) {
    const bool isServersOwn = player.Id() < FirstPlayer;
    return isServersOwn || CountFriends(player) < player.Read("user")["friendMaxCount"].asInt();
}

void SetFriendship(Player& player, int64_t otherId, Friendship friendship, const std::string& date) {
    const std::string userCd = std::to_string(otherId);
    Json::Value entry = TakeOut(player, "friends", userCd);
    if (entry.empty()) entry = TakeOut(player, "formerFriends", userCd);
    entry["userCd"] = userCd;
    entry["status"] = static_cast<int>(friendship);
    // A former friend's applyDate says when the friendship or the request ended.
    entry[friendship == Friendship::Friends ? "approveDate" : "applyDate"] = date;
    player.Change(friendship == Friendship::None ? "formerFriends" : "friends").append(std::move(entry));
}

} // namespace Server
