#pragma once

#include <filesystem>
#include <string>

namespace Server {

class Player;

// What a player has who knows the game's first steps: a file for each list or record, NAME.json, in the forms
// of the game's replies. The folder first-steps/ holds what is different before: members of a record, or a
// whole list. A text that begins with @ stands for a code of the player's own ("@aria"), the same one
// wherever it occurs; "@now" is the time of registration.
class NewPlayer {
public:
    explicit NewPlayer(std::filesystem::path folder) : m_folder(std::move(folder)) {}

    void Equip(Player& player, const std::string& date, bool isBeforeFirstSteps = false) const;

private:
    std::filesystem::path m_folder;
};

} // namespace Server
