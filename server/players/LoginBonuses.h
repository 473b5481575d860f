#pragma once

namespace Server {

struct Call;

// Sheets of login bonuses: a day of each for every day that the player comes.

// Gives what today brings and tells of it as "loginBonus". Asked again, it tells the same and gives nothing.
void GiveLoginBonuses(Call& call);

// The shop sells sheets as well, by the condition that opens them. One that has run out can be bought again.
bool IsSheetRunning(Call& call, int conditionId);
void BeginSheet(Call& call, int conditionId); // its first day is today

} // namespace Server
