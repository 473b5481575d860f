#pragma once

#include <json/value.h>

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Server {

struct Call;

// Some forty others who play here as well: the table crowd/CrowdPlayer. Nothing of them is stored. How far
// they have come, and how often they have played, follows from the clock, so they go on while the player is
// away, and what it costs to ask doesn't depend on how long that was.

struct CrowdPlayer {
    int64_t Id;
    std::string Name, Message;
    int Level;     // their rank, and the level of their best characters
    int LeaderId;  // as a character's number
    int Attribute; // that they like best
    int VisitsOfADay;
    int Talent; // from 1 to 100; it never changes
};

std::vector<CrowdPlayer> Crowd(Call& call); // as the player meets them now
std::optional<CrowdPlayer> FindInCrowd(Call& call, const std::string& userCd);
void Describe(const CrowdPlayer& player, Json::Value& entry); // as Describe does for anybody else

int64_t LastVisit(const CrowdPlayer& player, int64_t until); // when it began

// How often somebody has come to play from one moment to the other. A visit is good for some battles.
int VisitsBetween(const CrowdPlayer& player, int64_t from, int64_t until);

// Whom somebody takes along, as characters' numbers: in each five somebody who stands in front and somebody
// who heals. The first five are the best, with the leader among them.
std::vector<int> PartyOf(Call& call, const CrowdPlayer& player, size_t size);

// How strong a party is, without what it wears: to find somebody of about the same might.
int MightOf(Call& call, const CrowdPlayer& player, size_t size);
int MightOf(Call& call, const Json::Value& characters);

// The same with all that makes them strong: "characters", "equipments", "proficiencies", "equipSkills" and
// "facilities", in the forms of the game's replies.
Json::Value StrengthOf(Call& call, const CrowdPlayer& player, size_t size);
Json::Value StrengthOf(Call& call, const CrowdPlayer& player, const std::vector<int>& party);

} // namespace Server
