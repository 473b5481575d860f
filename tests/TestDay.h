#pragma once

#include "server/ServerClock.h"

using Server::Day;

// The time at which tests with a server, but without the game's screens, begin: a fixed Wednesday in May, as
// prices and gifts depend on the date.
inline const int64_t TestDay = Server::ServerClock::ReadDate("20270512100000");
