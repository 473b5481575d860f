#pragma once

#include <json/forwards.h>

#include <string>

namespace Server {

// The value in MessagePack, each number in its shortest form.
std::string ToMessagePack(const Json::Value& value);

} // namespace Server
