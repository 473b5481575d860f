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

constexpr size_t DeckSize = 5;

CrowdPlayer ReadRow(const Json::Value& row, double daysPlayed) {
    constexpr double daysToHalfTheGoal = 25;
    constexpr int mostVisits = 24; // each of them is simulated, so there can't be any number
    const int start = row["level"].asInt(), goal = row["goal"].asInt();
    const double progress = 1 - std::exp2(-daysPlayed / daysToHalfTheGoal); // 0 at the start, 1 at the goal
    return {.Id = row["id"].asInt64(),
            .Name = row["userName"].asString(),
            .Message = row["message"].asString(),
            .Level = start + static_cast<int>((goal - start) * progress),
            .LeaderId = row["leader"].asInt(),
            .Attribute = row["attribute"].asInt(),
            .VisitsPerDay = std::clamp(row["visits"].asInt(), 1, mostVisits),
            .Talent = goal}; // who will come far also fights well
}

// The simulated players all began on the day when the calling player registered.
double DaysSinceRegistration(Call& call) {
    const int64_t since = ServerClock::ReadDate(call.Player.Read("user")["registerDate"].asString());
    return static_cast<double>(std::max<int64_t>(call.Clock.Now() - since, 0)) / Day;
}

int HighestRarityAt(int level) { // ten per star
    return level < 12 ? 30 : level < 25 ? 40 : level < 45 ? 50 : 60;
}

// Players choose the characters that they like most for their parties.
int LikingFor(const Json::Value& character, const CrowdPlayer& player) {
    constexpr int favouriteAttribute = 12, leader = 200, maxWhim = 20;
    const int id = character["character_id"].asInt(), rarity = character["rarity"].asInt();
    int liking = rarity <= HighestRarityAt(player.Level) ? rarity : -rarity; // too rare for this level
    if (character["attribute"].asInt() == player.Attribute) liking += favouriteAttribute;
    if (id == player.LeaderId) liking += leader;
    return liking + StableRandom(player.Id, id, maxWhim);
}

// The level of the character in this place of a player's party. Each further deck is a tenth weaker.
int LevelAt(const CrowdPlayer& player, size_t place) {
    const int deck = static_cast<int>(place / DeckSize);
    const int level = player.Level * (10 - deck) / 10;
    return std::max(level - StableRandom(player.Id, static_cast<int64_t>(place), /*below=*/4), 1);
}

int MightAt(Call& call, int characterId, int level) {
    const Json::Value& row = call.Master.Find("character", "CharacterMain", "character_id", characterId);
    const auto stat = [&](const std::string& name) {
        return row["min_" + name].asInt() + row["add_" + name].asInt() * (level - 1);
    };
    return stat("hp") / 5 + stat("atk") + stat("def"); // HP are several times as high as the others
}

// Adds the best equipment of the character's type for its level, one rarity lower in each further slot. The
// character has mastered the pieces of still lower rarities, which it wore before.
void Dress(Call& call, const Json::Value& character, Json::Value& deckData) {
    constexpr int levelsPerRarity = 14, maxRarity = 6;
    const int level = character["level"].asInt();
    const int type = MainRowOf(call, character)["battle_unit_type"].asInt();
    const auto equipmentId = [type](int rarity) { return type * 100 + rarity; };
    const int highest = std::clamp(1 + level / levelsPerRarity, 1, maxRarity);
    const int pieces = std::min({EquipmentSlotsOf(call, character), 1 + level / 30, highest});
    for (int piece = 0; piece < pieces; ++piece) {
        Json::Value& worn = deckData["equipments"].append(Json::objectValue);
        worn["masterId"] = equipmentId(highest - piece);
        worn["awakeningCount"] = std::min(level / 12, 3 + piece);
        worn["characterCd"] = character["objectCd"];
        worn["objectCd"] = character["objectCd"].asString() + "-" + std::to_string(piece + 1);
        worn["position"] = piece + 1;
    }
    for (int rarity = 1; rarity <= highest - pieces; ++rarity) {
        Json::Value& proficiency = deckData["proficiencies"].append(Json::objectValue);
        proficiency["characterCd"] = character["objectCd"];
        proficiency["equipmentId"] = equipmentId(rarity);
        proficiency["isMastered"] = 1;
    }
}

// Adds the character's own special skill, which grows with it.
void Teach(Call& call, const Json::Value& character, Json::Value& deckData) {
    const Json::Value& main = MainRowOf(call, character);
    const Json::Value& skillId = main["special_skill_id"];
    const int maxLevel =
        call.Master.Find("skill", "CharacterSpSkillMain", "special_skill_id", skillId)["special_skill_lv"]
            .asInt();
    Json::Value& skill = deckData["equipSkills"].append(Json::objectValue);
    skill["masterId"] = skillId;
    skill["level"] = std::clamp(character["level"].asInt() / 5, 1, std::max(maxLevel, 1));
    skill["rarity"] = main["rarity"];
    skill["characterCd"] = character["objectCd"];
    skill["objectCd"] = character["objectCd"].asString() + "-skill";
    skill["position"] = 1;
}

} // namespace

std::vector<CrowdPlayer> Crowd(Call& call) {
    const double daysPlayed = DaysSinceRegistration(call);
    std::vector<CrowdPlayer> crowd;
    for (const Json::Value& row : call.Master.Table("crowd", "CrowdPlayer"))
        crowd.push_back(ReadRow(row, daysPlayed));
    return crowd;
}

std::optional<CrowdPlayer> FindInCrowd(Call& call, const std::string& userCd) {
    for (const Json::Value& row : call.Master.Table("crowd", "CrowdPlayer"))
        if (row["id"].asString() == userCd) return ReadRow(row, DaysSinceRegistration(call));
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
    const int64_t interval = Day / player.VisitsPerDay;
    // Spreads the visits of different players over the day.
    const int64_t shift = StableRandom(player.Id, 0, Day);
    const int64_t visits = (until + shift) / interval;
    return visits * interval - shift;
}

int VisitsBetween(const CrowdPlayer& player, int64_t from, int64_t until) {
    const int64_t interval = Day / player.VisitsPerDay;
    const int64_t visits = (LastVisit(player, until) - LastVisit(player, from)) / interval;
    return static_cast<int>(std::max<int64_t>(visits, 0));
}

std::vector<int> PartyOf(Call& call, const CrowdPlayer& player, size_t size) {
    // The battle types that fill each role: front, flank, middle, long range, support.
    static constexpr std::array<std::array<int, 2>, DeckSize> roles{{{1, 1}, {2, 3}, {3, 4}, {4, 6}, {5, 5}}};
    struct Candidate {
        int Id, Type, Liking;
    };
    std::vector<Candidate> all;
    for (const Json::Value& row : call.Master.Table("character", "CharacterMain"))
        all.push_back({row["character_id"].asInt(), row["battle_unit_type"].asInt(), LikingFor(row, player)});
    std::ranges::stable_sort(all, std::greater(), &Candidate::Liking);

    std::vector<Candidate> party;
    while (party.size() < size && !all.empty()) {
        const auto& role = roles.at(party.size() % DeckSize);
        auto best = std::ranges::find_if(
            all, [&](const Candidate& candidate) { return std::ranges::count(role, candidate.Type) > 0; });
        if (best == all.end()) best = all.begin(); // nobody is left for this role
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

    // The town has a shrine that strengthens characters of the player's favourite attribute.
    constexpr int shrineIds = 200; // plus the attribute
    constexpr int playerLevelsPerShrineLevel = 12;
    if (const int level = player.Level / playerLevelsPerShrineLevel; level > 0) {
        Json::Value& shrine = deckData["facilities"].append(Json::objectValue);
        shrine["objectCd"] = std::to_string(player.Id) + "-shrine";
        shrine["facilityId"] = shrineIds + player.Attribute;
        shrine["level"] = level;
    }
    return deckData;
}

} // namespace Server
