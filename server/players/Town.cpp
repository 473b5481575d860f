#include "server/players/Town.h"

#include "server/calls/Call.h"
#include "server/players/Growth.h"

#include <algorithm>
#include <cmath>
#include <sstream>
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

constexpr int SkillProposals = 10; // a skill's last level that a character reaches by an idea of its own
constexpr Json::ArrayIndex MostWalkers = 30;

std::vector<int> ReadNumbers(const Json::Value& list) {
    std::vector<int> numbers;
    std::istringstream cells(list.asString());
    for (std::string cell; std::getline(cells, cell, ',');) numbers.push_back(std::atoi(cell.c_str()));
    return numbers;
}

// From the first level's value to the last one's, rounded up.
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
        const std::vector<int> effects = ReadNumbers(status["type"]);
        const std::vector<int> first = ReadNumbers(status["value_min"]);
        const std::vector<int> last = ReadNumbers(status["value_max"]);
        for (size_t i = 0; i < std::min({effects.size(), first.size(), last.size()}); ++i)
            if (effects[i] == effect)
                sum += ValueAt(facility["level"].asInt(), main["max_level"].asInt(), first[i], last[i]);
    }
    return sum;
}

GoldProduction ProduceOf(Call& call) {
    GoldProduction sum;
    for (const Json::Value& facility : call.Player.Read("facilities")) {
        const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facility["facilityId"]);
        if (main["type"].asInt() != MakesGold) continue;
        const Json::Value& row =
            call.Master.Find("town", "FacilityLevelProduce", "level_effect_type", main["level_effect_type"]);
        const int lastLevel = main["max_level"].asInt();
        const int steps = std::min(facility["level"].asInt(), lastLevel) - 1;
        // In single precision, as the game tells it.
        const auto grown = [&](const char* first, const char* last) {
            if (lastLevel < 2) return row[last].asInt();
            const float step = static_cast<float>(row[last].asInt() - row[first].asInt()) /
                               static_cast<float>(lastLevel - 1);
            return row[first].asInt() + static_cast<int>(std::ceil(step * static_cast<float>(steps)));
        };
        sum.AnHour += grown("per_hour_amount_min", "per_hour_amount_max");
        sum.Stock += grown("stock_min", "stock_max");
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

bool CanGrow(Call& call, int facilityId) {
    const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facilityId);
    const Json::Value* facility = call.Player.Find("facilities", "facilityId", facilityId);
    return main.isObject() && (!facility || (*facility)["level"] < main["max_level"]);
}

void GrowFacility(Call& call, int facilityId, int exp) {
    const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facilityId);
    Json::Value& facility = *call.Player.FindToChange("facilities", "facilityId", facilityId);
    facility["exp"] = facility["exp"].asInt() + exp;
    for (const Json::Value& row : call.Master.Table("town", "FacilityExp")) {
        if (row["exp_type"] != main["exp_type"] || row["level"] != facility["level"]) continue;
        const int next = row["next_gold"].asInt();
        if (next <= 0 || facility["exp"].asInt() < next || facility["level"] >= main["max_level"]) return;
        facility["exp"] = facility["exp"].asInt() - next;
        facility["level"] = facility["level"].asInt() + 1;
    }
}

TownGrowth WelcomePeople(Call& call, int count) {
    TownGrowth growth;
    const int people = call.Player.Read("town")["population"].asInt() + count;
    call.Player.Change("town")["population"] = people;
    call.Player.Change("town")["lastModifyDate"] = call.Clock.DateText();
    for (const Json::Value& row : call.Master.Table("town", "TownMain"))
        if (row["town_rank"] > call.Player.Read("town")["townLevel"] &&
            row["total_rank_exp"].asInt() <= people) {
            call.Player.Change("town")["townLevel"] = row["town_rank"];
            ++growth.TownLevels;
        }
    for (const Json::Value& row : call.Master.Table("town", "TownPopulation")) {
        if (row["population_rank"] <= call.Player.Read("town")["populationLevel"] ||
            row["total_rank_exp"].asInt() > people)
            continue;
        call.Player.Change("town")["populationLevel"] = row["population_rank"];
        ++growth.PopulationLevels;
        if (const Json::Value* gift = BuildFacility(call, row["gift_facility_id"].asInt()))
            call.Reply["addFacilities"].append(*gift);
    }
    return growth;
}

namespace {

enum Offer { Nothing = 0, Heart = 1, Building = 3, Skill = 4, Recipe = 5 };

// Whoever knows the player well enough has ideas now and then, and a heart to give between them.
Offer NextOffer(Call& call, const Json::Value& character, int turn) {
    const Json::Value& main = MainRowOf(call, character);
    const auto& conditions = call.Master.Table("character", "CharacterProposal");
    const bool isClose = std::any_of(conditions.begin(), conditions.end(), [&](const Json::Value& row) {
        return row["rarity"] == main["rarity"] && row["require_loyalty_exp"] <= character["loyalty"] &&
               row["require_exceed_limit_count"] <= character["exceedLimitCount"];
    });
    if (isClose && turn % 3 == 2) {
        const int recipe = main["proposal_recipe_id"].asInt();
        if (recipe > 0 && !call.Player.Find("equipmentRecipes", "masterId", recipe)) return Recipe;
        if (turn % 2 == 0 && CanGrow(call, main["proposal_facility_id"].asInt())) return Building;
        if (character["skillLevel"].asInt() < SkillProposals) return Skill;
    }
    return Heart;
}

} // namespace

void RefreshTownUnits(Call& call) {
    const Json::Value before = call.Player.Read("townUnits");
    Json::Value units = Json::arrayValue;
    for (const Json::Value& character : call.Player.Read("characters")) {
        if (units.size() >= MostWalkers) break;
        const Json::Value* known = call.Player.Find("townUnits", "characterCd", character["objectCd"]);
        Json::Value unit = known ? *known : Json::Value();
        unit["characterCd"] = character["objectCd"];
        unit["characterId"] = character["masterId"];
        const bool isBack = unit.get("awayUntil", "").asString() <= call.Clock.DateText();
        if (unit["action"].asInt() == Nothing && isBack)
            unit["action"] = NextOffer(call, character, unit.get("turn", 0).asInt());
        units.append(unit);
    }
    if (units != before) call.Player.Change("townUnits") = units;
}

void SendAway(Call& call, Json::Value& unit, int hours) {
    unit["action"] = Nothing;
    unit["turn"] = unit.get("turn", 0).asInt() + 1;
    unit["awayUntil"] = ServerClock::DateText(call.Clock.Now() + int64_t{hours} * 3600);
}

} // namespace Server
