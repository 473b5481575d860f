#pragma once

#include <string>

namespace Server {

struct Call;

// Where a character of the player's is, by its code.
bool IsInDeck(Call& call, const std::string& characterCd); // of any kind, and bound to it now
bool IsAway(Call& call, const std::string& characterCd);   // on an expedition

} // namespace Server
