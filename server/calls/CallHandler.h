#pragma once

#include "server/ServerClock.h"
#include "server/accounts/Accounts.h"
#include "server/accounts/RequestSignature.h"
#include "server/calls/Category.h"
#include "server/http/HttpServer.h"
#include "server/master/MasterData.h"
#include "server/players/Neighbours.h"
#include "server/players/RaidCalendar.h"
#include "server/players/StartingBelongings.h"
#include "server/storage/Database.h"

#include <json/forwards.h>

#include <map>
#include <mutex>
#include <string>
#include <string_view>

namespace Server {

// Handles signed calls, one at a time: identifies the player, lets the endpoint answer, and saves what it
// changed.
class CallHandler {
public:
    struct Options {
        std::filesystem::path Database;               // empty: in memory only
        std::filesystem::path StartingBelongings;     // folder with what a new player starts with
        std::filesystem::path Neighbours;             // file of the server's own players, whom everyone meets
        std::map<std::string, std::string> Consumers; // keys and secrets of the programs that may call
        int64_t AccessLifetime = Hour;                // seconds until a login must be renewed
        bool StartsWithTutorial = false;              // new players are led through the tutorial
    };

    CallHandler(Options options, MasterData& master, const ServerClock& clock, const RaidCalendar& raids);

    HttpReply Answer(std::string_view category, std::string_view function, const HttpRequest& request);

private:
    void FinishMove(int64_t userId); // the account now belongs to the new device alone
    HttpReply AnswerNewcomer(std::string_view category, std::string_view function);
    HttpReply AnswerLogin(std::string_view function, const Token& token);
    HttpReply AnswerPlayer(const Category::Function& function, const Fields& form, const Token& token,
                           const std::string& nonce);

    Options m_options;
    MasterData& m_master;
    const ServerClock& m_clock;
    const RaidCalendar& m_raids;
    std::mutex m_mutex;
    Database m_database;
    Accounts m_accounts;
    StartingBelongings m_startingBelongings;
    Neighbours m_neighbours;
};

} // namespace Server
