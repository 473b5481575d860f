#include "server/players/NeighbourVisits.h"

#include "server/calls/Call.h"
#include "server/players/Crowd.h"
#include "server/players/Dice.h"
#include "server/players/Friendship.h"
#include "server/players/Neighbours.h"
#include "server/players/OtherPlayers.h"

namespace Server {

namespace {

constexpr int64_t Minute = 60, Day = 24 * 3600;

std::string DayOf(const Json::Value& date) {
    return date.asString().substr(0, std::string_view("yyyyMMdd").size());
}

// Some neighbours are online and answer within a few minutes, the others on their next visit. Some decline.
void AnswerRequest(Call& call, const CrowdPlayer& neighbour) {
    const int64_t asked =
        ServerClock::ReadDate((*FriendEntry(call.Player, neighbour.Id))["applyDate"].asString());
    const bool isHere = StableRandom(neighbour.Id, asked, 2) == 0;
    const bool hasCome = VisitsBetween(neighbour, asked, call.Clock.Now()) > 0;
    if (!hasCome && !(isHere && call.Clock.Now() - asked > StableRandom(asked, neighbour.Id, 10) * Minute))
        return;
    if (!hasCome) {
        Player here(call.Database, neighbour.Id);
        UpdateLastLogin(call, here);
    }
    const bool isWilling = StableRandom(neighbour.Id, asked / Day, 6) != 0;
    if (!isWilling || HasRoomForFriends(call.Player))
        SetFriendship(call.Player, neighbour.Id, isWilling ? Friendship::Friends : Friendship::None,
                      call.Clock.DateText());
}

void GreetPlayer(Call& call, const CrowdPlayer& neighbour) {
    const std::string visit = ServerClock::DateText(LastVisit(neighbour, call.Clock.Now()));
    const Json::Value& known = *call.Player.Find("friends", "userCd", std::to_string(neighbour.Id));
    if (visit < known["approveDate"].asString() || DayOf(visit) <= DayOf(known["greetedDate"])) return;
    Json::Value& entry = *FriendEntry(call.Player, neighbour.Id);
    entry["greetReceiveDate"] = entry["greetedDate"] = visit;
}

// About every other day a neighbour sends a request, but only some days after the last contact with the
// player, and not while several requests are waiting.
void AskPlayer(Call& call, const CrowdPlayer& neighbour) {
    const int64_t visit = LastVisit(neighbour, call.Clock.Now());
    const Json::Value* known = call.Player.Find("formerFriends", "userCd", std::to_string(neighbour.Id));
    const Json::Value& since = known ? (*known)["applyDate"] : call.Player.Read("user")["registerDate"];
    if (visit - ServerClock::ReadDate(since.asString()) > 2 * Day && HasRoomForFriends(call.Player) &&
        CountFriends(call.Player, Friendship::RequestReceived) < 4 &&
        StableRandom(neighbour.Id + call.Player.Id(), visit / Day, 12) == 0)
        SetFriendship(call.Player, neighbour.Id, Friendship::RequestReceived, ServerClock::DateText(visit));
}

} // namespace

void SimulateNeighbours(Call& call) {
    for (const int64_t id : NeighbourIds(call.Database)) {
        const std::optional<CrowdPlayer> neighbour = FindInCrowd(call, std::to_string(id));
        if (!neighbour) continue;
        switch (FriendshipOf(call.Player, id)) {
        case Friendship::RequestSent:
            AnswerRequest(call, *neighbour);
            break;
        case Friendship::Friends:
            GreetPlayer(call, *neighbour);
            break;
        case Friendship::None:
            AskPlayer(call, *neighbour);
            break;
        case Friendship::RequestReceived:
            break;
        }
    }
}

} // namespace Server
