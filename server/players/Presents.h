#pragma once

#include <string>
#include <vector>

namespace Server {

struct Call;
struct Reward;

// Why a present comes: what the box says of it, by the table present/Reason.
enum class Reason {
    LoginBonus = 2,
    Mission = 3,
    NoRoomLeft = 4,
    Scouting = 6,
    Exchanged = 7,
    Bought = 8,
    Arena = 9,
    Raid = 10,
    Pass = 12,
    Video = 13,
    Greeting = 15,
    Expedition = 23,
    UntilWanted = 24,
    SkillGivenUp = 25,
};

// Puts something into the player's present box and tells the game of it as new. The kind is one of items'
// (see Belongings.h); what the reason's words leave open stands in the last text, "a,b". What was paid for,
// refreshes, or is kept until it is wanted waits for ever.
void SendPresent(Call& call, int itemKind, int id, int count, Reason reason,
                 const std::string& parameters = {});
void SendPresents(Call& call, const std::vector<Reward>& rewards, Reason reason);

// What has run out leaves the box, and of what was received only the latest stays: the whole list travels
// with every login.
void TidyPresents(Call& call);

} // namespace Server
