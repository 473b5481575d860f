#pragma once

#include <string>

namespace Server {

struct Call;

// Where one of the player's characters is, by its code.
bool IsInDeck(Call& call, const std::string& characterCd); // in a deck of any kind that hasn't expired
bool IsAway(Call& call, const std::string& characterCd);   // on an expedition

} // namespace Server
