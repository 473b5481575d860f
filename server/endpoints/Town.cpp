#include "server/players/Town.h"

#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Growth.h"
#include "server/players/Missions.h"

#include <algorithm>

namespace Server {

namespace {

constexpr int LoyaltyOfAHeart = 15;

TownOffer OfferOf(const Json::Value& unit) {
    return static_cast<TownOffer>(unit["action"].asInt());
}

// Limits facilities to today's maximum level. The town hall used to have further levels without any effect.
void KeepWithinLevels(Call& call) {
    for (const Json::Value& facility : Json::Value(call.Player.Read("facilities"))) {
        const int id = facility["facilityId"].asInt();
        const Json::Value& most = call.Master.Find("town", "Facility", "facility_id", id)["max_level"];
        if (most.isInt() && facility["level"] > most)
            (*call.Player.FindToChange("facilities", "facilityId", id))["level"] = most;
    }
}

void GetUserData(Call& call) {
    KeepWithinLevels(call);
    BuildForStory(call); // for players who cleared the quest before it brought buildings
    RefreshTownUnits(call);
}

void Collect(Call& call) {
    call.Reply["addFacilities"] = Json::arrayValue;
    call.Reply["updateFacilities"] = Json::arrayValue;
    int people = 0;
    const Json::Value& level = call.Master.Find("town", "TownPopulation", "population_rank",
                                                call.Player.Read("town")["populationLevel"]);
    for (const std::string& code : call.Codes("townUnitCds")) {
        Json::Value* unit = call.Player.FindToChange("townUnits", "characterCd", code);
        Json::Value* character = call.Player.FindToChange("characters", "objectCd", code);
        if (!unit || !character || OfferOf(*unit) != TownOffer::Heart)
            throw Refusal(Status::InvalidParameter);
        (*character)["loyalty"] =
            std::min((*character)["loyalty"].asInt() + LoyaltyOfAHeart, MaxLoyaltyOf(call, *character));
        (*character)["loyaltyUpdateDate"] = call.Clock.DateText();
        (*unit)["action"] = static_cast<int>(TownOffer::Nothing);
        people += level["increase_exp_base"].asInt();
    }
    UpdateMissions(call); // counts full loyalty before an awakening raises the maximum
    const TownGrowth growth = AddResidents(call, people);
    call.Reply["addPopulation"] = people;
    call.Reply["addPopulationLevel"] = growth.PopulationLevels;
    call.Reply["addTownLevel"] = growth.TownLevels;
}

void CollectGold(Call& call) {
    const GoldProduction production = GoldProductionOf(call);
    const Json::Value& user = call.Player.Read("user");
    const int64_t last = ServerClock::ReadDate(user["lastTownCollectGoldDate"].asString());
    const int64_t hours = last > 0 ? (call.Clock.Now() - last) / 3600 : 0;
    const int64_t gathered = std::min(production.PerHour * hours, production.Stock);
    if (gathered <= 0) throw Refusal(Status::NotYetReceivableCollectGold);
    const int forPlayer = call.Config(UserConfig::GoldPerPlayerLevel) * (user["level"].asInt() - 1);
    const int forPeople = call.Config(UserConfig::GoldPerPopulationLevel) *
                          (call.Player.Read("town")["populationLevel"].asInt() - 1);
    const int64_t sum = gathered + forPlayer + forPeople;
    if (user["gold"].asInt64() + sum > call.Config(UserConfig::MaxGold))
        throw Refusal(Status::OverMaxReceiveGold);
    // The time since the last full hour counts towards the next collection, unless the stock was full.
    const int64_t begun = gathered < production.Stock ? (call.Clock.Now() - last) % 3600 : 0;
    Json::Value& changed = call.Player.Change("user");
    changed["gold"] = Json::Int(changed["gold"].asInt64() + sum);
    changed["lastTownCollectGoldDate"] = ServerClock::DateText(call.Clock.Now() - begun);
    call.Reply["collectFacilityGold"] = Json::Int(gathered);
    call.Reply["collectUserLevelBonusGold"] = forPlayer;
    call.Reply["collectPopulationLevelBonusGold"] = forPeople;
    call.Reply["addGold"] = Json::Int(sum);
}

void BuildOrGrow(Call& call, const Json::Value& main) {
    const int facility = main["proposal_facility_id"].asInt();
    if (!CanGrow(call, facility)) throw Refusal(Status::NotMatchCondition);
    if (call.Player.Find("facilities", "facilityId", facility)) {
        const Json::Value& effort =
            call.Master.Find("town", "FacilityProposalExp", "rarity", main["rarity"])["amount"];
        GrowFacility(call, facility, effort.asInt());
    } else if (!BuildFacility(call, facility)) {
        throw Refusal(Status::NotMatchCondition);
    }
}

void FollowProposal(Call& call) {
    const std::string& code = call.Text("townUnitCd");
    Json::Value* unit = call.Player.FindToChange("townUnits", "characterCd", code);
    Json::Value* character = call.Player.FindToChange("characters", "objectCd", code);
    if (!unit || !character) throw Refusal(Status::InvalidParameter);
    const Json::Value& main = MainRowOf(call, *character);
    const TownOffer offer = OfferOf(*unit);
    switch (offer) {
    case TownOffer::Building:
        BuildOrGrow(call, main);
        break;
    case TownOffer::Skill:
        (*character)["skillLevel"] = (*character)["skillLevel"].asInt() + 1;
        Count(call, PlayerAction::SkillRaised);
        break;
    case TownOffer::Recipe:
        if (!call.Player.Find("equipmentRecipes", "masterId", main["proposal_recipe_id"]))
            call.Player.Change("equipmentRecipes").append(Json::objectValue)["masterId"] =
                main["proposal_recipe_id"];
        break;
    default:
        throw Refusal(Status::InvalidParameter);
    }
    (*unit)["action"] = static_cast<int>(TownOffer::Nothing);
    call.Reply["actionType"] = static_cast<int>(offer);
    call.Reply["addTownLevel"] = 0;
}

const Category town{"town",
                    {{"getUserData", GetUserData, {"town", "facilities", "townUnits"}},
                     {"collect", Collect},
                     {"collectGold", CollectGold},
                     {"proposal", FollowProposal}}};

} // namespace

} // namespace Server
