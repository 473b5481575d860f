#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// The quest's row in the table QuestMain.
const Json::Value& QuestRow(Call& call, int questId);

// The list "quests" has the player's progress in each opened quest and today's counts, oldest quest first.

// Resets the daily counts on a new day, adds the quests that have opened by now, and returns those. Reporting
// them in the reply is up to the caller.
Json::Value OpenQuests(Call& call);

// Whether an area of the table "QuestArea" is open on this day and at this hour.
bool IsAreaOpen(Call& call, const Json::Value& area);

// Returns the record of a quest that can be played now. Refuses the call if the quest is locked, closed or at
// its daily limit. The list was opened with "ChangeUnsent", so report changes as "updateQuests".
Json::Value& QuestToPlay(Call& call, int questId);

// The same for clears by ticket, which the quest must allow. The player must have all three of its stars.
Json::Value& QuestToSkip(Call& call, int questId, int count);

// Refuses a win beyond the quest's daily limit, which clears by ticket may have used up during the battle. A
// battle that began before midnight counts for the day before.
void CheckDailyLimit(Call& call, int questId);

// Charges what the quest costs with today's campaigns. Nothing is refunded, however the battle ends.
void PayForQuest(Call& call, int questId, int times = 1);

} // namespace Server
