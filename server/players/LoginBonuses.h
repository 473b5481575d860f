#pragma once

namespace Server {

struct Call;

// Sheets of login bonuses: a day of each for every day that the player comes.

// Gives what today brings, and tells of all sheets as "loginBonus". Whatever was given counts as received
// until the game has asked for it here and shown it: a sheet from the shop begins before home can greet.
void TellLoginBonuses(Call& call);
void GiveLoginBonuses(Call& call); // the same, while nobody can show them yet

// The shop sells sheets as well, by the condition that opens them. One that has run out can be bought again.
bool IsSheetRunning(Call& call, int conditionId);
void BeginSheet(Call& call, int conditionId); // its first day is today

} // namespace Server
