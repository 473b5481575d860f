#pragma once

#include "server/storage/Database.h"

#include <optional>
#include <string>

namespace Server {

// The latest replies to one player's requests that changed something. If a reply gets lost, the game repeats
// the request with the same nonce. It then gets the stored reply, and nothing is done twice.
class Answers {
public:
    Answers(Database& database, int64_t userId) : m_database(database), m_userId(userId) {}

    std::optional<std::string> Find(const std::string& nonce);
    void Keep(const std::string& nonce, const std::string& reply);

private:
    Database& m_database;
    int64_t m_userId;
};

} // namespace Server
