#include "engine/text/HalfWidth.h"
#include "engine/text/Utf.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Crowd.h"
#include "server/players/Friendship.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/OtherPlayers.h"
#include "server/players/Presents.h"

namespace Server {

namespace {

constexpr int GoldForGreeting = 100;
constexpr int PointsForGreeting = 10;
constexpr int Silver = 1001, FriendPoints = 2070000; // item ids, so that presents have a name and a picture

// For friends who ended the friendship or closed their account: the game then reloads its lists.
constexpr Status HasLeft = Status::NotMatchCondition;

Player FindOther(Call& call, const std::string& userCd) {
    return FindPlayer(call, userCd, Status::NotFoundFriendData);
}

// Neighbours own no equipment. What their party wears in battles is simulated.
unsigned CountEquipment(Call& call, Player& player) {
    constexpr size_t partySize = 5;
    const auto neighbour = FindInCrowd(call, std::to_string(player.Id()));
    return neighbour ? DeckDataOf(call, *neighbour, partySize)["equipments"].size()
                     : player.Read("equipments").size();
}

void SendProfile(Call& call, const std::string& userCd) {
    Player other = FindOther(call, userCd);
    Json::Value& profile = call.Reply["profile"];
    Describe(call, other, profile);
    profile["characterCount"] = other.Read("characters").size();
    profile["equipmentCount"] = CountEquipment(call, other);
    if (const Json::Value* entry = call.Player.Find("friends", "userCd", userCd))
        profile["lastGreetDate"] = (*entry)["lastGreetDate"];
    for (const char* part : {"town", "facilities", "townUnits"}) call.Reply[part] = other.Read(part);
}

void Search(Call& call) {
    const std::string typed = Engine::ToHalfWidth(call.Text("displayId")); // may be full-width or have spaces
    const std::string userCd(Engine::Trim(typed)); // the display id is also the user code
    if (userCd == std::to_string(call.Player.Id())) throw Refusal(Status::NotFoundFriendData);
    SendProfile(call, userCd);
}
void GetProfile(Call& call) {
    SendProfile(call, call.Text("userCd"));
}

// Changes the friendship with each of the given players, on both sides.
void ChangeFriendships(Call& call, Friendship before, Friendship after, Friendship afterForOther) {
    const std::string now = call.Clock.DateText();
    const bool needsRoom = after != Friendship::None;
    const Status unknown = before == Friendship::None ? Status::NotFoundFriendData : HasLeft;
    for (const std::string& userCd : call.Codes("userCds")) {
        Player other = FindPlayer(call, userCd, unknown);
        if (other.Id() == call.Player.Id() || FriendshipOf(call.Player, other.Id()) != before)
            throw Refusal(Status::NotMatchCondition);
        if (needsRoom && !HasRoomForFriends(call.Player)) throw Refusal(Status::OverLimitUserFriendCount);
        if (needsRoom && !HasRoomForFriends(other)) throw Refusal(Status::OverLimitOtherFriendCount);

        SetFriendship(call.Player, other.Id(), after, now);
        SetFriendship(other, call.Player.Id(), afterForOther, now);
        other.Save();
    }
    if (after == Friendship::Friends) UpdateMissions(call);
    SendFriends(call);
}

void Apply(Call& call) {
    ChangeFriendships(call, Friendship::None, Friendship::RequestSent, Friendship::RequestReceived);
}
void Approve(Call& call) {
    ChangeFriendships(call, Friendship::RequestReceived, Friendship::Friends, Friendship::Friends);
}
void Cancel(Call& call) {
    ChangeFriendships(call, Friendship::RequestSent, Friendship::None, Friendship::None);
}
void Reject(Call& call) {
    ChangeFriendships(call, Friendship::RequestReceived, Friendship::None, Friendship::None);
}
void Remove(Call& call) {
    ChangeFriendships(call, Friendship::Friends, Friendship::None, Friendship::None);
}

// Gives the reward for greetings. If it would exceed the player's limit, it goes to the present box.
void GiveForGreeting(Call& call, ItemKind kind, int id, int amount) {
    const int held = call.Player.Read("user")[kind == Gold ? "gold" : "gachaPoint"].asInt();
    const int limit = call.Config(kind == Gold ? UserConfig::MaxGold : UserConfig::MaxGachaPoints);
    if (held + amount <= limit) {
        Receive(call, kind, id, amount);
        return;
    }
    SendPresent(call, kind, id, amount, Reason::NoRoomLeft);
    call.Reply["isOverLimitGetResource"] = 1;
}

// Greets friends, each at most once a day. They find the greeting the next time they look.
void Greet(Call& call) {
    const std::string now = call.Clock.DateText();
    const std::string today = now.substr(0, DayLength);
    int greetings = 0;
    for (const std::string& userCd : call.Codes("userCds")) {
        Player other = FindPlayer(call, userCd, HasLeft);
        if (FriendshipOf(call.Player, other.Id()) != Friendship::Friends) throw Refusal(HasLeft);
        Json::Value& entry = *FriendEntry(call.Player, other.Id());
        if (entry["lastGreetDate"].asString().starts_with(today)) throw Refusal(Status::NotMatchCondition);

        entry["lastGreetDate"] = now;
        // The neighbours who were friends from the start have no entry for the player.
        if (Json::Value* ownEntry = FriendEntry(other, call.Player.Id()))
            (*ownEntry)["greetReceiveDate"] = now;
        other.Save();
        ++greetings;
    }

    GiveForGreeting(call, Gold, Silver, GoldForGreeting * greetings);
    GiveForGreeting(call, GachaPoint, FriendPoints, PointsForGreeting * greetings);
    Count(call, PlayerAction::Greeting, greetings);
    call.Reply["addGold"] = GoldForGreeting * greetings;
    call.Reply["addGachaPoint"] = PointsForGreeting * greetings;
    SendFriends(call);
}

void ReceiveGreet(Call& call) {
    int greetings = 0;
    for (Json::Value& entry : call.Player.Change("friends")) {
        if (entry["greetReceiveDate"].asString().empty()) continue;
        entry["greetReceiveDate"] = "";
        SendPresent(call, GachaPoint, FriendPoints, PointsForGreeting, Reason::Greeting);
        ++greetings;
    }
    call.Reply["receiveCount"] = greetings;
    SendFriends(call);
}

// Sends the friend's first deck, in the format otherwise used for the player's own data.
void GetFriendUserDeck(Call& call) {
    constexpr DeckName firstQuestDeck{.Type = 1, .Id = 1};
    const std::string& userCd = call.Text("userCd");
    Player other = FindOther(call, userCd);
    if (FriendshipOf(call.Player, other.Id()) != Friendship::Friends)
        throw Refusal(Status::NotFoundFriendData);
    call.Reply = DeckDataOf(call, userCd, firstQuestDeck);
    if (call.Reply["characters"].empty()) throw Refusal(Status::NotFoundFriendData);
    Describe(call, other, call.Reply);
    call.Reply["level"] = call.Reply["userRank"];
}

void GetFriendData(Call& call) {
    SendFriends(call);
    UpdateMissions(call);
}

const Category friends{"friend",
                       {{"getFriendData", GetFriendData},
                        {"search", Search},
                        {"getProfile", GetProfile},
                        {"apply", Apply},
                        {"approve", Approve},
                        {"cancel", Cancel},
                        {"reject", Reject},
                        {"remove", Remove},
                        {"greet", Greet},
                        {"receiveGreet", ReceiveGreet},
                        {"getFriendUserDeck", GetFriendUserDeck}}};

} // namespace

} // namespace Server
