#pragma once

#include <string>

namespace Server {

struct Call;

// Puts something into the player's present box and tells the game of it as new. The kind is one of items'
// (see Belongings.h), the reason a row of the table "Reason"; what that row leaves open stands in the last
// text, "a,b".
void SendPresent(Call& call, int itemKind, int id, int count, int reason, const std::string& parameters = {});

// What has run out leaves the box, and of what was received only the latest stays: the whole list travels
// with every login.
void TidyPresents(Call& call);

} // namespace Server
