#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Dice.h"
#include "server/players/Growth.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"
#include "server/players/Ranking.h"
#include "server/players/Shops.h"
#include "server/players/Smithy.h"
#include "server/players/Whereabouts.h"

#include <algorithm>
#include <set>

namespace Server {

namespace {

Json::Value& CharacterOf(Call& call, const std::string& code) {
    Json::Value* character = call.Player.FindToChange("characters", "objectCd", code);
    if (!character) throw Refusal(Status::NotFoundCharacter);
    return *character;
}

Json::Value& CharacterOf(Call& call) {
    return CharacterOf(call, call.Text("characterCd"));
}

template <class Fits> void RemoveIf(Json::Value& list, Fits fits) {
    Json::Value kept(Json::arrayValue);
    for (Json::Value& entry : list)
        if (!fits(entry)) kept.append(std::move(entry));
    list = std::move(kept);
}

// Far more than any player has, yet small enough that no price times it overflows.
constexpr int LargestCount = 9999;

int CountOf(Call& call) {
    const int count = call.Number("count");
    if (count < 1 || count > LargestCount) throw Refusal(Status::InvalidParameter);
    return count;
}

void ChangeProtect(Call& call) {
    Json::Value& isProtect = CharacterOf(call)["isProtect"];
    isProtect = isProtect.asInt() == 0 ? 1 : 0;
}

void ChangeLeader(Call& call) {
    const std::string& code = call.Text("characterCd");
    if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
    call.Player.Change("user")["leaderCharacterCd"] = code;
    Ranking::RefreshCards(call);
}

// Sells a character. Its equipment stays with the player; its skills, its equipment mastery and its place in
// the town are removed.
void SellOne(Call& call, const std::string& code) {
    const Json::Value& character = CharacterOf(call, code);
    const bool isProtected = character["isProtect"].asInt() != 0;
    const bool isLeader = call.Player.Read("user")["leaderCharacterCd"] == code;
    if (isProtected || isLeader || IsInDeck(call, code) || IsAway(call, code))
        throw Refusal(Status::NotMatchCondition);

    const Json::Value& rarity = MainRowOf(call, character)["rarity"];
    const Json::Value& values = call.Master.Find("character", "CharacterBaseValue", "rarity", rarity);
    Receive(call, Gold, /*id=*/0, values["gold_base_value"].asInt());

    RemoveIf(call.Player.Change("characters"), [&](const auto& entry) { return entry["objectCd"] == code; });
    for (const char* list : {"equipSkills", "proficiencies", "townUnits"})
        RemoveIf(call.Player.Change(list), [&](const auto& entry) { return entry["characterCd"] == code; });
    for (Json::Value& equipment : call.Player.Change("equipments"))
        if (equipment["characterCd"] == code) equipment["characterCd"] = "";
}

void Sale(Call& call) {
    for (const std::string& code : call.Codes("materials")) SellOne(call, code);
    // A refusal also undoes the sales, since nothing is saved.
    if (call.Player.Read("user")["gold"].asInt() > call.Config(UserConfig::MaxGold))
        throw Refusal(Status::OverMaxReceiveGold);
}

void Fortify(Call& call) {
    RaiseLevel(call, CharacterOf(call), CountOf(call));
}

void FortifyAll(Call& call) {
    for (const std::string& code : call.Codes("characterCds")) {
        Json::Value& character = CharacterOf(call, code);
        RaiseLevel(call, character, MaxLevelOf(call, character) - character["level"].asInt());
    }
}

void Awakening(Call& call) {
    Awaken(call, CharacterOf(call));
}

void SpendEquipSkillItem(Call& call, int skillId, int rarity, int count) {
    for (Json::Value& stack : call.Player.Change("equipSkillItems")) {
        if (stack["masterId"].asInt() != skillId || stack["rarity"].asInt() != rarity) continue;
        if (stack["count"].asInt() < count) continue;
        stack["count"] = stack["count"].asInt() - count;
        return;
    }
    throw Refusal(Status::NotEnoughItem);
}

// Rewards the player for giving up special skills. The column with the amount is "count" for unused
// copies and "remove_reward_count" for a learned skill.
void RewardSkill(Call& call, int rarity, const char* column, int copies) {
    const Json::Value& reward = call.Master.Find("skill", "CharacterSpSkillBaseValue", "rarity", rarity);
    const int count = reward[column].asInt() * copies;
    if (count != 0)
        SendPresent(call, reward["item_kind"].asInt(), reward["item_id"].asInt(), count,
                    Reason::SkillGivenUp);
}

// Teaches the character a skill in a free slot or, if the skill is 0, removes the one in the slot. The first
// slot holds the character's own skill, which can't be removed.
void EquipSkill(Call& call) {
    const Json::Value& character = CharacterOf(call);
    const int position = call.Number("position");
    const int skillId = call.Number("specialSkillId");
    const int rarity = call.Number("rarity");
    Json::Value& learned = call.Player.Change("equipSkills");
    const auto isInSlot = [&](const Json::Value& skill) {
        return skill["characterCd"] == character["objectCd"] && skill["position"].asInt() == position;
    };
    const auto current = std::find_if(learned.begin(), learned.end(), isInSlot);
    const bool isSlotFree = current == learned.end();
    if (skillId == 0) {
        if (isSlotFree || position < 2) throw Refusal(Status::NotMatchCondition);
        RewardSkill(call, (*current)["rarity"].asInt(), "remove_reward_count", /*copies=*/1);
        RemoveIf(learned, isInSlot);
        return;
    }

    const bool isSlotOpen = position >= 1 && position <= SkillSlotsOf(call, character);
    const bool isKnown = std::ranges::any_of(learned, [&](const Json::Value& skill) {
        return skill["characterCd"] == character["objectCd"] && skill["masterId"].asInt() == skillId;
    });
    const Json::Value& skillRow =
        call.Master.Find("skill", "CharacterSpSkillMain", "special_skill_id", skillId);
    const bool isOfBattleType =
        skillRow["special_skill_type"] == MainRowOf(call, character)["battle_unit_type"];
    if (!isSlotFree || !isSlotOpen || isKnown || !isOfBattleType) throw Refusal(Status::NotMatchCondition);
    SpendEquipSkillItem(call, skillId, rarity, 1);
    LearnSkill(call, character["objectCd"].asString(), position, skillId, rarity);
}

Json::Value& LearnedSkillOf(Call& call) {
    Json::Value* skill = call.Player.FindToChange("equipSkills", "objectCd", call.Text("spSkillCd"));
    if (!skill || (*skill)["characterCd"] != call.Text("characterCd"))
        throw Refusal(Status::InvalidParameter);
    return *skill;
}

const Json::Value& ItemOf(Call& call) {
    return call.Master.Find("item", "ItemMain", "item_id", call.Number("itemId"));
}

void FortifySkill(Call& call) {
    Json::Value& skill = LearnedSkillOf(call);
    const Json::Value& item = ItemOf(call);
    const int battleType = MainRowOf(call, CharacterOf(call))["battle_unit_type"].asInt();
    // Each battle type has an item kind of its own.
    if (item["item_kind"].asInt() != SkillExp + battleType) throw Refusal(Status::InvalidParameter);
    SpendItem(call, call.Number("itemId"), CountOf(call));
    GainSkillExperience(call, skill, item["item_value"].asInt() * CountOf(call));
}

void FortifySkillByEquipSkills(Call& call) {
    Json::Value& skill = LearnedSkillOf(call);
    SpendEquipSkillItem(call, skill["masterId"].asInt(), skill["rarity"].asInt(), CountOf(call));
    const Json::Value& expOfOne =
        call.Master.Find("skill", "CharacterSpSkillExpBaseValue", "rarity", skill["rarity"])["base_value"];
    GainSkillExperience(call, skill, expOfOne.asInt() * CountOf(call));
}

void SellEquipSkills(Call& call) {
    SpendEquipSkillItem(call, call.Number("specialSkillId"), call.Number("rarity"), CountOf(call));
    RewardSkill(call, call.Number("rarity"), "count", CountOf(call));
}

// Replaces everything the character wears with these pieces, in this order. Refuses pieces worn by others.
void EquipEquipment(Call& call) {
    const Json::Value& character = CharacterOf(call);
    const Json::Value& wearer = character["objectCd"];
    const Json::Value& battleType = MainRowOf(call, character)["battle_unit_type"];
    const std::vector<std::string> codes = call.Codes("equipmentCds");
    if (std::set(codes.begin(), codes.end()).size() != codes.size()) throw Refusal(Status::InvalidParameter);
    if (static_cast<int>(codes.size()) > EquipmentSlotsOf(call, character))
        throw Refusal(Status::OverLimitCount);

    for (Json::Value& equipment : call.Player.Change("equipments"))
        if (equipment["characterCd"] == wearer) equipment["characterCd"] = "";

    int position = 0;
    for (const std::string& code : codes) {
        Json::Value* equipment = call.Player.FindToChange("equipments", "objectCd", code);
        if (!equipment) throw Refusal(Status::NotFoundEquipment);
        const bool isWorn = !(*equipment)["characterCd"].asString().empty();
        if (isWorn || EquipmentRowOf(call, *equipment)["battle_unit_type"] != battleType)
            throw Refusal(Status::NotMatchCondition);
        (*equipment)["characterCd"] = wearer;
        (*equipment)["position"] = ++position;
    }
}

// Uses gifts, which raise loyalty, or an item that breaks a limit with some luck. Each suits only characters
// of one attribute, the latter also only those of one rarity. Both are part of the item kind's number.
void UseItem(Call& call) {
    Json::Value& character = CharacterOf(call);
    const int count = CountOf(call);
    const Json::Value& item = ItemOf(call);
    const int kind = item["item_kind"].asInt();
    const int value = item["item_value"].asInt();
    const Json::Value& mainRow = MainRowOf(call, character);
    const int attribute = mainRow["attribute"].asInt();
    if (kind == Loyalty + attribute) {
        const int maxLoyalty = MaxLoyaltyOf(call, character);
        if (character["loyalty"].asInt() >= maxLoyalty) throw Refusal(Status::NotMatchCondition);
        SpendItem(call, call.Number("itemId"), count);
        character["loyalty"] = std::min(character["loyalty"].asInt() + value * count, maxLoyalty);
        character["loyaltyUpdateDate"] = call.Clock.DateText();
        UpdateMissions(call); // counts full loyalty before an awakening raises the maximum
    } else if (kind == LimitBreak + mainRow["rarity"].asInt() + attribute && count == 1) {
        if (character["exceedLimitCount"].asInt() >= MaxLimitBreaks(call, character))
            throw Refusal(Status::NotMatchCondition);
        SpendItem(call, call.Number("itemId"), count);
        const int chance = value; // in thousandths
        if (Succeeds(chance)) BreakLimit(call, character);
    } else {
        throw Refusal(Status::InvalidParameter);
    }
}

// Trades a character's limit breaks for another character, who arrives as a present. The original stays.
void Convert(Call& call) {
    Json::Value& base = CharacterOf(call, call.Text("baseCharacterCd"));
    const Json::Value& row =
        call.Master.Find("shop", "ShopConvertCharacter", "shop_list_id", call.Number("shopListId"));
    if (row["exchange_item_id"] != base["masterId"]) throw Refusal(Status::InvalidParameter);
    const Offer offer = OfferFor(call, "ShopConvertCharacter");
    if (!offer.IsOpen) throw Refusal(Status::Expired);
    CheckIsOfUse(call, offer, CountOf(call));

    const Json::Value& rarity = MainRowOf(call, base)["rarity"];
    for (const Json::Value& material : call.Master.Table("character", "CharacterConvertMaterial")) {
        if (material["convert_material_group_id"] != row["character_convert_material_group_id"] ||
            material["rarity"] != rarity)
            continue;
        const int amount = material["amount"].asInt() * CountOf(call);
        if (material["item_kind"].asInt() == Gold) {
            SpendGold(call, amount);
        } else { // the price in limit breaks
            CheckPrice(amount);
            const int left = base["exceedLimitCount"].asInt() - amount;
            if (left < 0) throw Refusal(Status::NotMatchCondition);
            base["exceedLimitCount"] = left;
        }
    }
    AddToHistory(call, "exchangeHistories", offer, CountOf(call));
    SendPresent(call, row["shop_item_kind"].asInt(), row["shop_item_id"].asInt(),
                row["shop_item_amount"].asInt() * CountOf(call), Reason::Exchanged);
}

const Category character{
    "character",
    {{"getUserData", nullptr, {"characters", "equipSkills", "equipSkillItems", "proficiencies"}},
     {"changeProtect", ChangeProtect},
     {"sale", Sale},
     {"fortify", Fortify},
     {"fortifyAll", FortifyAll},
     {"awakening", Awakening},
     {"changeLeader", ChangeLeader},
     {"equipSkill", EquipSkill},
     {"fortifySkill", FortifySkill},
     {"fortifySkillByEquipSkills", FortifySkillByEquipSkills},
     {"equipEquipment", EquipEquipment},
     {"useItem", UseItem},
     {"sellEquipSkills", SellEquipSkills},
     {"convert", Convert}}};

} // namespace

} // namespace Server
