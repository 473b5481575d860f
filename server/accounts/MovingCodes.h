#pragma once

#include "server/ServerClock.h"
#include "server/storage/Database.h"

#include <cstdint>
#include <optional>
#include <string>

namespace Server {

struct MovingCode {
    std::string Code; // empty: there is no valid code
    int64_t Expires = 0;
};

// Codes with which players move their account to another device. Each is valid for a week, and only together
// with the password that the player chose for it.
class MovingCodes {
public:
    MovingCodes(Database& database, const ServerClock& clock) : m_database(database), m_clock(clock) {}

    // Takes the place of the player's earlier code of that kind.
    MovingCode Issue(const std::string& kind, int64_t userId, const std::string& password);
    MovingCode Current(const std::string& kind, int64_t userId);

    // Returns the owner of a code that is still valid, if the password is right.
    std::optional<int64_t> Open(const std::string& kind, const std::string& code,
                                const std::string& password);

    // Ends all codes of an account that has moved, because its previous owner knows their passwords.
    void MarkUsed(int64_t userId);

private:
    Database& m_database;
    const ServerClock& m_clock;
};

} // namespace Server
