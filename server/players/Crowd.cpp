#include "server/players/Crowd.h"

#include "server/calls/Call.h"
#include "server/players/Dice.h"
#include "server/players/Growth.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

namespace Server {

namespace {

constexpr int Day = 24 * 60 * 60;
constexpr size_t DeckSize = 5;

CrowdPlayer ReadRow(const Json::Value& row, double days) {
    constexpr double daysToHalfTheGoal = 25;
    const int start = row["level"].asInt(), goal = row["goal"].asInt();
    const double way = 1 - std::exp2(-days / daysToHalfTheGoal);
    return {.Id = row["id"].asInt64(),
            .Name = row["userName"].asString(),
            .Message = row["message"].asString(),
            .Level = start + static_cast<int>((goal - start) * way),
            .LeaderId = row["leader"].asInt(),
            .Attribute = row["attribute"].asInt(),
            .VisitsPerDay = row["visits"].asInt(),
            .Talent = goal};
}

double DaysOf(Call& call) {
    const int64_t since = ServerClock::ReadDate(call.Player.Read("user")["registerDate"].asString());
    return static_cast<double>(std::max<int64_t>(call.Clock.Now() - since, 0)) / Day;
}

int FinestRarity(int level) {
    return level < 12 ? 30 : level < 25 ? 40 : level < 45 ? 50 : 60;
}

int HowMuchLiked(const CrowdPlayer& player, const Json::Value& character) {
    const int id = character["character_id"].asInt(), rarity = character["rarity"].asInt();
    const int worth = rarity <= FinestRarity(player.Level) ? rarity : -rarity; // too rare for this level
    return worth + (character["attribute"].asInt() == player.Attribute ? 12 : 0) +
           (id == player.LeaderId ? 200 : 0) + StableRandom(player.Id, id, 20);
}

int LevelAt(const CrowdPlayer& player, size_t place) {
    const int level = player.Level * (10 - static_cast<int>(place / DeckSize)) / 10;
    return std::max(level - StableRandom(player.Id, static_cast<int64_t>(place), 4), 1);
}

int MightAt(Call& call, int characterId, int level) {
    const Json::Value& row = call.Master.Find("character", "CharacterMain", "character_id", characterId);
    const auto at = [&](const std::string& value) {
        return row["min_" + value].asInt() + row["add_" + value].asInt() * (level - 1);
    };
    return at("hp") / 5 + at("atk") + at("def");
}

// Adds the best equipment of the character's type for its level, one rarity lower in each further slot.
void Dress(Call& call, const Json::Value& character, Json::Value& deckData) {
    constexpr int levelsForRarity = 14, kindsOfRarity = 6, numbersOfType = 100;
    const int level = character["level"].asInt();
    const int type = MainRowOf(call, character)["battle_unit_type"].asInt();
    const int finest = std::clamp(1 + level / levelsForRarity, 1, kindsOfRarity);
    const int pieces = std::min({EquipmentSlotsOf(call, character), 1 + level / 30, finest});
    for (int piece = 0; piece < pieces; ++piece) {
        Json::Value& worn = deckData["equipments"].append(Json::objectValue);
        worn["masterId"] = type * numbersOfType + finest - piece;
        worn["awakeningCount"] = std::min(level / 12, 3 + piece);
        worn["characterCd"] = character["objectCd"];
        worn["objectCd"] = character["objectCd"].asString() + "-" + std::to_string(piece + 1);
        worn["position"] = piece + 1;
    }
    for (int rarity = 1; rarity <= finest - pieces; ++rarity) {
        Json::Value& art = deckData["proficiencies"].append(Json::objectValue);
        art["characterCd"] = character["objectCd"];
        art["equipmentId"] = type * numbersOfType + rarity;
        art["isMastered"] = 1;
    }
}

void Teach(Call& call, const Json::Value& character, Json::Value& deckData) {
    const Json::Value& main = MainRowOf(call, character);
    const int highest = call.Master
                            .Find("skill", "CharacterSpSkillMain", "special_skill_id",
                                  main["special_skill_id"])["special_skill_lv"]
                            .asInt();
    Json::Value& skill = deckData["equipSkills"].append(Json::objectValue);
    skill["masterId"] = main["special_skill_id"];
    skill["level"] = std::clamp(character["level"].asInt() / 5, 1, std::max(highest, 1));
    skill["rarity"] = main["rarity"];
    skill["characterCd"] = character["objectCd"];
    skill["objectCd"] = character["objectCd"].asString() + "-skill";
    skill["position"] = 1;
}

} // namespace

std::vector<CrowdPlayer> Crowd(Call& call) {
    const double days = DaysOf(call);
    std::vector<CrowdPlayer> crowd;
    for (const Json::Value& row : call.Master.Table("crowd", "CrowdPlayer"))
        crowd.push_back(ReadRow(row, days));
    return crowd;
}

std::optional<CrowdPlayer> FindInCrowd(Call& call, const std::string& userCd) {
    for (const Json::Value& row : call.Master.Table("crowd", "CrowdPlayer"))
        if (row["id"].asString() == userCd) return ReadRow(row, DaysOf(call));
    return {};
}

void Describe(const CrowdPlayer& player, Json::Value& entry) {
    entry["userCd"] = std::to_string(player.Id);
    entry["displayId"] = std::to_string(player.Id);
    entry["userName"] = player.Name;
    entry["message"] = player.Message;
    entry["userRank"] = player.Level;
    entry["leaderCharacterId"] = player.LeaderId;
}

int64_t LastVisit(const CrowdPlayer& player, int64_t until) {
    const int64_t pause = Day / std::max(player.VisitsPerDay, 1);
    const int64_t habit =
        StableRandom(player.Id, 0, Day); // spreads the visits of different players over the day
    return (until + habit) / pause * pause - habit;
}

int VisitsBetween(const CrowdPlayer& player, int64_t from, int64_t until) {
    const int64_t pause = Day / std::max(player.VisitsPerDay, 1);
    return static_cast<int>(
        std::max<int64_t>((LastVisit(player, until) - LastVisit(player, from)) / pause, 0));
}

std::vector<int> PartyOf(Call& call, const CrowdPlayer& player, size_t size) {
    // The battle types that fill each role: front, flank, middle, long range, support.
    static constexpr std::array<std::array<int, 2>, DeckSize> roles{{{1, 1}, {2, 3}, {3, 4}, {4, 6}, {5, 5}}};
    struct Candidate {
        int Id, Type, Liking;
    };
    std::vector<Candidate> all;
    for (const Json::Value& row : call.Master.Table("character", "CharacterMain"))
        all.push_back(
            {row["character_id"].asInt(), row["battle_unit_type"].asInt(), HowMuchLiked(player, row)});
    std::ranges::stable_sort(all, std::greater(), &Candidate::Liking);

    std::vector<Candidate> party;
    while (party.size() < size && !all.empty()) {
        const auto& role = roles.at(party.size() % DeckSize);
        auto best = std::ranges::find_if(
            all, [&](const Candidate& one) { return std::ranges::count(role, one.Type) > 0; });
        if (best == all.end()) best = all.begin();
        party.push_back(*best);
        all.erase(best);
    }
    std::vector<int> ids;
    for (size_t deck = 0; deck < party.size(); deck += DeckSize) {
        const auto members = std::span(party).subspan(deck, std::min(DeckSize, party.size() - deck));
        std::ranges::stable_sort(members, {}, &Candidate::Type); // as the game lines them up
        for (const Candidate& member : members) ids.push_back(member.Id);
    }
    return ids;
}

int MightOf(Call& call, const CrowdPlayer& player, size_t size) {
    const std::vector<int> party = PartyOf(call, player, size);
    int might = 0;
    for (size_t place = 0; place < party.size(); ++place)
        might += MightAt(call, party[place], LevelAt(player, place));
    return might;
}

int MightOf(Call& call, const Json::Value& characters) {
    int might = 0;
    for (const Json::Value& character : characters)
        might += MightAt(call, character["masterId"].asInt(), character["level"].asInt());
    return might;
}

Json::Value DeckDataOf(Call& call, const CrowdPlayer& player, size_t size) {
    return DeckDataOf(call, player, PartyOf(call, player, size));
}

Json::Value DeckDataOf(Call& call, const CrowdPlayer& player, const std::vector<int>& party) {
    Json::Value deckData;
    for (const char* part : {"characters", "equipments", "proficiencies", "equipSkills", "facilities"})
        deckData[part] = Json::arrayValue;
    for (size_t place = 0; place < party.size(); ++place) {
        Json::Value character;
        character["objectCd"] = std::to_string(player.Id) + "-" + std::to_string(party[place]);
        character["masterId"] = party[place];
        GrowTo(call, character, LevelAt(player, place));
        character["skillLevel"] = std::min(1 + character["level"].asInt() / 15, 5);
        character["exceedLimitCount"] = std::min(character["level"].asInt() / 25, 3);
        Dress(call, character, deckData);
        Teach(call, character, deckData);
        deckData["characters"].append(character);
    }
    constexpr int firstShrine = 200, levelsForShrine = 12; // one for each attribute
    if (const int level = player.Level / levelsForShrine; level > 0) {
        Json::Value& shrine = deckData["facilities"].append(Json::objectValue);
        shrine["objectCd"] = std::to_string(player.Id) + "-shrine";
        shrine["facilityId"] = firstShrine + player.Attribute;
        shrine["level"] = level;
    }
    return deckData;
}

} // namespace Server
