#pragma once

#include <json/value.h>

#include <string>
#include <vector>

namespace Server {

struct Call;

// Throws if a price is negative, because it would pay the player again and again.
void CheckPrice(int price);

// Each of these refuses the call when the player has too little.
void SpendGems(Call& call, int count); // the free ones first
void SpendGold(Call& call, int count);
void SpendItem(Call& call, int itemId, int count);
void Spend(Call& call, int itemKind, int id, int count); // pays a price of any kind; see Receive

// Gives the player a reward, a present or a drawn item. itemKind is an ItemKind (100 gems, 200 gold, 500 a
// character ...). Returns the codes of new characters and pieces of equipment. Potions go to the present box,
// because taking them out of it uses them.
//
// A new character comes with its own special skill. A character that the player already has becomes a limit
// break and a copy of that skill.
std::vector<std::string> Receive(Call& call, int itemKind, int id, int count);

struct Reward {
    int Kind, Id, Count;
};

// Returns the rewards in a row, at most five: "item1_kind", "item1_id" and "item1_amount", or "itemKind1" ...
std::vector<Reward> RewardsIn(const Json::Value& row);

void BreakLimit(Call& call, Json::Value& character); // up to the character's maximum
int MaxLimitBreaks(Call& call, const Json::Value& character);
void LearnSkill(Call& call, const std::string& characterCd, int position, int skillId, int rarity);

} // namespace Server
