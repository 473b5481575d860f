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

// The parameters of a request are written like {{"characterCd", cd}, {"count", 3}} and sent in this order.
struct RequestParameter {
    std::string Name, Value;
    bool IsSendable = true;

    RequestParameter(std::string name, std::string value) : Name(std::move(name)), Value(std::move(value)) {}
    RequestParameter(std::string name, const char* value) : Name(std::move(name)), Value(value) {}
    template <std::integral Integer> RequestParameter(std::string name, Integer value)
        : Name(std::move(name)), Value(std::to_string(value)) {}
    // Codes of characters, equipment etc. are sent as "A,B,C". If a code contains a comma, it can't be sent.
    RequestParameter(std::string name, const std::vector<std::string>& codes);
};
using RequestParameters = std::vector<RequestParameter>;

// A request to the game's server. One of the three callbacks is set.
struct RequestModel {
    using TextCallback = std::function<void(int32_t status, const std::vector<Engine::Json>& replies)>;
    // The reply may be a missing value.
    using ObjectCallback = std::function<void(int32_t status, const Engine::Json& reply)>;
    using BinaryCallback = std::function<void(int32_t status, std::string_view bytes)>;

    std::string ApiCategory; // "user", "accountTransfer/phoneToPhone"
    std::string ApiFunction; // "getUserData"
    bool IsAuth = true;      // signed; if synchronous, waits until a session is ready
    ConnectionMethod MethodType = ConnectionMethod::POST;
    RequestParameters Param;
    bool IsAsync = false; // starts at once, in parallel with others
    TextCallback CbForText;
    ObjectCallback CbForObject;
    BinaryCallback CbForBinary;

    // Called instead if the request is dropped because another one has failed, and the player plays on.
    std::function<void()> Dropped{};

    // Sent as the signature's nonce. It identifies the request if it is sent again, so that the server
    // executes it only once. Generated if empty.
    std::string Id{};
    bool IsRetried = false; // because its reply was broken

    bool IsBinary() const { return static_cast<bool>(CbForBinary); }
};

} // namespace Core::Network
