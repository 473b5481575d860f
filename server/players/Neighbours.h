#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Server {

class Accounts;
class Database;
class MasterData;
class NewPlayer;
class Player;

constexpr int64_t FirstPlayer = 100'000'000; // below are those who came with the game

// Players of the server's own, so that nobody comes into an empty world. Who they are stands among the crowd,
// and in a file of their own where they live. They know each newcomer: some are friends already, others ask
// to become one.
class Neighbours {
public:
    explicit Neighbours(std::filesystem::path file) : m_file(std::move(file)) {}

    // They live like everyone, once they have moved in; later calls change nothing.
    void MoveIn(Database& database, Accounts& accounts, MasterData& master, const NewPlayer& belongings,
                const std::string& date) const;

    void Meet(Player& newcomer, const std::string& date) const;

private:
    std::filesystem::path m_file;
};

std::vector<int64_t> NeighbourIds(Database& database);

} // namespace Server
