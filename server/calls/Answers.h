#pragma once

#include "server/storage/Database.h"

#include <optional>
#include <string>

namespace Server {

// What one player was last told about things done. A game that has not heard the answer sends its request
// again under the same name, and must get that answer, not the same thing done twice.
class Answers {
public:
    Answers(Database& database, int64_t userId) : m_database(database), m_userId(userId) {}

    std::optional<std::string> Find(const std::string& request);
    void Keep(const std::string& request, const std::string& reply);

private:
    Database& m_database;
    int64_t m_userId;
};

} // namespace Server
