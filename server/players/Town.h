#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// The sum of what the player's facilities add to an effect, given by its number: 1003 is maximum stamina.
int FacilityEffect(Call& call, int effect);

// The gold that the town makes per hour, and how much of it can pile up.
struct GoldProduction {
    int64_t PerHour = 0, Stock = 0;
};
GoldProduction GoldProductionOf(Call& call);

// Builds a facility on a free plot for its type, within the town's current size. Returns null if there is
// none, or if the player already has that facility.
const Json::Value* BuildFacility(Call& call, int facilityId);
void BuildForStory(Call& call); // builds what cleared quests bring, by the table "StageFacility"
void GrowFacility(Call& call, int facilityId, int exp);
bool CanGrow(Call& call, int facilityId); // also true if it isn't built yet

// The levels that the town gains through new residents. The reply lists facilities built or upgraded by them.
struct TownGrowth {
    int PopulationLevels = 0, TownLevels = 0;
};
TownGrowth AddResidents(Call& call, int count);

// What a character in the town offers the player.
enum class TownOffer { Nothing = 0, Heart = 1, Building = 3, Skill = 4, Recipe = 5 };

// Updates which characters walk in the town and what each of them offers.
void RefreshTownUnits(Call& call);

} // namespace Server
