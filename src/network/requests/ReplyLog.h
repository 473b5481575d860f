#pragma once

#include "engine/data/Json.h"

#include <string>

namespace Core::Network {

// Logs a reply of the server, without credentials. Replies to account transfers are blanked out completely.
void LogReply(const std::string& name, const Engine::Json& reply);

} // namespace Core::Network
