#include "Places.h"
#include "server/GameServer.h"
#include "tests/TestDay.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

namespace {

TEST(ChatCallsTest, RoomsKeepMessagesAndOtherPlayersReply) {
    Server::GameServer server{
        {.Content = VELMORA_SOURCE_DIR "/content", .Consumers = {{"ck", "c&s"}}, .Now = TestDay}};
    Caller caller{server.Port()};
    const Credentials player = caller.LogIn(caller.Register()), other = caller.LogIn(caller.Register());
    const auto call = [&](const Credentials& who, const std::string& function, const std::string& room,
                          const std::string& type, const std::string& text = "") {
        Caller::Fields fields{{"chatRoomName", room}, {"chatRoomType", type}};
        if (function == "send")
            fields.insert(fields.end(),
                          {{"receiveUserCd", "1"}, {"sendUserIconId", "101"}, {"message", text}});
        return caller.PostSigned(who, "chat/" + function, fields).Json();
    };
    const std::string begin = server.Clock().DateText();
    const auto before = call(player, "receive", "general_1", "1")["chats"].size();
    EXPECT_GE(before, 1u) << "another player must have greeted";
    const Json::Value said = call(player, "send", "general_1", "1", "<b>おはよう</b>")["chats"];
    ASSERT_EQ(said.size(), before + 1);
    EXPECT_EQ(said[before]["message"], "<b>おはよう</b>");
    server.Clock().Advance(10);
    const Json::Value heard = call(other, "receive", "general_1", "1")["chats"];
    ASSERT_GE(heard.size(), before + 2);
    EXPECT_NE(heard[before + 1]["sendUserCd"], heard[before]["sendUserCd"]);
    EXPECT_NE(heard[before + 1]["objectCd"], heard[before]["objectCd"]);

    const std::string speaker = heard[before + 1]["sendUserCd"].asString();
    const Json::Value card = caller.PostSigned(player, "friend/getProfile", {{"userCd", speaker}}).Json();
    EXPECT_GE(card["profile"]["lastLoginDate"].asString(), begin) << "a player who replies must be online";

    // Other players' rooms, unknown rooms and overlong messages are refused.
    for (const auto& [room, type] : std::initializer_list<std::pair<const char*, const char*>>{
             {"individual_1_2", "2"}, {"general_4", "1"}, {"general_1", "2"}, {"raid_1", "3"}})
        EXPECT_EQ(call(player, "receive", room, type)["status"], 10001) << room;
    EXPECT_EQ(call(player, "send", "general_1", "1", std::string(61, 'a'))["status"], 10001);
}

// Other lines of the table make little sense to a newcomer who reads nothing else.
TEST(ChatCallsTest, NewRoomsBeginWithAGreeting) {
    Server::GameServer server{
        {.Content = VELMORA_SOURCE_DIR "/content", .Consumers = {{"ck", "c&s"}}, .Now = TestDay}};
    Caller caller{server.Port()};
    const Credentials player = caller.LogIn(caller.Register());
    for (const char* room : {"general_1", "general_2", "general_3"}) {
        const Json::Value reply =
            caller.PostSigned(player, "chat/receive", {{"chatRoomName", room}, {"chatRoomType", "1"}}).Json();
        for (const Json::Value& chat : reply["chats"]) {
            const Json::Value& line = server.Master().Find("chat", "SmallTalk", "answer", chat["message"]);
            EXPECT_NE(line["words"].asString().find("こんにちは"), std::string::npos) << chat["message"];
        }
    }
}

} // namespace
