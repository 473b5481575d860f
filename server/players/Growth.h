#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// The growth of characters, according to the tables in "character" and "skill". A character is an entry of
// the list "characters", a skill one of "equipSkills".

const Json::Value& MainRowOf(Call& call, const Json::Value& character);

// The current maximum, which depends on the number of awakenings.
int MaxLevelOf(Call& call, const Json::Value& character);
int MaxLoyaltyOf(Call& call, const Json::Value& character);

// The number of equipment slots. They open with the level, the last one with the fourth awakening.
int EquipmentSlotsOf(Call& call, const Json::Value& character);
int SkillSlotsOf(Call& call, const Json::Value& character); // slots for special skills, opened by level

// Charges today's price. Refuses the call if the maximum would be exceeded.
void RaiseLevel(Call& call, Json::Value& character, int levels);
void Awaken(Call& call, Json::Value& character);

// For characters of simulated players: sets the level for free, with as many awakenings as it takes. Stops at
// the character's maximum.
void GrowTo(Call& call, Json::Value& character, int level);

// Experience beyond the maximum is lost.
void GainExperience(Call& call, Json::Value& character, int exp);
void GainSkillExperience(Call& call, Json::Value& skill, int exp); // refuses the call at the cap

// Adds mastery points for each piece of equipment that the character wears, until it is mastered.
void GainMastery(Call& call, const Json::Value& character, int points);

} // namespace Server
