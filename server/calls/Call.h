#pragma once

#include "server/ServerClock.h"
#include "server/accounts/Accounts.h"
#include "server/calls/Refusal.h"
#include "server/http/FormText.h"
#include "server/master/MasterData.h"
#include "server/players/Player.h"
#include "server/players/RaidCalendar.h"
#include "server/players/UserConfig.h"

#include <json/value.h>

#include <map>
#include <string>
#include <vector>

namespace Server {

// One request of a signed-in player, as the endpoint that answers it sees it.
struct Call {
    const Fields& Parameters;
    const Token& SignedWith;
    std::map<std::string, std::string> Consumers{}; // keys and secrets of the programs that may call
    ::Server::Player& Player;
    ::Server::Accounts& Accounts;
    ::Server::Database& Database; // for access to other players
    MasterData& Master;
    const ServerClock& Clock;
    const RaidCalendar& Raids = RaidCalendar::NormalSchedule();

    // The keys that the endpoint sets itself. The status (unless set here) and all changes to the player's
    // progress are added to them.
    Json::Value Reply{Json::objectValue};

    // Read a parameter by name. The call is refused if it is missing, malformed or too long.
    const std::string& Text(const std::string& name) const;
    const std::string& Text(const std::string& name, size_t longest) const; // longest in UTF-16 units
    int Number(const std::string& name) const;
    std::vector<std::string> Codes(const std::string& name) const; // splits "A,B,C"; empty codes are left out

    // Whether the dates of a table's row, or of a player's entry, include the current time.
    bool IsOpen(const Json::Value& row, const char* from = "from_date", const char* to = "to_date") const {
        return Clock.IsWithin(row[from].asString(), row[to].asString());
    }

    // A value of the table UserConfig; 0 when it has no such row.
    int Config(UserConfig row) const;
};

} // namespace Server
