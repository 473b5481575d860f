#pragma once

namespace Server {

struct Call;

// Login bonus sheets. On each day that the player logs in, each sheet gives its next reward.

// Gives today's rewards and lists the sheets in the reply as "loginBonus", for the home screen. Rewards that
// were new are no longer marked as new after this.
void SendLoginBonuses(Call& call);
// The same for purchases in the shop: the rewards stay marked as new until the home screen has shown them.
void GiveLoginBonuses(Call& call);

// For sheets sold in the shop, identified by their open_condition_id. A finished sheet can be bought again.
bool IsSheetRunning(Call& call, int conditionId);
void BeginSheet(Call& call, int conditionId); // its first day is today

} // namespace Server
