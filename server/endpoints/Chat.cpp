#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Dice.h"
#include "server/players/Neighbours.h"
#include "server/players/OtherPlayers.h"
#include "server/storage/JsonText.h"

#include <json/json.h>

#include <sstream>

namespace Server {

namespace {

constexpr int64_t MaxShown = 50, MaxKept = 200; // messages of each room
constexpr size_t LongestMessage = 60, LongestRoomName = 60;
constexpr int64_t SecondsToAnswer = 4;

enum RoomType { General = 1, Individual = 2 };
struct Room {
    std::string Name;
    int Type;
};

// Public channels are open to everyone, individual rooms only to the two players in their name:
// "individual_ONE_OTHER".
bool MayEnter(const Player& player, const Room& room) {
    if (room.Type == General)
        return room.Name == "general_1" || room.Name == "general_2" || room.Name == "general_3";
    if (room.Type != Individual || !room.Name.starts_with("individual_")) return false;
    const std::string own = std::to_string(player.Id());
    return room.Name.ends_with("_" + own) || room.Name.starts_with("individual_" + own + "_");
}

Room RoomOf(Call& call) {
    const Room room{call.Text("chatRoomName", LongestRoomName), call.Number("chatRoomType")};
    if (!MayEnter(call.Player, room)) throw Refusal(Status::InvalidParameter);
    return room;
}

void Say(Call& call, const Room& room, Player& speaker, const std::string& text, int64_t inSeconds) {
    Json::Value profile;
    Describe(call, speaker, profile);
    const std::string date = ServerClock::DateText(call.Clock.Now() + inSeconds);
    Json::Value message;
    message["chatRoomName"] = room.Name;
    message["chatRoomType"] = room.Type;
    message["sendUserCd"] = profile["userCd"];
    message["sendUserDisplayId"] = profile["displayId"];
    message["sendUserName"] = profile["userName"];
    message["sendUserIconId"] = profile["leaderCharacterId"];
    message["message"] = text;
    message["registerDate"] = date;
    call.Database.Execute("INSERT INTO chats(room, date, message) VALUES(?, ?, ?)",
                          {room.Name, date, WriteJson(message)});
    call.Database.Execute("DELETE FROM chats WHERE room = ? AND number NOT IN "
                          "(SELECT number FROM chats WHERE room = ? ORDER BY number DESC LIMIT ?)",
                          {room.Name, room.Name, MaxKept});
    UpdateLastLogin(call, speaker); // whoever speaks is there
}

// The words are separated by commas.
bool ContainsAny(const std::string& text, const std::string& words) {
    std::istringstream list(words);
    for (std::string word; std::getline(list, word, ',');)
        if (text.find(word) != text.npos) return true;
    return false;
}

// Returns possible answers: the lines whose keywords occur in the text, or else those without keywords.
std::vector<std::string> AnswersTo(Call& call, const std::string& text) {
    std::vector<std::string> fitting, general;
    for (const Json::Value& row : call.Master.Table("chat", "SmallTalk")) {
        const std::string keywords = row["words"].asString();
        if (keywords.empty())
            general.push_back(row["answer"].asString());
        else if (ContainsAny(text, keywords))
            fitting.push_back(row["answer"].asString());
    }
    return fitting.empty() ? general : fitting;
}

template <class T> T TakeRandom(std::vector<T>& all) {
    const auto chosen = all.begin() + Roll(0, static_cast<int>(all.size()) - 1);
    const T taken = *chosen;
    all.erase(chosen);
    return taken;
}

// Lets one neighbour answer, or sometimes two, each with a different line.
void LetSomebodyAnswer(Call& call, const Room& room, const std::string& text, int64_t inSeconds) {
    std::vector<std::string> answers = AnswersTo(call, text);
    std::vector<int64_t> people = NeighbourIds(call.Database);
    const int speakers = Roll(1, 4) == 1 ? 2 : 1;
    for (int i = 0; i < speakers && !people.empty() && !answers.empty(); ++i) {
        Player speaker(call.Database, TakeRandom(people));
        Say(call, room, speaker, TakeRandom(answers), inSeconds);
    }
}

// Sends the latest messages, oldest first. Answers are dated a few seconds ahead, and not sent before.
void SendRoom(Call& call, const Room& room) {
    Json::Value& chats = call.Reply["chats"] = Json::arrayValue;
    Rows rows =
        call.Database.Query("SELECT number, message FROM (SELECT * FROM chats WHERE room = ? AND date <= ? "
                            "ORDER BY number DESC LIMIT ?) ORDER BY number",
                            {room.Name, call.Clock.DateText(), MaxShown});
    while (rows.Next()) {
        Json::Value& message = chats.append(ReadJson(rows.Text(1)));
        message["objectCd"] = "chat" + std::to_string(rows.Integer(0));
    }
}

bool HasMessageSince(Call& call, const Room& room, const std::string& date) {
    return call.Database.Query("SELECT 1 FROM chats WHERE room = ? AND date > ?", {room.Name, date}).Next();
}

// In a public channel, a neighbour says hello first, and speaks again after half a day of silence.
void Receive(Call& call) {
    const Room room = RoomOf(call);
    const std::string halfADayAgo = ServerClock::DateText(call.Clock.Now() - Day / 2);
    if (room.Type == General && !HasMessageSince(call, room, halfADayAgo)) {
        const bool isNew = !HasMessageSince(call, room, /*date=*/"");
        const char* topics = isNew ? "こんにちは" : "こんにちは 風 町 北 海"; // words of the table SmallTalk
        LetSomebodyAnswer(call, room, topics, /*inSeconds=*/0);
    }
    SendRoom(call, room);
}

void Send(Call& call) {
    const Room room = RoomOf(call);
    const std::string& text = call.Text("message", LongestMessage);
    if (text.empty()) throw Refusal(Status::InvalidParameter);
    Say(call, room, call.Player, text, /*inSeconds=*/0);
    if (room.Type == General) LetSomebodyAnswer(call, room, text, SecondsToAnswer);
    SendRoom(call, room);
}

const Category chat{"chat", {{"receive", Receive}, {"send", Send}}};

} // namespace

} // namespace Server
