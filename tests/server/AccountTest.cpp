#include "Places.h"
#include "server/GameServer.h"
#include "server/accounts/RequestSignature.h"
#include "server/players/Player.h"
#include "server/storage/Database.h"
#include "tests/TestDay.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <filesystem>

namespace {

const Server::ServerOptions Options{
    .Content = VELMORA_SOURCE_DIR "/content", .Consumers = {{"ck", "c&s"}}, .Now = TestDay};

Credentials CredentialsOf(const Json::Value& reply, const char* token, const char* secret) {
    return {.UserId = reply["userId"].asString(),
            .Token = reply[token].asString(),
            .TokenSecret = reply[secret].asString()};
}

class AccountTest : public testing::Test {
protected:
    Server::GameServer server{Options};
    Caller caller{server.Port()};
};

// These signatures were calculated independently of this program.
TEST(RequestSignature, AcceptsOnlyValidSignatures) {
    const std::string address = "127.0.0.1:8080";
    Server::HttpRequest request{
        .Method = "POST",
        .Path = "/api/user/updateConfig",
        .Host = address,
        .Authorization =
            R"(OAuth realm="Users",bgmVolume="",oauth_consumer_key="ck",oauth_nonce="1234567",)"
            R"(oauth_signature_method="HMAC-SHA1",oauth_timestamp="1700000000",oauth_token="at",)"
            R"(oauth_version="1.0",userName="%C3%A9%20%2B%2A",xclient_host="127.0.0.1%3A8080",)"
            R"(xoauth_requestor_id="42",oauth_signature="oj8gJQac6aUbJL%2Bvf5ioCJPwrg4%3D")"};
    const Server::Fields form{{"bgmVolume", ""}, {"userName", "é +*"}};
    const auto signature = Server::RequestSignature::Read(request, form);
    ASSERT_TRUE(signature);
    EXPECT_EQ(signature->Value("xoauth_requestor_id"), "42");
    EXPECT_TRUE(signature->IsMadeWith("c&s", "t/s"));
    EXPECT_FALSE(signature->IsMadeWith("c&s", "ts"));

    EXPECT_FALSE(Server::RequestSignature::Read(request, {{"bgmVolume", "80"}, {"userName", "é +*"}}));
    request.Path = "/api/user/requestAccountDeletion";
    EXPECT_FALSE(Server::RequestSignature::Read(request, form)->IsMadeWith("c&s", "t/s"));

    const Server::HttpRequest first{
        .Method = "GET",
        .Path = "/api/auth/getPhoneRequestToken",
        .Host = address,
        .Authorization = R"(OAuth realm="Users",oauth_consumer_key="ck",oauth_nonce="1234567",)"
                         R"(oauth_signature_method="HMAC-SHA1",oauth_timestamp="1700000000",)"
                         R"(oauth_version="1.0",xclient_host="127.0.0.1%3A8080",xoauth_requestor_id="dummy",)"
                         R"(oauth_signature="4zYfT7uIflBxM%2FUVI26U7rEN73c%3D")"};
    EXPECT_TRUE(Server::RequestSignature::Read(first, {})->IsMadeWith("cs", ""));
}

TEST_F(AccountTest, NewPlayerLogsInAndReceivesAllData) {
    const Credentials device = caller.Register();
    const Json::Value login = caller.GetSigned(device, "auth/getPhoneAccessToken").Json();
    EXPECT_GE(login["expires"].asInt64(), server.Clock().Now() + 600);
    const Credentials player{.UserId = device.UserId,
                             .Token = login["token"].asString(),
                             .TokenSecret = login["secret"].asString()};
    EXPECT_EQ(caller.GetSigned(player, "auth/verifySession").Body, "ok");
    EXPECT_EQ(caller.GetSigned(device, "auth/getPhoneAccessToken").Json()["userToken"], login["userToken"]);

    const Json::Value reply = caller.PostSigned(player, "user/login").Json();
    EXPECT_EQ(reply["status"], 1000);
    for (const char* name : Server::Player::Everything)
        EXPECT_TRUE(reply[name].isArray() || reply[name].isObject()) << name;
    EXPECT_EQ(reply["user"]["systemDate"].asString().size(), 14U);
    EXPECT_EQ(reply["user"]["leaderCharacterCd"], reply["characters"][0]["objectCd"]);
    EXPECT_EQ(caller.PostSigned(player, "banner/getUserData").Json()["status"], 1000);
    EXPECT_EQ(caller.PostSigned(player, "banner/getNothing").Status, 404);
    EXPECT_FALSE(server.Master().Find("user", "UserRank", "user_rank", reply["user"]["level"]).isNull());
}

TEST_F(AccountTest, RefusesRequestsWithWrongCredentials) {
    const Credentials device = caller.Register();
    const Credentials player = caller.LogIn(device);
    const auto with = [&](auto change) {
        Credentials signer = player;
        change(signer);
        return caller.PostSigned(signer, "user/login");
    };
    EXPECT_EQ(with([](Credentials& s) { s.ConsumerSecret = "guess"; }).Status, 403);
    EXPECT_EQ(with([](Credentials& s) { s.ConsumerKey = "other"; }).Status, 403);
    EXPECT_EQ(with([](Credentials& s) { s.TokenSecret = "guess"; }).Status, 403);
    EXPECT_EQ(with([](Credentials& s) { s.UserId = "100000002"; }).Status, 403);
    EXPECT_EQ(with([](Credentials& s) { s.Token = ""; }).Status, 403);
    EXPECT_EQ(with([](Credentials& s) { s.Token = "cleared away"; }).Status, 401);
    EXPECT_EQ(with([&](Credentials& s) { s = device; }).Status, 401);
    EXPECT_EQ(caller.Post("user/login").Status, 403);

    server.Clock().Advance(2 * 3600);
    EXPECT_EQ(caller.PostSigned(player, "user/login").Status, 401);
    EXPECT_EQ(caller.PostSigned(caller.LogIn(device), "user/login").Json()["status"], 1000);
}

TEST_F(AccountTest, AcceptsLongFormsInTheHeader) {
    const Credentials player = caller.LogIn(caller.Register());
    const std::string codes(40'000, 'c');
    EXPECT_EQ(caller.PostSigned(player, "character/changeLeader", {{"characterCd", codes}}).Json()["status"],
              10013);
}

TEST(AccountDataTest, PlayersSurviveAServerRestart) {
    Server::ServerOptions options = Options;
    options.Data = std::filesystem::path(testing::TempDir()) / "velmora-players";
    std::filesystem::remove_all(options.Data);
    Credentials device;
    {
        Server::GameServer server(options);
        const Caller caller(server.Port());
        device = caller.Register();
        const Credentials player = caller.LogIn(device);
        const std::string leader =
            caller.PostSigned(player, "user/login").Json()["characters"][2]["objectCd"].asString();
        caller.PostSigned(player, "character/changeLeader", {{"characterCd", leader}});
    }
    Server::GameServer server(options);
    const Caller caller(server.Port());
    const Json::Value reply = caller.PostSigned(caller.LogIn(device), "user/login").Json();
    EXPECT_EQ(reply["user"]["leaderCharacterCd"], reply["characters"][2]["objectCd"]);
    std::filesystem::remove_all(options.Data);
}

TEST(AccountDataTest, InterruptedMoveLeavesTheAccountInPlace) {
    Server::ServerOptions options = Options;
    options.Data = std::filesystem::path(testing::TempDir()) / "velmora-move";
    std::filesystem::remove_all(options.Data);
    Server::GameServer server(options);
    const Caller caller(server.Port());
    const std::string road = "accountTransfer/phoneToPhone/";
    const Credentials oldDevice = caller.Register(), newcomer = caller.LogIn(caller.Register());
    const Json::Value code =
        caller.PostSigned(caller.LogIn(oldDevice), road + "prepare", {{"password", "secret-1"}}).Json();
    const Caller::Fields right{{"id", code["id"].asString()}, {"password", "secret-1"}};
    const Credentials moving = CredentialsOf(caller.PostSigned(newcomer, road + "execute", right).Json(),
                                             "accessToken", "accessSecret");
    const Credentials newDevice =
        CredentialsOf(caller.PostSigned(moving, road + "finalize").Json(), "token", "secret");

    Server::Database file(options.Data / "players.db");
    file.Execute(
        "CREATE TRIGGER breaks_off BEFORE UPDATE ON moving_codes BEGIN SELECT RAISE(ABORT, 'full'); END");
    EXPECT_EQ(caller.LogIn(newDevice).Token, "");
    EXPECT_NE(caller.LogIn(oldDevice).Token, "");
    file.Execute("DROP TRIGGER breaks_off");
    EXPECT_NE(caller.LogIn(newDevice).Token, "");
    EXPECT_EQ(caller.LogIn(oldDevice).Token, "");
    EXPECT_EQ(caller.PostSigned(newcomer, road + "preview", right).Json()["status"], 12001);
    std::filesystem::remove_all(options.Data);
}

// Moves an account to another device, in both possible ways.
class AccountMoveTest : public AccountTest, public testing::WithParamInterface<std::array<const char*, 2>> {};

TEST_P(AccountMoveTest, MovesTheAccountToTheNewDeviceOnly) {
    const auto [from, to] = GetParam();
    const auto call = [&](const Credentials& signer, const std::string& route, const Caller::Fields& fields) {
        return caller.PostSigned(signer, route, fields).Json();
    };
    const Credentials oldDevice = caller.Register();
    const Credentials oldPlayer = caller.LogIn(oldDevice);
    call(oldPlayer, "user/updateConfig",
         {{"userName", "ミナ"},
          {"message", ""},
          {"isSoundMute", "0"},
          {"bgmVolume", "1"},
          {"seVolume", "1"},
          {"voiceVolume", "1"},
          {"battleSpeed", "1"},
          {"autoSkill", "0"}});
    const std::string prepare = std::string(from) + "/prepare";
    const std::string base = std::string(to) + "/";
    EXPECT_EQ(call(oldPlayer, prepare, {{"password", ""}})["id"], "");
    const Json::Value code = call(oldPlayer, prepare, {{"password", "secret-1"}});
    EXPECT_EQ(call(oldPlayer, prepare, {{"password", ""}})["id"], code["id"]);
    EXPECT_GT(code["expires"].asInt64(), server.Clock().Now());

    const Credentials newPlayer = caller.LogIn(caller.Register());
    const Caller::Fields right{{"id", code["id"].asString()}, {"password", "secret-1"}};
    const Caller::Fields wrong{{"id", code["id"].asString()}, {"password", "secret-2"}};
    const bool isTransfer = std::string_view(from) == to;
    EXPECT_EQ(call(newPlayer, base + "preview", wrong)["status"], isTransfer ? 12001 : 12003);
    EXPECT_EQ(call(oldPlayer, base + "preview", right)["status"], isTransfer ? 12002 : 12004);
    EXPECT_EQ(call(newPlayer, base + "preview", right)["userName"], "ミナ");
    std::string shouted = code["id"].asString(); // in capitals, as some keyboards type it
    std::ranges::transform(shouted, shouted.begin(),
                           [](char letter) { return static_cast<char>(std::toupper(letter)); });
    const Caller::Fields typed{{"id", shouted}, {"password", "ｓｅｃｒｅｔ－１"}};
    EXPECT_EQ(call(newPlayer, base + "preview", typed)["userName"], "ミナ");
    EXPECT_EQ(call(newPlayer, base + "finalize", {{"dummy", "dummy"}})["status"], 10004);

    const Json::Value moved = call(newPlayer, base + "execute", right);
    const Credentials moving = CredentialsOf(moved, "accessToken", "accessSecret");
    EXPECT_EQ(caller.PostSigned(moving, "user/login").Status, 401);
    const auto finalize = [&] {
        return CredentialsOf(call(moving, base + "finalize", {{"dummy", "dummy"}}), "token", "secret");
    };
    const Credentials lost = finalize(), newDevice = finalize();
    EXPECT_EQ(caller.LogIn(lost).Token, ""); // otherwise two devices could share the account unnoticed
    EXPECT_EQ(newDevice.UserId, oldDevice.UserId);
    EXPECT_FALSE(caller.LogIn(oldDevice).Token.empty()); // the new device may not have received its tokens
    EXPECT_EQ(call(caller.LogIn(newDevice), "user/login", {{"dummy", "dummy"}})["user"]["userName"], "ミナ");
    EXPECT_EQ(caller.GetSigned(oldDevice, "auth/getPhoneAccessToken").Body, "intentionInvalidCredentials");
    EXPECT_EQ(call(newPlayer, base + "preview", right)["status"], isTransfer ? 12001 : 12003);
}

INSTANTIATE_TEST_SUITE_P(
    Routes, AccountMoveTest,
    testing::Values(std::array{"accountTransfer/phoneToPhone", "accountTransfer/phoneToPhone"},
                    std::array{"accountIntegrate/phoneToLumex", "accountIntegrate/lumexToPhone"}));

TEST_F(AccountTest, FormerDevicesLoseAccessToAMovedAccount) {
    const std::string road = "accountTransfer/phoneToPhone/";
    const auto codeOf = [&](const Credentials& device, const std::string& prepare) {
        const Json::Value code =
            caller.PostSigned(caller.LogIn(device), prepare, {{"password", "secret-1"}}).Json();
        return Caller::Fields{{"id", code["id"].asString()}, {"password", "secret-1"}};
    };
    const auto move = [&](const Credentials& device) {
        const Credentials newcomer = caller.LogIn(caller.Register());
        const Json::Value moved =
            caller.PostSigned(newcomer, road + "execute", codeOf(device, road + "prepare")).Json();
        const Credentials moving = CredentialsOf(moved, "accessToken", "accessSecret");
        const Credentials next =
            CredentialsOf(caller.PostSigned(moving, road + "finalize").Json(), "token", "secret");
        EXPECT_NE(caller.LogIn(next).Token, "");
        return next;
    };
    const Credentials first = caller.Register(), stranger = caller.LogIn(caller.Register());
    const Caller::Fields kept = codeOf(first, "accountIntegrate/phoneToLumex/prepare");
    const Credentials second = move(first);
    EXPECT_EQ(caller.PostSigned(stranger, "accountIntegrate/lumexToPhone/preview", kept).Json()["status"],
              12003);
    move(second);
    for (const Credentials& device : {first, second})
        EXPECT_EQ(caller.GetSigned(device, "auth/getPhoneAccessToken").Body, "intentionInvalidCredentials");
}

TEST_F(AccountTest, ClosedAccountCannotLogIn) {
    const Credentials device = caller.Register(), player = caller.LogIn(device);
    const auto close = [&] {
        return caller.PostSigned(player, "user/requestAccountDeletion", {{"inputKeyWord", "a1b2"}}).Json();
    };
    EXPECT_EQ(close()["status"], 1000);
    EXPECT_EQ(close()["status"], 19001);
    EXPECT_EQ(caller.PostSigned(player, "user/login").Status, 401);
    EXPECT_EQ(caller.GetSigned(device, "auth/getPhoneAccessToken").Body, "intentionInvalidCredentials");
}

TEST_F(AccountTest, ClosedAccountCannotBeMoved) {
    const Credentials leaving = caller.LogIn(caller.Register()), other = caller.LogIn(caller.Register());
    const std::string road = "accountTransfer/phoneToPhone/";
    const Json::Value code = caller.PostSigned(leaving, road + "prepare", {{"password", "secret-1"}}).Json();
    const Caller::Fields fields{{"id", code["id"].asString()}, {"password", "secret-1"}};
    EXPECT_EQ(caller.PostSigned(other, road + "preview", fields).Json()["status"], 1000);
    caller.PostSigned(leaving, "user/requestAccountDeletion", {{"inputKeyWord", "a1b2"}});
    for (const char* step : {"preview", "execute"})
        EXPECT_EQ(caller.PostSigned(other, road + step, fields).Json()["status"], 12001) << step;
}

TEST_F(AccountTest, ClosedAccountLeavesFriendLists) {
    const Credentials leaving = caller.LogIn(caller.Register()), staying = caller.LogIn(caller.Register());
    const auto friendsAfter = [&](const Credentials& player, const std::string& route,
                                  const Credentials& other) {
        return caller.PostSigned(player, route, {{"userCds", other.UserId}}).Json()["friends"].size();
    };
    const auto before = friendsAfter(staying, "friend/getFriendData", leaving);
    EXPECT_EQ(friendsAfter(staying, "friend/apply", leaving), before + 1);
    friendsAfter(leaving, "friend/approve", staying);
    caller.PostSigned(leaving, "user/requestAccountDeletion", {{"inputKeyWord", "a1b2"}});
    EXPECT_EQ(friendsAfter(staying, "friend/getFriendData", leaving), before);
}

} // namespace
