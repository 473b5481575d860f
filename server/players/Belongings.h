#pragma once

#include <json/value.h>
#include <string>
#include <vector>

namespace Server {

struct Call;

// Each of these refuses the call when the player has too little.
void SpendGems(Call& call, int count);     // the free ones first
void SpendPaidGems(Call& call, int count); // only those
void SpendGold(Call& call, int count);
void SpendGachaPoints(Call& call, int count);
void SpendItem(Call& call, int itemId, int count);

// Gives the player what a reward, a present or a draw names: a kind of thing, as items have it (100 gems, 200
// gold, 500 a character ...), its id and how many. The codes of new characters and pieces of equipment come
// back. Food waits in the present box, as it is eaten when it is taken out.
//
// A character brings its own special skill. One that the player has already comes as a limit break and a copy
// of that skill.
std::vector<std::string> Receive(Call& call, int itemKind, int id, int count);

void BreakLimit(Call& call, Json::Value& character); // as far as it can
int MostLimitBreaks(Call& call, const Json::Value& character);
void LearnSkill(Call& call, const std::string& characterCd, int position, int skillId, int rarity);

} // namespace Server
