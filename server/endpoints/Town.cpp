#include "server/players/Town.h"

#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Campaigns.h"
#include "server/players/Growth.h"
#include "server/players/Missions.h"

#include <algorithm>

namespace Server {

namespace {

constexpr int LoyaltyPerHeart = 15;

TownOffer OfferOf(const Json::Value& unit) {
    return static_cast<TownOffer>(unit["action"].asInt());
}

// Limits facilities to today's maximum level. The town hall used to have further levels without any effect.
void KeepWithinLevels(Call& call) {
    for (const Json::Value& facility : call.Player.Read("facilities")) {
        const int id = facility["facilityId"].asInt();
        const Json::Value& maxLevel = call.Master.Find("town", "Facility", "facility_id", id)["max_level"];
        if (maxLevel.isInt() && facility["level"] > maxLevel)
            (*call.Player.FindToChange("facilities", "facilityId", id))["level"] = maxLevel;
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
    int newResidents = 0;
    const Json::Value& populationRow = call.Master.Find("town", "TownPopulation", "population_rank",
                                                        call.Player.Read("town")["populationLevel"]);
    const int loyaltyPerHeart = ApplyCampaigns(call, CampaignType::CollectLoyalty, LoyaltyPerHeart);
    const int residentsPerHeart =
        ApplyCampaigns(call, CampaignType::TownPopulation, populationRow["increase_exp_base"].asInt());
    for (const std::string& code : call.Codes("townUnitCds")) {
        Json::Value* unit = call.Player.FindToChange("townUnits", "characterCd", code);
        Json::Value* character = call.Player.FindToChange("characters", "objectCd", code);
        if (!unit || !character || OfferOf(*unit) != TownOffer::Heart)
            throw Refusal(Status::InvalidParameter);

        (*character)["loyalty"] =
            std::min((*character)["loyalty"].asInt() + loyaltyPerHeart, MaxLoyaltyOf(call, *character));
        (*character)["loyaltyUpdateDate"] = call.Clock.DateText();
        (*unit)["action"] = static_cast<int>(TownOffer::Nothing);
        newResidents += residentsPerHeart;
    }
    UpdateMissions(call); // counts full loyalty before an awakening raises the maximum

    const TownGrowth growth = AddResidents(call, newResidents);
    call.Reply["addPopulation"] = newResidents;
    call.Reply["addPopulationLevel"] = growth.PopulationLevels;
    call.Reply["addTownLevel"] = growth.TownLevels;
}

void CollectGold(Call& call) {
    const GoldProduction production = GoldProductionOf(call);
    const Json::Value& user = call.Player.Read("user");
    const int64_t last = ServerClock::ReadDate(user["lastTownCollectGoldDate"].asString());
    const int64_t fullHours = last > 0 ? (call.Clock.Now() - last) / Hour : 0;
    const int64_t produced = std::min(production.PerHour * fullHours, production.Stock);
    if (produced <= 0) throw Refusal(Status::NotYetReceivableCollectGold);

    const int playerBonus = call.Config(UserConfig::GoldPerPlayerLevel) * (user["level"].asInt() - 1);
    const int populationBonus = call.Config(UserConfig::GoldPerPopulationLevel) *
                                (call.Player.Read("town")["populationLevel"].asInt() - 1);
    const int64_t sum = produced + playerBonus + populationBonus;
    if (user["gold"].asInt64() + sum > call.Config(UserConfig::MaxGold))
        throw Refusal(Status::OverMaxReceiveGold);

    // The time since the last full hour counts towards the next collection, unless the stock was full.
    const int64_t secondsKept = produced < production.Stock ? (call.Clock.Now() - last) % Hour : 0;
    Json::Value& changed = call.Player.Change("user");
    changed["gold"] = Json::Int(changed["gold"].asInt64() + sum);
    changed["lastTownCollectGoldDate"] = ServerClock::DateText(call.Clock.Now() - secondsKept);

    call.Reply["collectFacilityGold"] = Json::Int(produced);
    call.Reply["collectUserLevelBonusGold"] = playerBonus;
    call.Reply["collectPopulationLevelBonusGold"] = populationBonus;
    call.Reply["addGold"] = Json::Int(sum);
}

// Builds the facility that a character proposes or, if the town has it, brings it closer to its next level.
void BuildOrGrow(Call& call, const Json::Value& mainRow) {
    const int facilityId = mainRow["proposal_facility_id"].asInt();
    if (!CanGrow(call, facilityId)) throw Refusal(Status::NotMatchCondition);
    if (call.Player.Find("facilities", "facilityId", facilityId)) {
        const Json::Value& exp =
            call.Master.Find("town", "FacilityProposalExp", "rarity", mainRow["rarity"])["amount"];
        GrowFacility(call, facilityId, exp.asInt());
        return;
    }
    const bool isBuilt = BuildFacility(call, facilityId) != nullptr;
    if (!isBuilt) throw Refusal(Status::NotMatchCondition); // there is no free plot
}

void FollowProposal(Call& call) {
    const std::string& code = call.Text("townUnitCd");
    Json::Value* unit = call.Player.FindToChange("townUnits", "characterCd", code);
    Json::Value* character = call.Player.FindToChange("characters", "objectCd", code);
    if (!unit || !character) throw Refusal(Status::InvalidParameter);

    const Json::Value& mainRow = MainRowOf(call, *character);
    const TownOffer offer = OfferOf(*unit);
    switch (offer) {
    case TownOffer::Building:
        BuildOrGrow(call, mainRow);
        break;
    case TownOffer::Skill:
        (*character)["skillLevel"] = (*character)["skillLevel"].asInt() + 1;
        Count(call, PlayerAction::SkillRaised);
        break;
    case TownOffer::Recipe:
        if (!call.Player.Find("equipmentRecipes", "masterId", mainRow["proposal_recipe_id"]))
            call.Player.Change("equipmentRecipes").append(Json::objectValue)["masterId"] =
                mainRow["proposal_recipe_id"];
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
