#pragma once

#include <json/value.h>

#include <string>
#include <vector>

namespace Server {

struct Call;

// Each of these refuses the call when the player has too little.
void SpendGems(Call& call, int count); // the free ones first
void SpendGold(Call& call, int count);
void SpendItem(Call& call, int itemId, int count);
void Spend(Call& call, int itemKind, int id, int count); // a price, in the terms of Receive

// Gives the player what a reward, a present or a draw names: a kind of thing, as items have it (100 gems, 200
// gold, 500 a character ...), its id and how many. The codes of new characters and pieces of equipment come
// back. Food waits in the present box, as it is eaten when it is taken out.
//
// A character brings its own special skill. One that the player has already comes as a limit break and a copy
// of that skill.
std::vector<std::string> Receive(Call& call, int itemKind, int id, int count);

struct Reward {
    int Kind, Id, Count;
};

// What the five places of a row hold: "item1_kind", "item1_id" and "item1_amount", or "itemKind1" ...
std::vector<Reward> RewardsIn(const Json::Value& row);

void BreakLimit(Call& call, Json::Value& character); // as far as it can
int MostLimitBreaks(Call& call, const Json::Value& character);
void LearnSkill(Call& call, const std::string& characterCd, int position, int skillId, int rarity);

} // namespace Server
