#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Belongings.h"
#include "server/players/Crowd.h"
#include "server/players/Dice.h"
#include "server/players/Missions.h"
#include "server/players/OtherPlayers.h"
#include "server/players/Points.h"
#include "server/players/Presents.h"
#include "server/players/RaidBosses.h"
#include "server/players/RaidTeams.h"
#include "server/players/Stages.h"

#include <algorithm>
#include <charconv>
#include <functional>
#include <map>

namespace Server {

namespace {

constexpr const char* Kind = "raid";
constexpr DeckName MainDeck{1, 1};
constexpr int ForTheRaid = 10; // why a reward comes

struct Stage {
    int Number, Level, Loop;
};

Stage StageOf(Call& call) {
    return {call.Number("stage"), call.Number("bossLevel"), call.Number("loop")};
}

bool IsOf(const Json::Value& boss, const Stage& stage) {
    return boss["stage"] == stage.Number && boss["level"] == stage.Level && boss["loop"] == stage.Loop;
}

// Somebody's name, rank and leader, be it a real player or not.
void DescribeFighter(Call& call, int64_t id, Json::Value& row) {
    if (const auto other = FindInCrowd(call, std::to_string(id))) {
        Describe(*other, row);
    } else {
        Player player(call.Database, id);
        Describe(call, player, row);
    }
    row["level"] = row["userRank"];
}

int PlaceOf(const std::vector<std::pair<int64_t, Json::Value>>& ranking,
            int64_t id) { // from 0; -1: not there
    const auto found = std::ranges::find(ranking, id, [](const auto& entry) { return entry.first; });
    return found == ranking.end() ? -1 : static_cast<int>(found - ranking.begin());
}

Json::Value StatusOf(Call& call, const RaidBosses& bosses, const Json::Value& boss) {
    const Json::Value& fighters = boss["fighters"];
    const Json::Value& own = fighters[std::to_string(call.Player.Id())];
    Json::Value status;
    status["raidId"] = bosses.Period().Id;
    status["stage"] = boss["stage"];
    status["bossLevel"] = boss["level"];
    status["loop"] = boss["loop"];
    status["bossHp"] = boss["hp"];
    status["cumulativeDamage"] = boss["damage"];
    status["activeUsersCount"] = fighters.size();
    status["bossChallengedCount"] = own.isNull() ? Json::Value(0) : own["battles"];
    return status;
}

// What a place in a boss's ranking brings.
void ForEachReward(Call& call, const Json::Value& group, int place,
                   const std::function<void(int kind, int id, int count)>& give) {
    for (const Json::Value& row : call.Master.Table("raid", "RaidRankingRewardGroup")) {
        const int last = row["end_rank"].asInt();
        if (row["raid_reward_group"] != group || place < row["start_rank"].asInt() ||
            (last > 0 && place > last))
            continue;
        for (int slot = 1; slot <= 5; ++slot) {
            const std::string item = "item" + std::to_string(slot);
            if (const int id = row[item + "_id"].asInt(); id > 0)
                give(row[item + "_kind"].asInt(), id, row[item + "_amount"].asInt());
        }
    }
}

void GiveRankingRewards(Call& call, const RaidBosses& bosses, const Json::Value& boss) {
    const int place = PlaceOf(RaidBosses::RankingOf(boss["fighters"]), call.Player.Id()) + 1;
    const Json::Value& group = bosses.SettingOf(boss["stage"].asInt())["raid_ranking_reward_group"];
    ForEachReward(call, group, place, [&](int kind, int id, int count) {
        Json::Value reward;
        reward["masterId"] = id;
        reward["itemKind"] = kind;
        reward["count"] = count;
        reward["messageCd"] = ForTheRaid;
        Receive(call, kind, id, count);
        call.Reply["rewards"].append(reward);
    });
}

// For bosses who are forgotten by now, the rewards wait in the present box.
void SendUnpaidRewards(Call& call, RaidBosses& bosses) {
    for (const Json::Value& unpaid : bosses.TakeUnpaidPlaces(call.Player.Id()))
        ForEachReward(call, unpaid["group"], unpaid["place"].asInt(),
                      [&](int kind, int id, int count) { SendPresent(call, kind, id, count, ForTheRaid); });
}

void GetRaidContext(Call& call) {
    RaidBosses bosses(call, RaidTeamOf(call));
    Json::Value& list = call.Reply["raidStatusList"] = Json::arrayValue;
    list.append(StatusOf(call, bosses, bosses.Current()));
    // Beside the boss who stands, the last one; or the last of those that are still to be paid for.
    Json::ArrayIndex shown = 0;
    const std::string me = std::to_string(call.Player.Id());
    for (Json::ArrayIndex i = 0; i < bosses.Beaten().size(); ++i) {
        Json::Value& boss = bosses.Beaten()[i];
        if (!boss["fighters"].isMember(me)) continue;
        Json::Value& own = boss["fighters"][me];
        if (own["isRewarded"].asBool()) continue;
        own["isRewarded"] = true;
        if (!call.Reply.isMember("rewards")) shown = i;
        GiveRankingRewards(call, bosses, boss);
    }
    SendUnpaidRewards(call, bosses);
    if (!bosses.Beaten().empty()) list.append(StatusOf(call, bosses, bosses.Beaten()[shown]));
    if (call.Number("fetchRaidMasterData") != 0) call.Reply["masterData"] = bosses.MasterTables();
    SettlePoints(call, RaidPoint);
    bosses.Save();
}

void StartBattle(Call& call) {
    RaidBosses bosses(call, RaidTeamOf(call));
    const Stage stage = StageOf(call);
    if (call.Number("raidId") != bosses.Period().Id || !bosses.IsOpen())
        throw Refusal(Status::NoActiveRaidBoss);
    const Json::Value& boss = bosses.Current();
    if (!IsOf(boss, stage)) throw Refusal(Status::DeadRaidBoss);
    const Json::Value fighters = DeckToFight(call, MainDeck.Type, call.Number("deckId"));
    const Json::Value& setting = bosses.SettingOf(stage.Number);
    SpendPoints(call, RaidPoint, setting["need_cp"].asInt(), Status::NotEnoughRaidPoint);

    Json::Value facts;
    facts["raidId"] = bosses.Period().Id;
    facts["stage"] = stage.Number;
    facts["level"] = stage.Level;
    facts["loop"] = stage.Loop;
    facts["fighters"] = fighters;
    BeginBattle(call, Kind, facts);

    const Json::Value& deck = bosses.EnemyOf(stage.Number);
    Json::Value enemy = EnemyOf(call, deck["enemy1_id"].asInt(), stage.Level, 1, 1);
    enemy["enemyBossType"] = deck["enemy1_boss_flag"];
    const std::pair<const char*, const char*> values[] = {
        {"adjustHp", "enemy1_hp_correction"},
        {"adjustAtk", "enemy1_atk_correction"},
        {"adjustDef", "enemy1_def_correction"},
        {"enemySkillLevel", "enemy1_skill_lv"},
        {"enemySpSkillLevel", "enemy1_sp_skill_lv"},
        {"enemyExSkillLevel", "enemy1_ex_skill_lv"},
        {"enemyAwakeningSkillLevel", "enemy1_awakening_skill_lv"}};
    for (const auto& [told, column] : values) enemy[told] = deck[column];
    call.Reply["enemies"].append(enemy);
    call.Reply["enemyDecks"].append(Json::objectValue)["wave"] = 1;
    call.Reply["currentBossHp"] = boss["hp"].asString();
    call.Reply["battleTime"] = setting["battletime"];
    call.Reply["battleBackgroundImage"] = setting["battle_bg"];
    bosses.Save();
}

// In thousandths, as the game's table of boosts has it.
int BoostOf(Call& call, const RaidBosses& bosses, const Json::Value& fighters) {
    const std::string time = call.Clock.DateText().substr(8);
    const Json::Value* boost = nullptr;
    for (const Json::Value& row : call.Master.Table("raid", "RaidBattlePointBoost")) {
        const std::string end = row["end_time_at"].asString();
        if (!boost && row["raid_id"] == static_cast<int>(bosses.Period().Type) &&
            row["start_time_at"].asString() <= time && (end.empty() || time <= end))
            boost = &row;
    }
    int thousandths = 1000;
    if (!boost) return thousandths;
    for (const Json::Value& row : call.Master.Table("raid", "RaidBattlePointBoostCondition")) {
        if (row["boost_condition_group_id"] != (*boost)["boost_condition_group_id"]) continue;
        const std::string ids = "," + row["boost_character_condition"].asString() + ",";
        const auto counts = [&](const Json::Value& code) {
            const Json::Value* fighter = call.Player.Find("characters", "objectCd", code);
            return fighter && ids.find("," + (*fighter)["masterId"].asString() + ",") != ids.npos;
        };
        const int64_t times = row["boost_type"] == 1 ? 1 : std::ranges::count_if(fighters, counts);
        thousandths += row["boost_value"].asInt() * static_cast<int>(times);
    }
    return thousandths;
}

// One thing from each band that the points have reached.
void DrawRewards(Call& call, const Json::Value& group, int64_t points) {
    std::map<int, std::vector<const Json::Value*>> bands;
    for (const Json::Value& row : call.Master.Table("raid", "RaidBattleRewardGroup"))
        if (row["raid_battle_reward_group"] == group && row["raid_damage_from"].asInt() <= points)
            bands[row["raid_damage_from"].asInt()].push_back(&row);
    for (const auto& [from, rows] : bands) {
        int sum = 0;
        for (const Json::Value* row : rows) sum += (*row)["reward_weight"].asInt();
        int drawn = Roll(1, std::max(sum, 1));
        for (const Json::Value* row : rows) {
            drawn -= (*row)["reward_weight"].asInt();
            if (drawn > 0) continue;
            Json::Value reward;
            reward["dropType"] = 1;
            reward["itemKind"] = (*row)["item_kind"];
            reward["masterId"] = (*row)["item_id"];
            reward["count"] = (*row)["item_amount"];
            Receive(call, reward["itemKind"].asInt(), reward["masterId"].asInt(), reward["count"].asInt());
            call.Reply["dropRewards"].append(reward);
            break;
        }
    }
}

void EndBattle(Call& call) {
    uint64_t damage = 0;
    const std::string& digits = call.Text("givenDamage");
    std::from_chars(digits.data(), digits.data() + digits.size(), damage);
    const Json::Value facts = ::Server::EndBattle(call, Kind, Status::InvalidRaidBattleFlow);
    RaidBosses bosses(call, RaidTeamOf(call));
    const Stage stage = StageOf(call);
    if (!IsOf(facts, stage)) throw Refusal(Status::InvalidRaidBattleFlow);
    if (facts["raidId"] != bosses.Period().Id) throw Refusal(Status::NoActiveRaidBoss);
    if (!IsOf(bosses.Current(), stage)) throw Refusal(Status::DeadRaidBoss);

    Count(call, Deed::RaidFought);
    const int64_t left = bosses.Current()["hp"].asInt64();
    const int64_t given = std::min(static_cast<uint64_t>(left), damage);
    const int64_t points = given / DamageForRaidPoint * BoostOf(call, bosses, facts["fighters"]) / 1000;
    if (given > 0) {
        bosses.Strike(call.Player.Id(), given, points);
        DrawRewards(call, bosses.SettingOf(stage.Number)["raid_battle_reward_group"], points);
    }
    call.Reply["raidDamagePoint"] = std::to_string(points);
    bosses.Save();
}

// "isMean": the place that is asked for stands in the middle.
void GetRaidRankingBy(Call& call) {
    RaidBosses bosses(call, RaidTeamOf(call));
    const Stage stage = StageOf(call);
    const Json::Value* boss = &bosses.Current();
    for (const Json::Value& beaten : bosses.Beaten())
        if (IsOf(beaten, stage)) boss = &beaten;
    if (!IsOf(*boss, stage)) return; // long gone
    const auto ranking = RaidBosses::RankingOf((*boss)["fighters"]);
    const int from = call.Number("startFrom"), count = call.Number("count");
    const int first = call.Number("isMean") != 0 ? std::max(from - count, 0) : std::max(from, 0);
    call.Reply["rankingSet"] = Json::arrayValue;
    for (int place = first; place <= from + count && place < std::ssize(ranking); ++place) {
        const auto& [id, fighter] = ranking[static_cast<size_t>(place)];
        Json::Value& row = call.Reply["rankingSet"].append(Json::objectValue);
        DescribeFighter(call, id, row);
        row["raidDamagePoint"] = fighter["points"];
        row["bossChallengeCount"] = fighter["battles"];
    }
    if (const int own = PlaceOf(ranking, call.Player.Id()); own >= 0) {
        DescribeFighter(call, call.Player.Id(), call.Reply["myRanking"] = Json::objectValue);
        call.Reply["myRanking"]["ranking"] = own;
    }
}

void GetTotalRaidRanking(Call& call) {
    constexpr size_t most = 50;
    RaidBosses bosses(call, RaidTeamOf(call));
    if (bosses.IsCounting()) throw Refusal(Status::AggregatingRaidBattleRanking);
    Json::Value& list = call.Reply["totalRankingList"] = Json::arrayValue;
    for (const auto& [id, fighter] : RaidBosses::RankingOf(bosses.Totals())) {
        if (list.size() == most) break;
        if (call.Accounts.IsClosed(id)) continue;
        Json::Value& row = list.append(Json::objectValue);
        DescribeFighter(call, id, row);
        row["raidDamagePoint"] = fighter["points"];
        const Json::Value strength = StrengthOf(call, std::to_string(id), MainDeck);
        row["decks"] = strength["decks"];
        row["characters"] = strength["characters"];
    }
}

void GetUserProfile(Call& call) {
    call.Reply["userProfile"] = StrengthOf(call, call.Text("userCd"), MainDeck);
}

void RecoverByGem(Call& call) {
    constexpr int priceConfig = 15;
    const int price = std::max(call.Config(priceConfig), 1), gems = call.Number("spendGem");
    SettlePoints(call, RaidPoint);
    const int missing = call.Config(RaidPoint.CapConfig) - call.Player.Read("user")["raidPoint"].asInt();
    if (missing < 1) throw Refusal(Status::OverLimitMaxRaidPoint);
    // Points may have come back by themselves since the player was asked.
    if (gems < price || gems % price != 0) throw Refusal(Status::InvalidParameter);
    const int bought = std::min(gems / price, missing);
    SpendGems(call, bought * price);
    Json::Value& points = call.Player.Change("user")["raidPoint"];
    points = points.asInt() + bought;
}

void UpdateConfig(Call& call) {
    const std::pair<const char*, const char*> words[] = {{"newRaidBoss", "newRaidBoss"},
                                                         {"raidEventBegin", "raidBegin"},
                                                         {"dyingRaidBoss", "bossInDanger"},
                                                         {"raidPtMax", "raidPtRecoveredFully"}};
    Json::Value& config = call.Player.Change("user")["raidPushConfig"] = Json::objectValue;
    for (const auto& [stored, told] : words) config[stored] = call.Number(told) != 0 ? 1 : 0;
}

// The raid fights with the player's quest decks: all must be there.
void UpdateDeck(Call& call) {
    for (const std::string& code : call.Codes("characterCds"))
        if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
}

const Category raid{"raid",
                    {{"getRaidContext", GetRaidContext},
                     {"startBattle", StartBattle},
                     {"endBattle", EndBattle},
                     {"getRaidRankingBy", GetRaidRankingBy},
                     {"getTotalRaidRanking", GetTotalRaidRanking},
                     {"getUserProfile", GetUserProfile},
                     {"recoveryRaidPointByGem", RecoverByGem},
                     {"updateRaidBattleConfig", UpdateConfig},
                     {"updateRaidUserDeck", UpdateDeck}}};

} // namespace

} // namespace Server
