#include "server/players/OtherPlayers.h"

#include "server/calls/Call.h"
#include "server/players/Dice.h"
#include "server/players/Friendship.h"

namespace Server {

namespace {

const Json::Value* LeaderOf(Player& player) {
    return player.Find("characters", "objectCd", player.Read("user")["leaderCharacterCd"]);
}

} // namespace

void Describe(Player& player, Json::Value& entry) {
    const Json::Value& user = player.Read("user");
    for (const char* word : {"userCd", "displayId", "userName"}) entry[word] = user[word];
    entry["userRank"] = user["level"];
    const Json::Value* leader = LeaderOf(player);
    entry["leaderCharacterId"] = leader ? (*leader)["masterId"] : Json::Value();
    const Json::Value& login = player.Read("lastLoginDate");
    entry["lastLoginDate"] = login.isString() ? login : user["registerDate"];
}

std::vector<int64_t> OtherPlayers(Call& call) {
    std::vector<int64_t> others;
    Rows rows = call.Database.Ask("SELECT user_id FROM progress WHERE name = 'user' ORDER BY user_id");
    while (rows.Next())
        if (const int64_t id = rows.Integer(0); id != call.Player.Id() && !call.Accounts.IsClosed(id))
            others.push_back(id);
    return others;
}

Json::Value StrengthOf(Player& player, int deckType) {
    Json::Value strength;
    for (const char* part : {"characters", "equipments", "proficiencies", "equipSkills", "facilities"})
        strength[part] = player.Read(part);
    strength["decks"] = Json::arrayValue;
    for (const Json::Value& row : player.Read("decks"))
        if (row["deckType"].asInt() == deckType) strength["decks"].append(row);
    return strength;
}

std::optional<Json::Value> FindHelper(Call& call) {
    std::vector<int64_t> willing;
    for (const int64_t id : OtherPlayers(call)) {
        const Friendship friendship = FriendshipOf(call.Player, id);
        if (friendship == Friendship::Friends) willing.push_back(id);
        if (friendship == Friendship::Friends || friendship == Friendship::None) willing.push_back(id);
    }
    if (willing.empty()) return {};
    Player helper(call.Database, willing[Roll(0, static_cast<int>(willing.size()) - 1)]);
    const Json::Value* leader = LeaderOf(helper);
    if (!leader) return {};
    Json::Value entry = StrengthOf(helper, 0);
    entry.removeMember("decks");
    entry["characters"] = Json::arrayValue;
    entry["characters"].append(*leader);
    Describe(helper, entry);
    entry["status"] = static_cast<int>(FriendshipOf(call.Player, helper.Id()));
    return entry;
}

} // namespace Server
