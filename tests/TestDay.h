#pragma once

#include "server/ServerClock.h"

constexpr int64_t Day = 24 * 3600;

// When tests of calls begin: on a Wednesday in May, whatever today is, for the calendar changes prices and
// gifts.
inline const int64_t TestDay = Server::ServerClock::ReadDate("20270512100000");
