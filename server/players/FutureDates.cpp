#include "server/players/FutureDates.h"

#include "server/calls/Call.h"
#include "server/players/Contests.h"
#include "server/players/Points.h"

namespace Server {

namespace {

// Lists whose entries last from one date to another.
constexpr struct {
    const char *List, *Begin, *End;
} Spans[] = {{"boosts", "startDate", "endDate"},
             {"creatingEquipments", "registerDate", "createCompleteDate"},
             {"expeditions", "startDate", "endDate"},
             {"gachaLimits", "startDate", "endDate"}};

} // namespace

// Looks at each date with Read() first, because Change() sends the whole list to the game.
void FixFutureDates(Call& call) {
    const std::string now = call.Clock.DateText();
    const auto isAhead = [&](const Json::Value& date) { return date.asString() > now; };

    for (const char* date : {"lastTownCollectGoldDate", Stamina.Date, RaidPoint.Date, PlayerBattlePoint.Date,
                             PlayerRankBattlePoint.Date})
        if (isAhead(call.Player.Read("user")[date])) call.Player.Change("user")[date] = now;

    for (const auto& [list, begin, end] : Spans)
        for (Json::ArrayIndex i = 0; i < call.Player.Read(list).size(); ++i) {
            if (!isAhead(call.Player.Read(list)[i][begin])) continue;
            Json::Value& entry = call.Player.Change(list)[i];
            const int64_t length =
                ServerClock::ReadDate(entry[end].asString()) - ServerClock::ReadDate(entry[begin].asString());
            entry[begin] = now;
            entry[end] = ServerClock::DateText(call.Clock.Now() + length);
        }

    // Remove decks for future contests, which would keep their members bound until then.
    Json::Value decks(Json::arrayValue);
    for (const Json::Value& row : call.Player.Read("decks"))
        if (row["availableDate"].asString() <= ServerClock::DateText(CurrentContest(call).To))
            decks.append(row);
    if (decks.size() < call.Player.Read("decks").size()) call.Player.Change("decks") = decks;

    for (const char* list : {"friends", "formerFriends"})
        for (Json::ArrayIndex i = 0; i < call.Player.Read(list).size(); ++i)
            for (const char* date : {"applyDate", "approveDate", "greetedDate", "lastGreetDate"})
                if (isAhead(call.Player.Read(list)[i][date])) call.Player.Change(list)[i][date] = now;
}

} // namespace Server
