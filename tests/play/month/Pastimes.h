#pragma once

#include "tests/play/month/Regular.h"

namespace Play {

// What there is to do in a visit. Each goes on until nothing is left of it for now.
void GoThroughTown(Regular& me); // silver, hearts and ideas
void MeetFriends(Regular& me);
void WatchVideos(Regular& me);
void TakeRewards(Regular& me); // of missions and of the pass, and all that waits in the present box but food
bool Eat(Regular& me);         // what it holds of that, one at a time
void SendOut(Regular& me);     // on explorations, and welcome who is back
void Scout(Regular& me);       // crystals are saved for ten at once
void TradeIn(Regular& me);     // medals for something useful
void Vote(Regular& me);
void Strengthen(Regular& me);
void VisitSmith(Regular& me);

void FightInArena(Regular& me);
void FightRaid(Regular& me);
void GoIntoLabyrinth(Regular& me);
void FightEventBoss(Regular& me);

} // namespace Play
