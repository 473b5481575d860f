#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// What the player's facilities add to an effect, by its number: 1003 is the most stamina.
int FacilityEffect(Call& call, int effect);

// Silver that the town makes in an hour, and how much of it waits at most.
struct GoldProduction {
    int64_t AnHour = 0, Stock = 0;
};
GoldProduction ProduceOf(Call& call);

// Builds one on a free plot that is large enough; null when there is none, or the player has it.
const Json::Value* BuildFacility(Call& call, int facilityId);
void BuildForStory(Call& call); // what the cleared quests bring, by the table "StageFacility"
void GrowFacility(Call& call, int facilityId, int exp);
bool CanGrow(Call& call, int facilityId); // also from nothing

// New people, and the levels that the town reaches by them. Buildings that come or grow with a level are
// listed in the reply.
struct TownGrowth {
    int PopulationLevels = 0, TownLevels = 0;
};
TownGrowth WelcomePeople(Call& call, int count);

// What somebody in the town has for the player.
enum class TownOffer { Nothing = 0, Heart = 1, Building = 3, Skill = 4, Recipe = 5 };

// Who walks in the town, and what each has for the player by now.
void RefreshTownUnits(Call& call);

} // namespace Server
