#pragma once

#include <string>
#include <vector>

namespace Server {

struct Call;

// What missions and the tasks of the pass count: the column "mission_achieve" of their tables.
enum class Deed {
    NewDay = 110,
    Greeting = 213,
    QuestPlayed = 301, // any, won or lost
    ArenaFought = 302,
    RaidFought = 303,
    SpecialQuestPlayed = 311, // of a weekday, some hours or an event; of: its area
    EventBossFought = 313,
    MainQuestWon = 321,
    HardQuestWon = 331,
    DailyQuestWon = 341,
    LimitedQuestWon = 351,
    EventQuestWon = 362, // of: its area
    EventBossDamage = 363,
    EventQuestPlayed = 364,
    Draw = 402, // each character or piece that comes of it
    Crafting = 450,
    LevelsRaised = 501,
    Awakening = 503,
    SkillRaised = 504,
    VideoWatched = 702,
};

// The player has done something. Called where it happens, and only there; the missions that want it go back
// with the reply:
//
//     Count(call, Deed::Draw, 10);
//
// Some missions want it of one thing alone, whose id their column "mission_condition" names.
void Count(Call& call, Deed deed, int times = 1, int of = 0);

// Brings the list "missions" up to date: a new day, events that have come or gone, and what the player's
// belongings tell by themselves, levels and friends for instance. What was earned and never taken waits in
// the present box.
void UpdateMissions(Call& call);

// Gives the rewards of those that are done, and goes on to their next steps. One that is no longer there has
// been paid before.
void ReceiveMissions(Call& call, const std::vector<std::string>& codes);

// A video was watched for this one; it counts for all that want one.
void WatchForMission(Call& call, int groupId, int missionId);

} // namespace Server
