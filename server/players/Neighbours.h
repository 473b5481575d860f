#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Server {

class Accounts;
class Database;
class MasterData;
class StartingBelongings;
class Player;

constexpr int64_t FirstPlayer = 100'000'000; // lower ids belong to the server's own players

// The server's own players, so that nobody starts in an empty world. Their names and levels are in the
// crowd's table, their towns in a file of their own. Each new player has some of them as friends, and friend
// requests from others.
class Neighbours {
public:
    explicit Neighbours(std::filesystem::path file) : m_file(std::move(file)) {}

    // Creates their accounts, belongings and towns; later calls change nothing.
    void CreateMissing(Database& database, Accounts& accounts, MasterData& master,
                       const StartingBelongings& belongings, const std::string& date) const;

    void AddAsFriends(Player& newcomer, const std::string& date) const;

private:
    std::filesystem::path m_file;
};

std::vector<int64_t> NeighbourIds(Database& database);

} // namespace Server
