#pragma once

#include "engine/data/Json.h"

#include <string>

namespace Core::Network {

// Writes what the server answered into the log: credentials are blanked out, and of account moves nothing is
// told but that they were answered.
void LogReply(const std::string& name, const Engine::Json& reply);

} // namespace Core::Network
