#include "server/players/OtherPlayers.h"

#include "engine/text/Integer.h"
#include "server/calls/Call.h"
#include "server/players/Crowd.h"
#include "server/players/Dice.h"
#include "server/players/Friendship.h"
#include "server/players/NeighbourVisits.h"

#include <algorithm>
#include <set>

namespace Server {

namespace {

const Json::Value* LeaderOf(Player& player) {
    return player.Find("characters", "objectCd", player.Read("user")["leaderCharacterCd"]);
}

Json::Value DataOfMembers(Player& player, const std::set<std::string>& members) {
    Json::Value deckData;
    const auto take = [&](const char* list, const char* owner) {
        deckData[list] = Json::arrayValue;
        for (const Json::Value& entry : player.Read(list)) {
            // A proficiency has no effect before the equipment is mastered.
            const bool isUnmastered = entry.isMember("proficiency") && entry["isMastered"].asInt() != 1;
            if (members.contains(entry[owner].asString()) && !isUnmastered) deckData[list].append(entry);
        }
    };
    take("characters", "objectCd");
    for (const char* list : {"equipments", "equipSkills", "proficiencies"}) take(list, "characterCd");
    deckData["facilities"] = player.Read("facilities");
    return deckData;
}

// A login lies ahead if this machine's clock was ahead then, and the game would show no time for it. It
// counts as a minute ago, because the game's own clock may be a little behind.
std::string InThePast(Call& call, const Json::Value& login) {
    const bool isAhead = login.asString() > call.Clock.DateText();
    return isAhead ? ServerClock::DateText(call.Clock.Now() - Minute) : login.asString();
}

// A few players who aren't friends yet: the neighbours and the oldest accounts.
std::vector<int64_t> Strangers(Call& call) {
    constexpr int64_t maxAccounts = 20;
    std::vector<int64_t> strangers;
    Rows rows = call.Database.Query("SELECT user_id FROM accounts WHERE is_closed = 0 AND user_id <> ? "
                                    "ORDER BY user_id LIMIT ?",
                                    {call.Player.Id(), maxAccounts});
    while (rows.Next())
        if (FriendshipOf(call.Player, rows.Integer(0)) == Friendship::None)
            strangers.push_back(rows.Integer(0));
    return strangers;
}

} // namespace

Player FindPlayer(Call& call, const std::string& userCd, Status refusal) {
    const auto id = Engine::ReadInteger<int64_t>(userCd);
    if (!id || call.Accounts.IsClosed(*id)) throw Refusal(refusal);
    Player player(call.Database, *id);
    if (!player.Read("user").isObject()) throw Refusal(refusal);
    return player;
}

void Describe(Call& call, Player& player, Json::Value& entry) {
    if (const auto neighbour = FindInCrowd(call, std::to_string(player.Id()))) {
        Describe(*neighbour, entry);
        const std::string visit = ServerClock::DateText(LastVisit(*neighbour, call.Clock.Now()));
        // Neighbours who chat or answer a request are there between their regular visits, too.
        const Json::Value& seen = player.Read("lastLoginDate");
        entry["lastLoginDate"] = seen.isString() ? std::max(visit, InThePast(call, seen)) : visit;
        return;
    }
    const Json::Value& user = player.Read("user");
    for (const char* field : {"userCd", "displayId", "userName", "message"}) entry[field] = user[field];
    if (user["userName"].asString().empty()) entry["userName"] = "旅人"; // as in the stories
    entry["userRank"] = user["level"];
    const Json::Value* leader = LeaderOf(player);
    entry["leaderCharacterId"] = leader ? (*leader)["masterId"] : Json::Value();
    const Json::Value& login = player.Read("lastLoginDate");
    entry["lastLoginDate"] = InThePast(call, login.isString() ? login : user["registerDate"]);
}

void UpdateLastLogin(Call& call, Player& player) {
    player.Change("lastLoginDate") = call.Clock.DateText();
    player.Save();
}

void SendFriends(Call& call) {
    SimulateNeighbours(call); // they may have answered requests or sent greetings
    Json::Value& friends = call.Reply["friends"] = Json::arrayValue;
    for (const Json::Value& entry : call.Player.Read("friends")) {
        Player other(call.Database, std::stoll(entry["userCd"].asString()));
        Describe(call, other, friends.append(entry));
    }
}

std::optional<Json::Value> FindHelper(Call& call) {
    constexpr size_t entriesPerFriend = 2; // a stranger has only one
    std::vector<int64_t> candidates = Strangers(call);
    for (const Json::Value& entry : call.Player.Read("friends"))
        if (entry["status"].asInt() == static_cast<int>(Friendship::Friends))
            candidates.insert(candidates.end(), entriesPerFriend, std::stoll(entry["userCd"].asString()));
    if (candidates.empty()) return {};
    const int drawn = Roll(0, static_cast<int>(candidates.size()) - 1);
    Player helper(call.Database, candidates[static_cast<size_t>(drawn)]);
    const Json::Value* leader = LeaderOf(helper);
    if (!leader) return {};

    // Neighbours are simulated players, too: their characters' strength is computed from the time.
    const std::optional<CrowdPlayer> neighbour = FindInCrowd(call, std::to_string(helper.Id()));
    Json::Value entry = neighbour ? DeckDataOf(call, *neighbour, std::vector{neighbour->LeaderId})
                                  : DataOfMembers(helper, {(*leader)["objectCd"].asString()});
    Describe(call, helper, entry);
    entry["status"] = static_cast<int>(FriendshipOf(call.Player, helper.Id()));
    return entry;
}

Json::Value DeckDataOf(Player& player, DeckName deck) {
    Json::Value rows(Json::arrayValue);
    std::set<std::string> members;
    for (const Json::Value& row : player.Read("decks")) {
        if (row["deckType"].asInt() != deck.Type || row["deckId"].asInt() != deck.Id) continue;
        if (!player.Find("characters", "objectCd", row["characterCd"])) continue; // sold since
        rows.append(row);
        members.insert(row["characterCd"].asString());
    }
    Json::Value deckData = DataOfMembers(player, members);
    deckData["decks"] = rows;
    return deckData;
}

Json::Value DeckDataOf(Call& call, const std::string& userCd, DeckName deck, size_t size) {
    if (const auto other = FindInCrowd(call, userCd)) {
        Json::Value deckData = DeckDataOf(call, *other, size);
        LineUp(deckData, deck);
        return deckData;
    }
    Player player = FindPlayer(call, userCd, Status::NotFoundUserData);
    return DeckDataOf(player, deck);
}

void LineUp(Json::Value& deckData, DeckName deck) {
    Json::Value& rows = deckData["decks"] = Json::arrayValue;
    for (const Json::Value& character : deckData["characters"]) {
        Json::Value row;
        row["deckType"] = deck.Type;
        row["deckId"] = deck.Id;
        row["characterCd"] = character["objectCd"];
        row["position"] = rows.size() + 1;
        rows.append(row);
    }
}

Json::Value MasterIdsOf(Player& player, const Json::Value& characterCds) {
    Json::Value ids(Json::arrayValue);
    for (const Json::Value& code : characterCds)
        if (const Json::Value* character = player.Find("characters", "objectCd", code))
            ids.append((*character)["masterId"]);
    return ids;
}

} // namespace Server
