#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// How the player's characters grow, by the tables of the categories "character" and "skill". A character is
// an entry of the list "characters", a skill one of "equipSkills".

const Json::Value& MainRowOf(Call& call, const Json::Value& character);

// Caps at its awakening count.
int MaxLevelOf(Call& call, const Json::Value& character);
int MaxLoyaltyOf(Call& call, const Json::Value& character);

// How many pieces of equipment it can wear. The places open with its level, the last one with an awakening.
int EquipmentPlacesOf(Call& call, const Json::Value& character);
int SkillPlacesOf(Call& call, const Json::Value& character); // for special skills, open by its level as well

// Against today's price. Levels beyond the cap refuse the call.
void RaiseLevel(Call& call, Json::Value& character, int levels);
void Awaken(Call& call, Json::Value& character);

// For characters that have grown elsewhere: awakened as often as it takes, as far as they can at all.
void GrowTo(Call& call, Json::Value& character, int level);

// What goes beyond the cap is lost.
void GainExperience(Call& call, Json::Value& character, int exp);
void GainSkillExperience(Call& call, Json::Value& skill, int exp); // refuses the call at the cap

// Whatever a character wears becomes more familiar to it, until it has mastered it.
void LearnArts(Call& call, const Json::Value& character, int points);

} // namespace Server
