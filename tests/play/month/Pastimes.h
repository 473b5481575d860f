#pragma once

#include "tests/play/month/Regular.h"

namespace Play {

// The activities of a visit. Each goes on until there is nothing left to do for now.
void GoThroughTown(Regular& me); // collects silver, hearts and ideas
void MeetFriends(Regular& me);
void WatchVideos(Regular& me);
void TakeRewards(Regular& me); // from missions, the pass and the present box, except food
bool Eat(Regular& me);         // one item of food from the present box; false when there is none
void SendOut(Regular& me);     // collects finished explorations and starts new ones
void Scout(Regular& me);       // saves crystals until they pay for ten at once
void TradeIn(Regular& me);     // medals for something useful
void Vote(Regular& me);
void Strengthen(Regular& me);
void VisitSmith(Regular& me);

void FightInArena(Regular& me);
void FightRaid(Regular& me);
void GoIntoLabyrinth(Regular& me);
void FightEventBoss(Regular& me);

} // namespace Play
