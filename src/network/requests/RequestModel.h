#pragma once

#include "engine/data/Json.h"

#include <concepts>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Core::Network {

enum class ConnectionMethod : int32_t { GET = 0, POST = 1 };

// What a request asks with, in this order: {{"characterCd", cd}, {"count", 3}}
struct RequestParameter {
    std::string Name, Value;
    bool IsSendable = true;

    RequestParameter(std::string name, std::string value) : Name(std::move(name)), Value(std::move(value)) {}
    RequestParameter(std::string name, const char* value) : Name(std::move(name)), Value(value) {}
    template <std::integral Integer> RequestParameter(std::string name, Integer value)
        : Name(std::move(name)), Value(std::to_string(value)) {}
    // Codes of characters, equipment ... go as "A,B,C". With a comma in one, it can't be sent.
    RequestParameter(std::string name, const std::vector<std::string>& codes);
};
using RequestParameters = std::vector<RequestParameter>;

// One request on its way to the game's server. Of the three callbacks one is set.
struct RequestModel {
    using TextCallback = std::function<void(int32_t status, const std::vector<Engine::Json>& replies)>;
    using ObjectCallback = std::function<void(int32_t status, const Engine::Json& reply)>; // may be missing
    using BinaryCallback = std::function<void(int32_t status, std::string_view bytes)>;

    std::string ApiCategory; // "user", "accountTransfer/phoneToPhone"
    std::string ApiFunction; // "getUserData"
    bool IsAuth = true;      // signed, and only while a session is ready
    ConnectionMethod MethodType = ConnectionMethod::POST;
    RequestParameters Param;
    bool IsAsync = false; // starts at once, beside others
    TextCallback CbForText;
    ObjectCallback CbForObject;
    BinaryCallback CbForBinary;

    // Called instead of the others when it was dropped behind another's failure and the player plays on.
    std::function<void()> Dropped{};

    // The same however often it is sent: the server does nothing twice. Without one it gets its own.
    std::string Id{};
    bool IsAskedAgain = false; // its reply was broken

    bool IsBinary() const { return static_cast<bool>(CbForBinary); }
};

} // namespace Core::Network
