#pragma once

#include <json/value.h>

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Server {

struct Call;

// About forty simulated players, from the table crowd/CrowdPlayer. Their progress is not stored: how far they
// have come and how often they have played is computed from the clock. So they go on playing while the player
// is away, and a call takes no longer after a long absence.

struct CrowdPlayer {
    int64_t Id;
    std::string Name, Message;
    int Level;     // their rank, and the level of their best characters
    int LeaderId;  // a character_id
    int Attribute; // their favourite
    int VisitsPerDay;
    int Talent; // from 1 to 100; it never changes
};

std::vector<CrowdPlayer> Crowd(Call& call); // at their current level
std::optional<CrowdPlayer> FindInCrowd(Call& call, const std::string& userCd);
void Describe(const CrowdPlayer& player, Json::Value& entry); // like Describe for real players

int64_t LastVisit(const CrowdPlayer& player, int64_t until); // when the last visit before this time began

// Counts the visits between two times. Each visit is long enough for a few battles.
int VisitsBetween(const CrowdPlayer& player, int64_t from, int64_t until);

// Returns the ids of the characters in a player's party. Each group of five includes a front fighter and a
// healer. The first five are the best, with the leader among them.
std::vector<int> PartyOf(Call& call, const CrowdPlayer& player, size_t size);

// The strength of a party without its equipment, for finding opponents of about equal strength.
int MightOf(Call& call, const CrowdPlayer& player, size_t size);
int MightOf(Call& call, const Json::Value& characters);

// Returns the party with everything that makes it strong: "characters", "equipments", "proficiencies",
// "equipSkills" and "facilities", in the format of the game's replies.
Json::Value DeckDataOf(Call& call, const CrowdPlayer& player, size_t size);
Json::Value DeckDataOf(Call& call, const CrowdPlayer& player, const std::vector<int>& party);

} // namespace Server
