#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Dice.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/Smithy.h"

#include <algorithm>
#include <set>

namespace Server {

namespace {

Json::Value& PieceOf(Call& call, const std::string& code) {
    Json::Value* piece = call.Player.FindToChange("equipments", "objectCd", code);
    if (!piece) throw Refusal(Status::NotFoundEquipment);
    return *piece;
}

// Returns the pieces to be consumed or sold. Refuses duplicates and pieces that are worn or protected.
std::vector<std::string> PiecesToGive(Call& call) {
    const std::vector<std::string> codes = call.Codes("materials");
    const bool hasDuplicates = std::set(codes.begin(), codes.end()).size() != codes.size();
    if (codes.empty() || hasDuplicates) throw Refusal(Status::InvalidParameter);
    for (const std::string& code : codes) {
        const Json::Value& piece = PieceOf(call, code);
        const bool isProtected = piece["isProtect"].asInt() != 0;
        const bool isWorn = !piece["characterCd"].asString().empty();
        if (isProtected || isWorn) throw Refusal(Status::NotMatchCondition);
    }
    return codes;
}

void TakeAway(Call& call, const std::vector<std::string>& codes) {
    Json::Value kept(Json::arrayValue);
    Json::Value& pieces = call.Player.Change("equipments");
    for (Json::Value& piece : pieces)
        if (std::ranges::find(codes, piece["objectCd"].asString()) == codes.end())
            kept.append(std::move(piece));
    pieces = std::move(kept);
}

void ChangeProtect(Call& call) {
    Json::Value& isProtect = PieceOf(call, call.Text("equipmentCd"))["isProtect"];
    isProtect = isProtect.asInt() == 0 ? 1 : 0;
}

void Sale(Call& call) {
    const std::vector<std::string> codes = PiecesToGive(call);
    int64_t gold = call.Player.Read("user")["gold"].asInt64();
    for (const std::string& code : codes) gold += SellingGold(call, PieceOf(call, code));
    if (gold > call.Config(UserConfig::MaxGold)) throw Refusal(Status::OverMaxReceiveGold);
    TakeAway(call, codes);
    call.Player.Change("user")["gold"] = Json::Int(gold);
}

// Each consumed piece is worth one step, plus the steps put into it before. The last one may exceed the
// limit; the excess is lost.
void Fortify(Call& call) {
    Json::Value& piece = PieceOf(call, call.Text("equipmentCd"));
    const std::vector<std::string> codes = PiecesToGive(call);
    const int maxSteps =
        EquipmentRowOf(call, piece)["enhance_limit"].asInt() - piece["awakeningCount"].asInt();
    if (maxSteps <= 0) throw Refusal(Status::OverMaxEquipmentAwakeningCount);

    int steps = 0;
    for (const std::string& code : codes) {
        const Json::Value& material = PieceOf(call, code);
        if (material["masterId"] != piece["masterId"] || material["objectCd"] == piece["objectCd"])
            throw Refusal(Status::InvalidParameter);
        if (steps >= maxSteps) throw Refusal(Status::OverMaxSelectFortifyEquipmentCount);
        steps += material["awakeningCount"].asInt() + 1;
    }
    steps = std::min(steps, maxSteps);

    SpendGold(call, EnhancingGold(call, piece, steps));
    piece["awakeningCount"] = piece["awakeningCount"].asInt() + steps;
    TakeAway(call, codes);
}

void Create(Call& call) {
    const int id = call.Number("recipeId");
    const Json::Value& recipe = call.Master.Find("equipment", "EquipmentRecipe", "recipe_id", id);
    if (recipe.isNull() || !call.Player.Find("equipmentRecipes", "masterId", id))
        throw Refusal(Status::NotEnoughRecipe);
    const bool isLimited = recipe.isMember("make_allow_date") && recipe.isMember("make_deny_date");
    if (isLimited && !call.IsOpen(recipe, "make_allow_date", "make_deny_date"))
        throw Refusal(Status::Expired);
    if (static_cast<int>(call.Player.Read("creatingEquipments").size()) >= CraftsAtATime(call))
        throw Refusal(Status::OverLimitCount);

    SpendGold(call, CraftingGold(call, recipe));
    for (const std::string number : {"1", "2", "3", "4"}) {
        const int itemId = recipe["resource_item_id_" + number].asInt();
        if (itemId > 0) SpendItem(call, itemId, recipe["resource_item_value_" + number].asInt());
    }

    Json::Value slot;
    slot["objectCd"] = call.Player.NewCode();
    slot["masterId"] = id;
    slot["registerDate"] = call.Clock.DateText();
    slot["createCompleteDate"] = ServerClock::DateText(call.Clock.Now() + CraftingSeconds(call, recipe));
    call.Player.Change("creatingEquipments").append(slot);
    Count(call, PlayerAction::Crafting);
}

Json::Value& SlotOf(Call& call, const std::string& code) {
    Json::Value* slot = call.Player.FindToChange("creatingEquipments", "objectCd", code);
    if (!slot) throw Refusal(Status::NotFoundCreatingEquipment);
    return *slot;
}

void RemoveSlot(Call& call, const Json::Value& code) {
    Json::Value others(Json::arrayValue);
    for (const Json::Value& slot : call.Player.Read("creatingEquipments"))
        if (slot["objectCd"] != code) others.append(slot);
    call.Player.Change("creatingEquipments") = others;
}

void CreateComplete(Call& call) {
    call.Reply["createResults"] = Json::arrayValue;
    for (const std::string& code : call.Codes("creatingEquipmentCds")) {
        const Json::Value slot = SlotOf(call, code);
        if (GemsToFinish(call, slot) > 0) throw Refusal(Status::NotMatchCondition); // it isn't finished

        const Json::Value& recipe =
            call.Master.Find("equipment", "EquipmentRecipe", "recipe_id", slot["masterId"]);
        const std::string pieceCd = Receive(call, Equipment, recipe["equipment_id"].asInt(), 1).front();
        const bool isGreat = Succeeds(GreatSuccessChance(call, recipe));
        if (isGreat) PieceOf(call, pieceCd)["awakeningCount"] = 1;

        Json::Value result;
        result["equipmentCd"] = pieceCd;
        result["isGreatSuccess"] = isGreat ? 1 : 0;
        call.Reply["createResults"].append(result);
        RemoveSlot(call, slot["objectCd"]);
    }
}

// Spends gems, so that the pieces can be collected at once, with CreateComplete().
void CreateImmediateComplete(Call& call) {
    for (const std::string& code : call.Codes("creatingEquipmentCds")) {
        Json::Value& slot = SlotOf(call, code);
        const int gems = GemsToFinish(call, slot);
        if (gems == 0) continue; // it was finished while the player was deciding
        SpendGems(call, gems);
        slot["createCompleteDate"] = call.Clock.DateText();
    }
}

const Category equipment{
    "equipment",
    {{"getUserData", nullptr, {"equipments", "equipmentRecipes", "creatingEquipments", "proficiencies"}},
     {"changeProtect", ChangeProtect},
     {"sale", Sale},
     {"fortify", Fortify},
     {"create", Create},
     {"createComplete", CreateComplete},
     {"createImmediateComplete", CreateImmediateComplete}}};

} // namespace

} // namespace Server
