#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// What the tables say of a quest.
const Json::Value& QuestRow(Call& call, int questId);

// How far the player has come with each quest that is open to him: the list "quests", oldest first, with the
// counts of today.

// Starts a new day's counts and adds what has opened by now, which is given back; the reply tells of it in a
// way of its own.
Json::Value OpenQuests(Call& call);

// Whether an area of the table "QuestArea" lies within its days and hours.
bool IsAreaOpen(Call& call, const Json::Value& area);

// The record of a quest that may be played now. One that is locked, closed or played often enough today
// refuses the call. Change it with the list's other records: through "ChangeUnsent", told as "updateQuests".
Json::Value& QuestToPlay(Call& call, int questId);

// The same for clears by ticket: the quest must allow them, and the player have earned all three marks.
Json::Value& QuestToSkip(Call& call, int questId, int count);

// Refuses a win that its day has no room for: clears by ticket may have used it up while somebody fought. Who
// began before midnight has won on the day before.
void CheckDayHasRoom(Call& call, int questId);

// Takes what it costs with today's campaigns. That is gone, however the battle ends.
void PayForQuest(Call& call, int questId, int times = 1);

} // namespace Server
