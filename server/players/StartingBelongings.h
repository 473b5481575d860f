#pragma once

#include <filesystem>
#include <string>

namespace Server {

class Player;

// What a player owns after the tutorial: a file for each list or record, NAME.json, in the format of the
// game's replies. The folder first-steps/ holds what is different before the tutorial: members of a record,
// or a whole list. A text that begins with @ ("@aria") is replaced by a new code, the same one wherever it
// occurs; "@now" is the time of registration.
class StartingBelongings {
public:
    explicit StartingBelongings(std::filesystem::path folder) : m_folder(std::move(folder)) {}

    void Equip(Player& player, const std::string& date, bool isBeforeTutorial = false) const;

private:
    std::filesystem::path m_folder;
};

} // namespace Server
