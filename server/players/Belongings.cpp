#include "server/players/Belongings.h"

#include "server/calls/Call.h"
#include "server/players/Boosts.h"
#include "server/players/Growth.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"
#include "server/players/Ranking.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace Server {

namespace {

// Stops at the largest number that the game can read.
void Add(Json::Value& number, int64_t count) {
    number = Json::Int(std::min<int64_t>(number.asInt64() + count, std::numeric_limits<int32_t>::max()));
}

void GainPlayerExperience(Call& call, int amount) {
    Json::Value& user = call.Player.Change("user");
    const Json::Value levelBefore = user["level"];
    Add(user["exp"], amount);
    for (const Json::Value& rank : call.Master.Table("user", "UserRank"))
        if (rank["total_rank_exp"].asInt() <= user["exp"].asInt() &&
            rank["user_rank"].asInt() > user["level"].asInt())
            user["level"] = rank["user_rank"];
    if (user["level"] != levelBefore) Ranking::RefreshCards(call);
}

// Adds copies of an entry to a list, each with its own code. Returns the codes.
std::vector<std::string> ReceiveEach(Call& call, const char* list, Json::Value entry, int count) {
    std::vector<std::string> codes;
    entry["registerDate"] = call.Clock.DateText();
    for (int i = 0; i < count; ++i) {
        codes.push_back(call.Player.NewCode());
        entry["objectCd"] = codes.back();
        call.Player.Change(list).append(entry);
    }
    return codes;
}

void ReceiveSkillCopy(Call& call, int skillId, int rarity) {
    Json::Value& stacks = call.Player.Change("equipSkillItems");
    for (Json::Value& stack : stacks)
        if (stack["masterId"].asInt() == skillId && stack["rarity"].asInt() == rarity)
            return Add(stack["count"], 1);
    Json::Value stack;
    stack["masterId"] = skillId;
    stack["rarity"] = rarity;
    stack["count"] = 1;
    stacks.append(stack);
}

// Only the first one can be new to the player.
std::vector<std::string> ReceiveCharacters(Call& call, int id, int count) {
    const Json::Value& main = call.Master.Find("character", "CharacterMain", "character_id", id);
    const int skillId = main["special_skill_id"].asInt();
    const int rarity = main["rarity"].asInt();
    std::vector<std::string> codes;
    for (int i = 0; i < count; ++i) {
        if (Json::Value* held = call.Player.FindToChange("characters", "masterId", id)) {
            BreakLimit(call, *held);
            if (skillId) ReceiveSkillCopy(call, skillId, rarity);
            continue;
        }
        Json::Value character;
        character["masterId"] = id;
        character["level"] = 1;
        character["skillLevel"] = 1;
        codes = ReceiveEach(call, "characters", character, /*count=*/1);
        if (skillId) LearnSkill(call, codes.front(), /*position=*/1, skillId, rarity);
    }
    return codes;
}

std::vector<std::string> ReceiveEquipments(Call& call, int id, int count) {
    Json::Value equipment;
    equipment["masterId"] = id;
    equipment["characterCd"] = "";
    return ReceiveEach(call, "equipments", equipment, count);
}

void ReceiveItem(Call& call, int id, int count) {
    if (Json::Value* stack = call.Player.FindToChange("items", "masterId", id)) {
        Add((*stack)["count"], count);
        return;
    }
    Json::Value stack;
    stack["masterId"] = id;
    stack["count"] = count;
    call.Player.Change("items").append(stack);
}

std::vector<std::string> ReceiveSet(Call& call, int id, int count) {
    std::vector<std::string> codes;
    for (const Json::Value& part : call.Master.Table("item", "ItemSet")) {
        const int kind = part["item_kind"].asInt();
        if (part["set_item_id"].asInt() != id || kind == SetItem) continue; // a set may not contain sets
        std::ranges::move(Receive(call, kind, part["item_id"].asInt(), part["item_value"].asInt() * count),
                          std::back_inserter(codes));
    }
    return codes;
}

} // namespace

int MaxLimitBreaks(Call& call, const Json::Value& character) {
    const Json::Value& type = MainRowOf(call, character)["exceed_limit_type"];
    const Json::Value& limits =
        call.Master.Find("character", "CharacterExceedLimitType", "exceed_limit_type", type);
    return limits["exceed_limit_type_count"].asInt();
}

void BreakLimit(Call& call, Json::Value& character) {
    character["exceedLimitCount"] =
        std::min(character["exceedLimitCount"].asInt() + 1, MaxLimitBreaks(call, character));
}

void LearnSkill(Call& call, const std::string& characterCd, int position, int skillId, int rarity) {
    Json::Value skill;
    skill["masterId"] = skillId;
    skill["exp"] = 0;
    skill["level"] = 1;
    skill["rarity"] = rarity;
    skill["characterCd"] = characterCd;
    skill["position"] = position;
    ReceiveEach(call, "equipSkills", skill, /*count=*/1);
}

void CheckPrice(int price) {
    if (price < 0)
        throw std::runtime_error("a price is " + std::to_string(price) +
                                 ": check the prices and campaigns in the tables");
}

void SpendGems(Call& call, int count) {
    CheckPrice(count);
    Json::Value& user = call.Player.Change("user");
    const int free = user["freeGem"].asInt();
    const int paid = user["paidGem"].asInt();
    if (free + paid < count) throw Refusal(Status::NotEnoughGem);
    const int fromFree = std::min(free, count);
    user["freeGem"] = free - fromFree;
    user["paidGem"] = paid - (count - fromFree);
}

void SpendGold(Call& call, int count) {
    CheckPrice(count);
    Json::Value& gold = call.Player.Change("user")["gold"];
    if (gold.asInt() < count) throw Refusal(Status::NotEnoughGold);
    gold = gold.asInt() - count;
}

void SpendItem(Call& call, int itemId, int count) {
    CheckPrice(count);
    Json::Value* stack = call.Player.FindToChange("items", "masterId", itemId);
    if (!stack || (*stack)["count"].asInt() < count) throw Refusal(Status::NotEnoughItem);
    (*stack)["count"] = (*stack)["count"].asInt() - count;
}

void Spend(Call& call, int itemKind, int id, int count) {
    const auto take = [&](const char* purse, Status shortage) {
        CheckPrice(count);
        Json::Value& owned = call.Player.Change("user")[purse];
        if (owned.asInt() < count) throw Refusal(shortage);
        owned = owned.asInt() - count;
    };
    switch (itemKind) {
    case Gem:
        return SpendGems(call, count);
    case PaidGem:
        return take("paidGem", Status::NotEnoughGem);
    case Gold:
        return SpendGold(call, count);
    case GachaPoint:
        return take("gachaPoint", Status::NotEnoughItem);
    case Advertise: // watching the video was the price
        return Count(call, PlayerAction::VideoWatched);
    default:
        return SpendItem(call, id, count);
    }
}

std::vector<Reward> RewardsIn(const Json::Value& row) {
    std::vector<Reward> rewards;
    for (const char* number : {"1", "2", "3", "4", "5"}) {
        const auto cell = [&](const std::string& prefix, const char* suffix) {
            return row[prefix + number + suffix].asInt();
        };
        // Tables name these columns in one of two ways.
        const Reward reward =
            row.isMember("itemKind1")
                ? Reward{cell("itemKind", ""), cell("itemId", ""), cell("itemAmount", "")}
                : Reward{cell("item", "_kind"), cell("item", "_id"), cell("item", "_amount")};
        if (reward.Count > 0) rewards.push_back(reward);
    }
    return rewards;
}

std::vector<std::string> Receive(Call& call, int itemKind, int id, int count) {
    Json::Value& user = call.Player.Change("user");
    const auto addPlaces = [&](const char* limit) {
        const Json::Value& item = call.Master.Find("item", "ItemMain", "item_id", id);
        Add(user[limit], item["item_value"].asInt64() * count);
    };
    switch (itemKind) {
    case Gem:
        Add(user["freeGem"], count);
        break;
    case PaidGem:
        Add(user["paidGem"], count);
        break;
    case Gold:
        Add(user["gold"], count);
        break;
    case UserExp:
        GainPlayerExperience(call, count);
        break;
    case BoostExp:
        BeginBoost(call, id, count);
        break;
    case ExtendFriendBox:
        addPlaces("friendMaxCount");
        break;
    case ExtendCharacterBox:
        addPlaces("characterMaxCount");
        break;
    case ExtendEquipmentBox:
        addPlaces("equipmentMaxCount");
        break;
    case ExtendDeckBox:
        addPlaces("deckMaxCount");
        break;
    case GachaPoint:
        Add(user["gachaPoint"], count);
        break;
    case Character:
        return ReceiveCharacters(call, id, count);
    case Equipment:
        return ReceiveEquipments(call, id, count);
    case SetItem:
        return ReceiveSet(call, id, count);
    default:
        if (IsPotion(itemKind))
            SendPresent(call, itemKind, id, count, Reason::UntilWanted);
        else
            ReceiveItem(call, id, count);
        break;
    }
    return {};
}

} // namespace Server
