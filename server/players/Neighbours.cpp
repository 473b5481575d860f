#include "server/players/Neighbours.h"

#include "server/accounts/Accounts.h"
#include "server/players/Friendship.h"
#include "server/players/NewPlayer.h"
#include "server/players/Player.h"
#include "server/storage/JsonText.h"

namespace Server {

void Neighbours::MoveIn(Database& database, Accounts& accounts, const NewPlayer& belongings,
                        const std::string& date) const {
    for (const Json::Value& entry : ReadJsonFile(m_file)) {
        Player neighbour(database, entry["id"].asInt64());
        if (neighbour.Read("user").isObject()) continue;
        accounts.Create(neighbour.Id());
        belongings.Equip(neighbour, date);
        Json::Value& user = neighbour.Change("user");
        for (const char* word : {"userName", "message", "level"}) user[word] = entry[word];
        (*neighbour.FindToChange("characters", "objectCd", user["leaderCharacterCd"]))["masterId"] =
            entry["leader"];
        for (Json::Value& character : neighbour.Change("characters")) character["level"] = entry["level"];
        Json::Value& town = neighbour.Change("town");
        for (const char* size : {"population", "populationLevel", "townLevel"}) town[size] = entry[size];
        neighbour.Save();
    }
}

void Neighbours::Meet(Player& newcomer, const std::string& date) const {
    for (const Json::Value& entry : ReadJsonFile(m_file)) {
        const auto relation = static_cast<Friendship>(entry["friendship"].asInt());
        SetFriendship(newcomer, entry["id"].asInt64(), relation, date);
        if (entry["hasGreeted"].asBool())
            (*FriendEntry(newcomer, entry["id"].asInt64()))["greetReceiveDate"] = date;
    }
}

} // namespace Server
