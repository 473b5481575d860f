#include "server/players/Town.h"

#include "engine/text/IntegerList.h"
#include "server/calls/Call.h"
#include "server/players/Growth.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace Server {

namespace {

// Types of facilities
constexpr int Arena = 4;
constexpr int MakesGold = 100;
constexpr int RaisesValues = 101;

// Plots of the table TownMapSetting
constexpr int SmallPlot = 1;
constexpr int LargePlot = 2;

constexpr size_t MaxWalkers = 30;
constexpr int64_t TimePerRound = 6 * Hour; // how often characters make new offers
constexpr int MaxHearts = 8;               // on offer at the same time

// Interpolates between the values at the first and the last level, rounding up.
int ValueAt(int level, int lastLevel, int first, int last) {
    const int steps = std::max(lastLevel - 1, 1);
    return first + ((last - first) * (level - 1) + steps - 1) / steps;
}

} // namespace

int FacilityEffect(Call& call, int effect) {
    int sum = 0;
    for (const Json::Value& facility : call.Player.Read("facilities")) {
        const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facility["facilityId"]);
        if (main["type"].asInt() != RaisesValues) continue;
        const Json::Value& status =
            call.Master.Find("town", "FacilityLevelStatus", "level_effect_type", main["level_effect_type"]);
        const std::vector<int> effects = Engine::IntegersIn(status["type"].asString());
        const std::vector<int> first = Engine::IntegersIn(status["value_min"].asString());
        const std::vector<int> last = Engine::IntegersIn(status["value_max"].asString());
        for (size_t i = 0; i < std::min({effects.size(), first.size(), last.size()}); ++i)
            if (effects[i] == effect)
                sum += ValueAt(facility["level"].asInt(), main["max_level"].asInt(), first[i], last[i]);
    }
    return sum;
}

GoldProduction GoldProductionOf(Call& call) {
    GoldProduction sum;
    for (const Json::Value& facility : call.Player.Read("facilities")) {
        const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facility["facilityId"]);
        if (main["type"].asInt() != MakesGold) continue;
        const Json::Value& row =
            call.Master.Find("town", "FacilityLevelProduce", "level_effect_type", main["level_effect_type"]);
        const int lastLevel = main["max_level"].asInt();
        const int steps = std::min(facility["level"].asInt(), lastLevel) - 1;
        // In single precision, as the game computes it.
        const auto currentValue = [&](const char* first, const char* last) {
            if (lastLevel < 2) return row[last].asInt();
            const float step = static_cast<float>(row[last].asInt() - row[first].asInt()) /
                               static_cast<float>(lastLevel - 1);
            return row[first].asInt() + static_cast<int>(std::ceil(step * static_cast<float>(steps)));
        };
        sum.PerHour += currentValue("per_hour_amount_min", "per_hour_amount_max");
        sum.Stock += currentValue("stock_min", "stock_max");
    }
    return sum;
}

const Json::Value* BuildFacility(Call& call, int facilityId) {
    const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facilityId);
    if (!main.isObject() || call.Player.Find("facilities", "facilityId", facilityId)) return nullptr;
    const int area = main["type"].asInt() == Arena ? LargePlot : SmallPlot;
    for (const Json::Value& plot : call.Master.Table("town", "TownMapSetting")) {
        if (plot["area_id"].asInt() != area || plot["size_rank"] > call.Player.Read("town")["townLevel"])
            continue;
        const Json::Value& built = call.Player.Read("facilities");
        const bool isTaken = std::any_of(built.begin(), built.end(), [&](const Json::Value& facility) {
            return facility["x"] == plot["grid_x"] && facility["y"] == plot["grid_y"];
        });
        if (isTaken) continue;

        Json::Value facility;
        facility["objectCd"] = call.Player.NewCode();
        facility["facilityId"] = facilityId;
        facility["x"] = plot["grid_x"];
        facility["y"] = plot["grid_y"];
        facility["level"] = 1;
        facility["exp"] = 0;
        facility["lastReceiveDate"] = call.Clock.DateText();
        return &call.Player.Change("facilities").append(facility);
    }
    return nullptr;
}

void BuildForStory(Call& call) {
    for (const Json::Value& row : call.Master.Table("stage", "StageFacility"))
        if (const Json::Value* quest = call.Player.Find("quests", "questId", row["quest_id"]);
            quest && (*quest)["clearCount"].asInt() > 0)
            BuildFacility(call, row["facility_id"].asInt());
}

bool CanGrow(Call& call, int facilityId) {
    const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facilityId);
    const Json::Value* facility = call.Player.Find("facilities", "facilityId", facilityId);
    return main.isObject() && (!facility || (*facility)["level"] < main["max_level"]);
}

void GrowFacility(Call& call, int facilityId, int exp) {
    const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facilityId);
    Json::Value& facility = *call.Player.FindToChange("facilities", "facilityId", facilityId);
    facility["exp"] = facility["exp"].asInt() + exp;
    // The rows are in order of their levels, so that the facility can grow by several.
    for (const Json::Value& row : call.Master.Table("town", "FacilityExp")) {
        if (row["exp_type"] != main["exp_type"] || row["level"] != facility["level"]) continue;
        const int needed = row["next_gold"].asInt(); // in spite of its name, experience
        if (needed <= 0 || facility["exp"].asInt() < needed || facility["level"] >= main["max_level"]) return;
        facility["exp"] = facility["exp"].asInt() - needed;
        facility["level"] = facility["level"].asInt() + 1;
    }
}

namespace {

// Raises a facility by a whole level. Returns null if it isn't built or can't grow any more.
const Json::Value* RaiseFacility(Call& call, int facilityId) {
    Json::Value* facility = call.Player.FindToChange("facilities", "facilityId", facilityId);
    if (!facility || !CanGrow(call, facilityId)) return nullptr;
    (*facility)["level"] = (*facility)["level"].asInt() + 1;
    return facility;
}

} // namespace

TownGrowth AddResidents(Call& call, int count) {
    TownGrowth growth;
    const int people = call.Player.Read("town")["population"].asInt() + count;
    call.Player.Change("town")["population"] = people;
    call.Player.Change("town")["lastModifyDate"] = call.Clock.DateText();

    for (const Json::Value& row : call.Master.Table("town", "TownMain")) {
        const bool isNew = row["town_rank"] > call.Player.Read("town")["townLevel"];
        const bool isReached = row["total_rank_exp"].asInt() <= people;
        if (!isNew || !isReached) continue;
        call.Player.Change("town")["townLevel"] = row["town_rank"];
        ++growth.TownLevels;
    }

    for (const Json::Value& row : call.Master.Table("town", "TownPopulation")) {
        const bool isNew = row["population_rank"] > call.Player.Read("town")["populationLevel"];
        const bool isReached = row["total_rank_exp"].asInt() <= people;
        if (!isNew || !isReached) continue;
        call.Player.Change("town")["populationLevel"] = row["population_rank"];
        ++growth.PopulationLevels;
        const int gift = row["gift_facility_id"].asInt();
        if (const Json::Value* built = BuildFacility(call, gift))
            call.Reply["addFacilities"].append(*built);
        else if (const Json::Value* grown = RaiseFacility(call, gift))
            call.Reply["updateFacilities"].append(*grown);
    }
    return growth;
}

namespace {

// One of the player's characters, whether or not it is walking in the town right now.
struct Person {
    const Json::Value* Character; // in the player's list, which doesn't change meanwhile
    TownOffer Offer;
    Json::Value Note; // the number of rounds so far, and of hearts offered in them
};

bool IsPossible(Call& call, const Json::Value& character, TownOffer offer) {
    const Json::Value& main = MainRowOf(call, character);
    switch (offer) {
    case TownOffer::Heart:
        return true;
    case TownOffer::Building:
        return CanGrow(call, main["proposal_facility_id"].asInt());
    case TownOffer::Skill: {
        const Json::Value& skill =
            call.Master.Find("skill", "CharacterSkillMain", "skill_id", main["skill_id"]);
        return character["skillLevel"].asInt() < skill["skill_lv"].asInt(); // skill_lv is the highest
    }
    case TownOffer::Recipe: {
        const int recipe = main["proposal_recipe_id"].asInt();
        return recipe > 0 && !call.Player.Find("equipmentRecipes", "masterId", recipe);
    }
    default:
        return false;
    }
}

// Whether the character's loyalty and limit breaks suffice for this offer. The table "CharacterProposal" has
// a row for each rarity and kind of offer.
bool IsLoyalEnough(Call& call, const Json::Value& character, TownOffer offer) {
    enum ProposalType { Recipe = 1, Building = 2, Skill = 3 };
    const ProposalType type = offer == TownOffer::Recipe     ? Recipe
                              : offer == TownOffer::Building ? Building
                                                             : Skill;
    const Json::Value& rarity = MainRowOf(call, character)["rarity"];
    const auto& conditions = call.Master.Table("character", "CharacterProposal");
    return std::any_of(conditions.begin(), conditions.end(), [&](const Json::Value& row) {
        return row["rarity"] == rarity && row["proposal_type"].asInt() == type &&
               row["require_loyalty_exp"].asInt() <= character["loyalty"].asInt() &&
               row["require_exceed_limit_count"].asInt() <= character["exceedLimitCount"].asInt();
    });
}

// Usually a heart. Every third round, characters who are close enough to the player offer a recipe, a
// building or a skill instead.
TownOffer NextOffer(Call& call, const Person& person) {
    const int round = person.Note["rounds"].asInt();
    const bool isThirdRound = round % 3 == 2;
    if (!isThirdRound) return TownOffer::Heart;
    const auto canOffer = [&](TownOffer offer) {
        return IsPossible(call, *person.Character, offer) && IsLoyalEnough(call, *person.Character, offer);
    };
    if (canOffer(TownOffer::Recipe)) return TownOffer::Recipe;
    const bool isTurnOfBuilding = round % 2 == 0; // it takes turns with the skill
    if (isTurnOfBuilding && canOffer(TownOffer::Building)) return TownOffer::Building;
    return canOffer(TownOffer::Skill) ? TownOffer::Skill : TownOffer::Heart;
}

// Characters who don't fit into the town keep their offers. Offers that are no longer possible are dropped.
std::vector<Person> Everybody(Call& call) {
    std::vector<Person> people;
    const Json::Value notes = call.Player.Read("townNotes").get("people", Json::objectValue);
    for (const Json::Value& character : call.Player.Read("characters")) {
        const std::string code = character["objectCd"].asString();
        const Json::Value* walker = call.Player.Find("townUnits", "characterCd", code);
        const Json::Value& note = notes[code];
        const auto offer = static_cast<TownOffer>((walker ? (*walker)["action"] : note["offer"]).asInt());
        people.push_back({.Character = &character,
                          .Offer = IsPossible(call, character, offer) ? offer : TownOffer::Nothing,
                          .Note = note});
    }
    return people;
}

// Gives characters without an offer a new one. Hearts are limited, and go first to those who have offered the
// fewest. New characters offer one at once.
void BeginRound(Call& call, std::vector<Person>& people, bool isOnlyForNewcomers) {
    std::vector<Person*> waiting; // for one of the hearts that are left
    auto hearts = std::ranges::count(people, TownOffer::Heart, &Person::Offer);
    for (Person& person : people) {
        const bool isNew = person.Note.isNull();
        if (isNew) person.Note["rounds"] = 0;
        if (person.Offer != TownOffer::Nothing || (isOnlyForNewcomers && !isNew)) continue;
        const TownOffer offer = NextOffer(call, person);
        person.Note["rounds"] = person.Note["rounds"].asInt() + 1;
        if (offer != TownOffer::Heart || isNew)
            person.Offer = offer;
        else
            waiting.push_back(&person);
    }
    std::ranges::stable_sort(waiting, {},
                             [](const Person* person) { return person->Note["hearts"].asInt(); });
    for (Person* person : waiting) {
        if (++hearts > MaxHearts) break;
        person->Offer = TownOffer::Heart;
        person->Note["hearts"] = person->Note["hearts"].asInt() + 1;
    }
}

// There isn't room for everyone. Characters with an offer come first.
Json::Value SelectWalkers(const std::vector<Person>& people) {
    const auto offering = people.size() - std::ranges::count(people, TownOffer::Nothing, &Person::Offer);
    size_t placesForOthers = MaxWalkers - std::min<size_t>(offering, MaxWalkers);
    Json::Value units = Json::arrayValue;
    for (const Person& person : people) {
        if (units.size() >= MaxWalkers) break;
        if (person.Offer == TownOffer::Nothing) {
            if (placesForOthers == 0) continue;
            --placesForOthers;
        }
        Json::Value& unit = units.append(Json::objectValue);
        unit["characterCd"] = (*person.Character)["objectCd"];
        unit["characterId"] = (*person.Character)["masterId"];
        unit["action"] = static_cast<int>(person.Offer);
    }
    return units;
}

} // namespace

void RefreshTownUnits(Call& call) {
    if (!call.Player.Read("townNotes").isObject()) call.Player.ChangeUnsent("townNotes") = Json::objectValue;
    std::vector<Person> people = Everybody(call);
    Json::Value notes = call.Player.Read("townNotes");
    // A stored time later than this was set while this machine's clock was wrong.
    const std::string latest = ServerClock::DateText(call.Clock.Now() + TimePerRound);
    const std::string nextRound = notes["nextRound"].asString();
    const bool isNewRound = nextRound <= call.Clock.DateText() || nextRound > latest;
    BeginRound(call, people, /*isOnlyForNewcomers=*/!isNewRound);
    if (isNewRound) notes["nextRound"] = latest;

    notes["people"] = Json::objectValue;
    for (Person& person : people) {
        person.Note["offer"] = static_cast<int>(person.Offer);
        notes["people"][(*person.Character)["objectCd"].asString()] = person.Note;
    }
    if (notes != call.Player.Read("townNotes")) call.Player.ChangeUnsent("townNotes") = notes;

    const Json::Value units = SelectWalkers(people);
    if (units != call.Player.Read("townUnits")) call.Player.Change("townUnits") = units;
}

} // namespace Server
