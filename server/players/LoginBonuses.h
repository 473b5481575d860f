#pragma once

namespace Server {

struct Call;

// Login bonus sheets. On each day that the player logs in, each sheet gives its next reward.

// Gives today's rewards and lists the sheets in the reply as "loginBonus". A reward stays marked as new until
// this call has sent it: one from a sheet bought in the shop is given before the home screen can show it.
void SendLoginBonuses(Call& call);
void GiveLoginBonuses(Call& call); // the same, but the rewards stay marked as new

// For sheets sold in the shop, identified by their open_condition_id. A finished sheet can be bought again.
bool IsSheetRunning(Call& call, int conditionId);
void BeginSheet(Call& call, int conditionId); // its first day is today

} // namespace Server
