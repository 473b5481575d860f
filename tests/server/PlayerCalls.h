#pragma once

#include "Places.h"
#include "server/GameServer.h"
#include "tests/TestDay.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

// A new player on a server of their own. Call() sends a request as their game would:
//
//     Call("gacha/play", {{"gachaId", "101"}})["status"]
class PlayerCallsTest : public testing::Test {
protected:
    Json::Value Call(const std::string& route, const Caller::Fields& fields = {{"dummy", "dummy"}}) const {
        return caller.PostSigned(player, route, fields).Json();
    }

    Server::GameServer server{{.Content = VELMORA_SOURCE_DIR "/content",
                               .Consumers = {{"ck", "c&s"}},
                               .AccessLifetime = 1'000'000'000,
                               .Now = TestDay}};
    Caller caller{server.Port()};
    Credentials player = caller.LogIn(caller.Register());
};
