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

constexpr int MaxShown = 50;
constexpr int64_t MaxKept = 200; // of each room
constexpr size_t LongestMessage = 60;
constexpr int64_t TimeToAnswer = 4; // seconds

enum RoomType { General = 1, Individual = 2 };
struct Room {
    std::string Name;
    int Type;
};

// Public channels are open to everyone, individual rooms only to the two players in their name.
Room RoomOf(Call& call) {
    const Room room{call.Text("chatRoomName", 60), call.Number("chatRoomType")};
    const std::string own = std::to_string(call.Player.Id());
    bool isOpen = room.Type == General &&
                  (room.Name == "general_1" || room.Name == "general_2" || room.Name == "general_3");
    if (room.Type == Individual && room.Name.starts_with("individual_"))
        isOpen = room.Name.ends_with("_" + own) || room.Name.starts_with("individual_" + own + "_");
    if (!isOpen) throw Refusal(Status::InvalidParameter);
    return room;
}

void Say(Call& call, const Room& room, Player& speaker, const std::string& text, int64_t inSeconds) {
    Json::Value face;
    Describe(call, speaker, face);
    const std::string date = ServerClock::DateText(call.Clock.Now() + inSeconds);
    Json::Value message;
    message["chatRoomName"] = room.Name;
    message["chatRoomType"] = room.Type;
    message["sendUserCd"] = face["userCd"];
    message["sendUserDisplayId"] = face["displayId"];
    message["sendUserName"] = face["userName"];
    message["sendUserIconId"] = face["leaderCharacterId"];
    message["message"] = text;
    message["registerDate"] = date;
    call.Database.Execute("INSERT INTO chats(room, date, message) VALUES(?, ?, ?)",
                          {room.Name, date, WriteJson(message)});
    UpdateLastLogin(call, speaker);
}

// Returns possible answers: the lines whose keywords occur in the text, or else those without keywords.
std::vector<std::string> AnswersTo(Call& call, const std::string& text) {
    std::vector<std::string> answers, others;
    for (const Json::Value& row : call.Master.Table("chat", "SmallTalk")) {
        std::istringstream words(row["words"].asString());
        bool isMeant = false;
        for (std::string word; std::getline(words, word, ',');)
            isMeant = isMeant || text.find(word) != text.npos;
        if (isMeant || row["words"].asString().empty())
            (isMeant ? answers : others).push_back(row["answer"].asString());
    }
    return answers.empty() ? others : answers;
}

template <class T> T TakeOne(std::vector<T>& all) {
    const auto chosen = all.begin() + Roll(0, static_cast<int>(all.size()) - 1);
    const T one = *chosen;
    all.erase(chosen);
    return one;
}

// Lets one neighbour answer, or sometimes two.
void LetSomebodyAnswer(Call& call, const Room& room, const std::string& text, int64_t inSeconds) {
    std::vector<std::string> answers = AnswersTo(call, text);
    std::vector<int64_t> people = NeighbourIds(call.Database);
    for (int count = Roll(1, 4) == 1 ? 2 : 1; count > 0 && !people.empty() && !answers.empty(); --count) {
        Player speaker(call.Database, TakeOne(people));
        Say(call, room, speaker, TakeOne(answers), inSeconds);
    }
}

void SendRoom(Call& call, const Room& room) {
    Json::Value& chats = call.Reply["chats"] = Json::arrayValue;
    Rows rows =
        call.Database.Query("SELECT number, message FROM (SELECT * FROM chats WHERE room = ? AND date <= ? "
                            "ORDER BY number DESC LIMIT ?) ORDER BY number",
                            {room.Name, call.Clock.DateText(), static_cast<int64_t>(MaxShown)});
    while (rows.Next()) {
        Json::Value& message = chats.append(ReadJson(rows.Text(1)));
        message["objectCd"] = "chat" + std::to_string(rows.Integer(0));
    }
}

// In an empty public channel, a neighbour says hello first.
void Receive(Call& call) {
    const Room room = RoomOf(call);
    if (room.Type == General &&
        !call.Database.Query("SELECT 1 FROM chats WHERE room = ?", {room.Name}).Next())
        LetSomebodyAnswer(call, room, "こんにちは", 0);
    SendRoom(call, room);
}

void Send(Call& call) {
    const Room room = RoomOf(call);
    const std::string& text = call.Text("message", LongestMessage);
    if (text.empty()) throw Refusal(Status::InvalidParameter);
    Say(call, room, call.Player, text, 0);
    if (room.Type == General) LetSomebodyAnswer(call, room, text, TimeToAnswer);
    call.Database.Execute("DELETE FROM chats WHERE room = ? AND number NOT IN "
                          "(SELECT number FROM chats WHERE room = ? ORDER BY number DESC LIMIT ?)",
                          {room.Name, room.Name, MaxKept});
    SendRoom(call, room);
}

const Category chat{"chat", {{"receive", Receive}, {"send", Send}}};

} // namespace

} // namespace Server
