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
    ::Server::Database& Database; // for a look at other players
    MasterData& Master;
    const ServerClock& Clock;
    const RaidCalendar& Raids = RaidCalendar::Usual();

    // Keys of the endpoint's own. The status, unless it stands there, and what the endpoint has changed of
    // the player's progress are added to it.
    Json::Value Reply{Json::objectValue};

    // Parameters by name; one that is missing, no text, longer than it may be or no number refuses the call.
    const std::string& Text(const std::string& name) const;
    const std::string& Text(const std::string& name, size_t longest) const; // as the game's fields count
    int Number(const std::string& name) const;
    std::vector<std::string> Codes(const std::string& name) const; // "A,B,C"; nobody has an empty one

    // Whether a row of a table, or an entry of the player's, holds now.
    bool IsOpen(const Json::Value& row, const char* from = "from_date", const char* to = "to_date") const {
        return Clock.IsWithin(row[from].asString(), row[to].asString());
    }

    // A value of the table UserConfig; 0 when it has no such row.
    int Config(UserConfig row) const;
};

} // namespace Server
