#include "server/players/Friendship.h"

#include "server/players/Player.h"

#include <algorithm>

namespace Server {

Json::Value* FriendEntry(Player& player, int64_t otherId) {
    return player.FindToChange("friends", "userCd", std::to_string(otherId));
}

Friendship FriendshipOf(Player& player, int64_t otherId) {
    const Json::Value* entry = player.Find("friends", "userCd", std::to_string(otherId));
    return entry ? static_cast<Friendship>((*entry)["status"].asInt()) : Friendship::None;
}

int CountFriends(Player& player) {
    const Json::Value& friends = player.Read("friends");
    return static_cast<int>(std::ranges::count_if(friends, [](const Json::Value& entry) {
        return entry["status"].asInt() == static_cast<int>(Friendship::Friends);
    }));
}

void SetFriendship(Player& player, int64_t otherId, Friendship friendship, const std::string& date) {
    Json::Value others(Json::arrayValue);
    for (const Json::Value& entry : player.Read("friends"))
        if (entry["userCd"] != std::to_string(otherId)) others.append(entry);
    if (friendship != Friendship::None) {
        const Json::Value* before = FriendEntry(player, otherId);
        Json::Value& entry = others.append(before ? *before : Json::objectValue);
        entry["userCd"] = std::to_string(otherId);
        entry["status"] = static_cast<int>(friendship);
        entry[friendship == Friendship::Friends ? "approveDate" : "applyDate"] = date;
    }
    player.Change("friends") = std::move(others);
}

} // namespace Server
