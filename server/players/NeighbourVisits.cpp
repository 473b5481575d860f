#include "server/players/NeighbourVisits.h"

#include "server/calls/Call.h"
#include "server/players/Crowd.h"
#include "server/players/Dice.h"
#include "server/players/Friendship.h"
#include "server/players/Neighbours.h"
#include "server/players/OtherPlayers.h"

namespace Server {

namespace {

std::string DayOf(const Json::Value& date) {
    return date.asString().substr(0, DayLength);
}

// Some neighbours are online and answer within a few minutes, the others on their next visit. Some decline.
void AnswerRequest(Call& call, const CrowdPlayer& neighbour) {
    const Json::Value& request = *FriendEntry(call.Player, neighbour.Id);
    const int64_t asked = ServerClock::ReadDate(request["applyDate"].asString());
    const bool hasVisited = VisitsBetween(neighbour, asked, call.Clock.Now()) > 0;
    if (!hasVisited) {
        const bool isOnline = StableRandom(neighbour.Id, asked, 2) == 0;
        const int64_t timeToAnswer = StableRandom(asked, neighbour.Id, 10) * Minute;
        if (!isOnline || call.Clock.Now() - asked <= timeToAnswer) return;
        Player player(call.Database, neighbour.Id);
        UpdateLastLogin(call, player);
    }

    const bool isWilling = StableRandom(neighbour.Id, asked / Day, 6) != 0;
    if (isWilling && !HasRoomForFriends(call.Player)) return; // accepts as soon as there is room
    SetFriendship(call.Player, neighbour.Id, isWilling ? Friendship::Friends : Friendship::None,
                  call.Clock.DateText());
}

void GreetPlayer(Call& call, const CrowdPlayer& neighbour) {
    const std::string visit = ServerClock::DateText(LastVisit(neighbour, call.Clock.Now()));
    const Json::Value& known = *call.Player.Find("friends", "userCd", std::to_string(neighbour.Id));
    const bool wereFriends = visit >= known["approveDate"].asString();
    const bool hasGreetedThatDay = DayOf(visit) <= DayOf(known["greetedDate"]);
    if (!wereFriends || hasGreetedThatDay) return;
    Json::Value& entry = *FriendEntry(call.Player, neighbour.Id);
    entry["greetReceiveDate"] = entry["greetedDate"] = visit;
}

// About every other day a neighbour sends a request, but only some days after the last contact with the
// player, and not while several requests are waiting.
void AskPlayer(Call& call, const CrowdPlayer& neighbour) {
    constexpr int64_t pause = 2 * Day;
    constexpr int maxRequests = 4;
    constexpr int daysBetweenRequests = 12; // of the same neighbour, on average
    const int64_t visit = LastVisit(neighbour, call.Clock.Now());
    const Json::Value* known = call.Player.Find("formerFriends", "userCd", std::to_string(neighbour.Id));
    const Json::Value& lastContact = known ? (*known)["applyDate"] : call.Player.Read("user")["registerDate"];
    if (visit - ServerClock::ReadDate(lastContact.asString()) <= pause) return;
    if (!HasRoomForFriends(call.Player)) return;
    if (CountFriends(call.Player, Friendship::RequestReceived) >= maxRequests) return;
    if (StableRandom(neighbour.Id + call.Player.Id(), visit / Day, daysBetweenRequests) != 0) return;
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
