#pragma once

#include <string>
#include <vector>

namespace Server {

struct Call;

// The actions that missions and the tasks of the battle pass count: the column "mission_achieve" of their
// tables.
enum class PlayerAction {
    NewDay = 110,
    Greeting = 213,
    QuestPlayed = 301, // any, won or lost
    ArenaFought = 302,
    RaidFought = 303,
    SpecialQuestPlayed = 311, // any except a main quest; counted by area
    EventBossFought = 313,    // counted by area
    MainQuestWon = 321,
    HardQuestWon = 331,
    DailyQuestWon = 341,
    LimitedQuestWon = 351,
    EventQuestWon = 362,    // counted by area
    EventBossDamage = 363,  // counted by area
    EventQuestPlayed = 364, // counted by area
    Draw = 402,             // counts each character or piece drawn
    Crafting = 450,
    LevelsRaised = 501,
    Awakening = 503,
    SkillRaised = 504,
    VideoWatched = 702,
};

// Counts something the player has done. Call it only where that happens. If it advances a mission, the list
// "missions" is sent with the reply:
//
//     Count(call, PlayerAction::Draw, 10);
//
// For quests counted by area, "of" is the area. Missions with a value in the column "mission_condition" count
// only actions with the same "of".
void Count(Call& call, PlayerAction action, int times = 1, int of = 0);

// Updates the list "missions": for a new day, for events that have begun or ended, and for missions that
// depend on the player's state, such as levels and friends. When a day or an event ends, rewards that were
// earned but not collected go to the present box.
void UpdateMissions(Call& call);

// Gives the rewards of completed missions, which then go on to their next steps. A mission that is no longer
// in the list was already paid.
void ReceiveMissions(Call& call, const std::vector<std::string>& codes);

// Counts a video watched for this mission. It counts for all missions that ask for a video.
void WatchForMission(Call& call, int groupId, int missionId);

} // namespace Server
