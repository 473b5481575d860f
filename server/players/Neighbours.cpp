#include "server/players/Neighbours.h"

#include "server/accounts/Accounts.h"
#include "server/master/MasterData.h"
#include "server/players/Friendship.h"
#include "server/players/Player.h"
#include "server/players/StartingBelongings.h"
#include "server/storage/Database.h"
#include "server/storage/JsonText.h"

namespace Server {

namespace {

// Each building is [kind, x, y, level]. All characters walk about, and have nothing to give to visitors.
void BuildTown(Player& neighbour, const Json::Value& buildings, const std::string& date) {
    Json::Value& facilities = neighbour.Change("facilities") = Json::arrayValue;
    for (const Json::Value& building : buildings) {
        Json::Value& facility = facilities.append(Json::objectValue);
        facility["objectCd"] = neighbour.NewCode();
        facility["facilityId"] = building[0];
        facility["x"] = building[1];
        facility["y"] = building[2];
        facility["level"] = building[3];
        facility["exp"] = 0;
        facility["lastReceiveDate"] = date;
    }
    Json::Value& units = neighbour.Change("townUnits") = Json::arrayValue;
    for (const Json::Value& character : neighbour.Read("characters")) {
        Json::Value& unit = units.append(Json::objectValue);
        unit["characterCd"] = character["objectCd"];
        unit["characterId"] = character["masterId"];
        unit["action"] = 0;
    }
}

} // namespace

void Neighbours::CreateMissing(Database& database, Accounts& accounts, MasterData& master,
                               const StartingBelongings& belongings, const std::string& date) const {
    for (const Json::Value& entry : ReadJsonFile(m_file)) {
        Player neighbour(database, entry["id"].asInt64());
        if (neighbour.Read("user").isObject()) continue;
        accounts.Create(neighbour.Id());
        belongings.Equip(neighbour, date);

        const Json::Value& person = master.Find("crowd", "CrowdPlayer", "id", entry["id"]);
        Json::Value& user = neighbour.Change("user");
        for (const char* field : {"userName", "message", "level"}) user[field] = person[field];
        Json::Value& leader = *neighbour.FindToChange("characters", "objectCd", user["leaderCharacterCd"]);
        // Nobody has the same character twice, so it changes places with the usual leader.
        if (Json::Value* other = neighbour.FindToChange("characters", "masterId", person["leader"]))
            (*other)["masterId"] = leader["masterId"];
        leader["masterId"] = person["leader"];
        for (Json::Value& character : neighbour.Change("characters")) character["level"] = person["level"];

        Json::Value& town = neighbour.Change("town");
        for (const char* size : {"population", "populationLevel", "townLevel"}) town[size] = entry[size];
        BuildTown(neighbour, entry["facilities"], date);
        neighbour.Save();
    }
}

void Neighbours::AddAsFriends(Player& newcomer, const std::string& date) const {
    for (const Json::Value& entry : ReadJsonFile(m_file)) {
        const auto relation = static_cast<Friendship>(entry["friendship"].asInt());
        SetFriendship(newcomer, entry["id"].asInt64(), relation, date);
        if (!entry["hasGreeted"].asBool()) continue;
        Json::Value& neighbour = *FriendEntry(newcomer, entry["id"].asInt64());
        neighbour["greetReceiveDate"] = neighbour["greetedDate"] = date;
    }
}

std::vector<int64_t> NeighbourIds(Database& database) {
    std::vector<int64_t> ids;
    Rows rows =
        database.Query("SELECT user_id FROM progress WHERE name = 'user' AND user_id < ?", {FirstPlayer});
    while (rows.Next()) ids.push_back(rows.Integer(0));
    return ids;
}

} // namespace Server
