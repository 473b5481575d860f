#pragma once

#include "server/ServerClock.h"
#include "server/storage/Database.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Server {

struct MovingCode {
    std::string Code; // empty: none holds
    int64_t Expires = 0;
};

// The codes that players carry to another device to have their account there, each good for a week and worth
// nothing without the password that its player chose.
class MovingCodes {
public:
    MovingCodes(Database& database, const ServerClock& clock) : m_database(database), m_clock(clock) {}

    // Takes the place of the player's earlier code of that kind.
    MovingCode Issue(const std::string& kind, int64_t userId, const std::string& password);
    MovingCode Current(const std::string& kind, int64_t userId);

    // Whose code it is, if it still holds and the password is right.
    std::optional<int64_t> Open(const std::string& kind, const std::string& code,
                                const std::string& password);

    // The account has moved, and all its codes end: whoever had it before knows their passwords.
    void MarkUsed(int64_t userId);

private:
    Database& m_database;
    const ServerClock& m_clock;
};

} // namespace Server
