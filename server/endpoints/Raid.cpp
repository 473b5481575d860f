#include "engine/text/Integer.h"
#include "engine/text/IntegerList.h"
#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Belongings.h"
#include "server/players/Crowd.h"
#include "server/players/Dice.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/OtherPlayers.h"
#include "server/players/Points.h"
#include "server/players/Presents.h"
#include "server/players/RaidBosses.h"
#include "server/players/RaidTeams.h"
#include "server/players/Stages.h"

#include <algorithm>
#include <map>
#include <optional>

namespace Server {

namespace {

constexpr const char* Kind = "raid"; // of battle; see BeginBattle
constexpr DeckName MainDeck{.Type = 1, .Id = 1};
constexpr const char* LastDeck = "raidDeck"; // a copy of the deck that the player last fought with

RaidStage StageOf(Call& call) {
    return {call.Number("stage"), call.Number("bossLevel"), call.Number("loop")};
}

// Adds the name, rank and leader of a real or simulated player.
void DescribeFighter(Call& call, int64_t id, Json::Value& row) {
    if (const auto other = FindInCrowd(call, std::to_string(id))) {
        Describe(*other, row);
    } else {
        Player player(call.Database, id);
        Describe(call, player, row);
    }
    row["level"] = row["userRank"];
}

Json::Value StatusOf(Call& call, const RaidBosses& bosses, const RaidBoss& boss) {
    const RaidRanking ranking = bosses.RankingOf(boss);
    Json::Value status;
    status["raidId"] = bosses.Period().Id;
    status["stage"] = boss.Stage;
    status["bossLevel"] = boss.Level;
    status["loop"] = boss.Loop;
    status["bossHp"] = Json::Int64(boss.Hp);
    status["cumulativeDamage"] = Json::Int64(boss.Damage);
    status["activeUsersCount"] = ranking.Count();
    status["bossChallengedCount"] = ranking.BattlesOf(call.Player.Id());
    return status;
}

// The game can show only a few rewards, so the same item from several bosses is sent as one.
void GiveReward(Call& call, const Reward& reward) {
    Receive(call, reward.Kind, reward.Id, reward.Count);
    for (Json::Value& known : call.Reply["rewards"])
        if (known["itemKind"] == reward.Kind && known["masterId"] == reward.Id) {
            known["count"] = known["count"].asInt() + reward.Count;
            return;
        }
    Json::Value& entry = call.Reply["rewards"].append(Json::objectValue);
    entry["masterId"] = reward.Id;
    entry["itemKind"] = reward.Kind;
    entry["count"] = reward.Count;
    entry["messageCd"] = static_cast<int>(Reason::Raid);
}

void GetRaidContext(Call& call) {
    RaidBosses bosses(call, RaidTeamOf(call));
    SendForgottenTeamReward(call, bosses.Period());
    bosses.SendEarlierRewards();

    Json::Value& list = call.Reply["raidStatusList"] = Json::arrayValue;
    list.append(StatusOf(call, bosses, bosses.Current()));
    // Besides the current boss, send the previous one, or the latest one with rewards that are still due.
    int otherBoss = bosses.Current().Number - 1;
    for (const OwedRaidPlace& owed : bosses.TakeOwedPlaces(call.Player.Id())) { // latest first
        const bool hasRewards = call.Reply.isMember("rewards");
        if (!hasRewards) otherBoss = owed.Boss;
        for (const Reward& reward : bosses.RewardsFor(owed.RewardGroup, owed.Place)) GiveReward(call, reward);
    }
    if (const auto fallen = bosses.FindFallen(otherBoss)) list.append(StatusOf(call, bosses, *fallen));

    if (call.Number("fetchRaidMasterData") != 0) call.Reply["masterData"] = bosses.MasterTables();
    UpdatePoints(call, RaidPoint);
}

// Adds a stage's enemy to the reply. `deck` is its row in the table of enemies.
void SendEnemy(Call& call, const Json::Value& deck, int level) {
    Json::Value enemy = EnemyOf(call, deck["enemy1_id"].asInt(), level, /*wave=*/1, /*position=*/1);
    enemy["enemyBossType"] = deck["enemy1_boss_flag"];
    const std::pair<const char*, const char*> columns[] = {
        {"adjustHp", "enemy1_hp_correction"},
        {"adjustAtk", "enemy1_atk_correction"},
        {"adjustDef", "enemy1_def_correction"},
        {"enemySkillLevel", "enemy1_skill_lv"},
        {"enemySpSkillLevel", "enemy1_sp_skill_lv"},
        {"enemyExSkillLevel", "enemy1_ex_skill_lv"},
        {"enemyAwakeningSkillLevel", "enemy1_awakening_skill_lv"}};
    for (const auto& [key, column] : columns) enemy[key] = deck[column];
    call.Reply["enemies"].append(enemy);
    call.Reply["enemyDecks"].append(Json::objectValue)["wave"] = 1;
}

void Start(Call& call) {
    RaidBosses bosses(call, RaidTeamOf(call));
    const RaidStage stage = StageOf(call);
    if (call.Number("raidId") != bosses.Period().Id || !bosses.IsOpen())
        throw Refusal(Status::NoActiveRaidBoss);
    const RaidBoss& boss = bosses.Current();
    if (boss != stage) throw Refusal(Status::DeadRaidBoss); // others have beaten it

    JoinTeamIfNone(call, bosses.Period());
    const Json::Value fighters = DeckToFight(call, MainDeck.Type, call.Number("deckId"));
    const Json::Value& setting = bosses.SettingOf(stage.Stage);
    SpendPoints(call, RaidPoint, setting["need_cp"].asInt(), Status::NotEnoughRaidPoint);

    Json::Value facts;
    facts["raidId"] = bosses.Period().Id;
    facts["stage"] = stage.Stage;
    facts["level"] = stage.Level;
    facts["loop"] = stage.Loop;
    facts["rewards"] = setting["raid_battle_reward_group"];
    facts["fighters"] = fighters;
    facts["hp"] = Json::Int64(boss.Hp);
    BeginBattle(call, Kind, facts);

    SendEnemy(call, bosses.EnemyOf(stage.Stage), stage.Level);
    call.Reply["currentBossHp"] = std::to_string(boss.Hp);
    call.Reply["battleTime"] = setting["battletime"];
    call.Reply["battleBackgroundImage"] = setting["battle_bg"];
}

// The boost at this time: a row of the table RaidBattlePointBoost, or null.
const Json::Value* CurrentBoost(Call& call, RaidType type) {
    for (const Json::Value& row : call.Master.Table("raid", "RaidBattlePointBoost")) {
        const bool isForRaid = row["raid_id"] == static_cast<int>(type); // the table has a raid of each type
        if (isForRaid && call.IsOpen(row, "start_at", "end_at") &&
            call.Clock.IsWithinHours(row["start_time_at"].asString(), row["end_time_at"].asString()))
            return &row;
    }
    return nullptr;
}

// The point multiplier in thousandths, as in the game's table of boosts.
int BoostOf(Call& call, const RaidBosses& bosses, const Json::Value& fighters) {
    constexpr int forEveryBattle = 1; // a boost_type; the other is for each of some characters in the deck
    int thousandths = 1000;
    const Json::Value* boost = CurrentBoost(call, bosses.Period().Type);
    if (!boost) return thousandths;
    for (const Json::Value& row : call.Master.Table("raid", "RaidBattlePointBoostCondition")) {
        if (row["boost_condition_group_id"] != (*boost)["boost_condition_group_id"]) continue;
        const std::string characters = row["boost_character_condition"].asString();
        const auto isBoosted = [&](const Json::Value& code) {
            const Json::Value* fighter = call.Player.Find("characters", "objectCd", code);
            return fighter && Engine::ContainsInteger(characters, (*fighter)["masterId"].asInt());
        };
        const int64_t times =
            row["boost_type"] == forEveryBattle ? 1 : std::ranges::count_if(fighters, isBoosted);
        thousandths += row["boost_value"].asInt() * static_cast<int>(times);
    }
    return thousandths;
}

// Draws a row; the higher its weight, the more likely it is. Returns null if all weights are 0.
const Json::Value* DrawByWeight(const std::vector<const Json::Value*>& rows) {
    int sum = 0;
    for (const Json::Value* row : rows) sum += (*row)["reward_weight"].asInt();
    int drawn = Roll(1, std::max(sum, 1));
    for (const Json::Value* row : rows) {
        drawn -= (*row)["reward_weight"].asInt();
        if (drawn <= 0) return row;
    }
    return nullptr;
}

// Draws one reward from each band of points that was reached.
void DrawRewards(Call& call, const Json::Value& group, int64_t points) {
    std::map<int, std::vector<const Json::Value*>> bands; // by the points at which they begin
    for (const Json::Value& row : call.Master.Table("raid", "RaidBattleRewardGroup"))
        if (row["raid_battle_reward_group"] == group && row["raid_damage_from"].asInt() <= points)
            bands[row["raid_damage_from"].asInt()].push_back(&row);
    for (const auto& [from, rows] : bands) {
        const Json::Value* row = DrawByWeight(rows);
        if (!row) continue;
        Json::Value reward;
        reward["dropType"] = 1; // a plain box
        reward["itemKind"] = (*row)["item_kind"];
        reward["masterId"] = (*row)["item_id"];
        reward["count"] = (*row)["item_amount"];
        Receive(call, reward["itemKind"].asInt(), reward["masterId"].asInt(), reward["count"].asInt());
        call.Reply["dropRewards"].append(reward);
    }
}

// The HP that the boss had when the battle began: more damage can't have been dealt.
int64_t HpAtStart(const Json::Value& facts, const std::optional<RaidBoss>& boss) {
    if (facts.isMember("hp")) return facts["hp"].asInt64();
    return boss ? boss->Hp + boss->Damage : 0; // the battle was started by an older server
}

void End(Call& call) {
    const uint64_t reported = Engine::ReadInteger<uint64_t>(call.Text("givenDamage")).value_or(0);
    const Json::Value facts = EndBattle(call, Kind, Status::InvalidRaidBattleFlow);
    const RaidStage stage = StageOf(call);
    if (RaidStage{facts["stage"].asInt(), facts["level"].asInt(), facts["loop"].asInt()} != stage)
        throw Refusal(Status::InvalidRaidBattleFlow);
    RaidBosses bosses(call, RaidTeamOf(call));
    Count(call, PlayerAction::RaidFought);

    // Damage still counts if others have beaten the boss meanwhile, but not after the places are settled.
    const bool counts = facts["raidId"] == bosses.Period().Id && !bosses.IsSettled();
    const std::optional<RaidBoss> boss = counts ? bosses.Find(stage) : std::nullopt;
    const uint64_t maxDamage = static_cast<uint64_t>(HpAtStart(facts, boss));
    const int64_t damage = static_cast<int64_t>(std::min(reported, maxDamage));
    const int boost = BoostOf(call, bosses, facts["fighters"]); // in thousandths
    const int64_t points = damage / DamageForRaidPoint * boost / 1000;
    if (reported > 0) DrawRewards(call, facts["rewards"], points);
    if (boss && damage > 0) bosses.Strike(*boss, call.Player.Id(), damage, points);
    call.Reply["raidDamagePoint"] = std::to_string(boss ? points : 0);
}

// Sends the fighters from "startFrom" on; with "isMean", also as many before it. The game counts places from
// 0, the ranking from 1.
void GetRaidRankingBy(Call& call) {
    constexpr int maxCount = 100;
    RaidBosses bosses(call, RaidTeamOf(call));
    const auto boss = bosses.Find(StageOf(call));
    if (!boss) return; // not a boss of this raid
    const RaidRanking ranking = bosses.RankingOf(*boss);
    const int from = std::max(call.Number("startFrom"), 0);
    const int count = std::clamp(call.Number("count"), 0, maxCount);
    const int first = call.Number("isMean") != 0 ? std::max(from - count, 0) : from;
    const int rows = from - first + count + 1;
    call.Reply["rankingSet"] = Json::arrayValue;
    for (const RaidRanking::Fighter& fighter : ranking.From(int64_t{first} + 1, rows)) {
        Json::Value& row = call.Reply["rankingSet"].append(Json::objectValue);
        DescribeFighter(call, fighter.UserId, row);
        row["raidDamagePoint"] = Json::Int64(fighter.Points);
        row["bossChallengeCount"] = fighter.Battles;
    }
    if (const int own = ranking.PlaceOf(call.Player.Id()); own > 0) {
        DescribeFighter(call, call.Player.Id(), call.Reply["myRanking"] = Json::objectValue);
        call.Reply["myRanking"]["ranking"] = own - 1;
    }
}

// The deck that a player last fought with in a raid; before the first fight, their main deck.
Json::Value DeckOf(Call& call, const std::string& userCd) {
    Json::Value deckData = DeckDataOf(call, userCd, MainDeck); // refuses deleted players
    const Json::Value lastDeck = Player(call.Database, std::stoll(userCd)).Read(LastDeck);
    return lastDeck.isObject() ? lastDeck : deckData;
}

void GetTotalRaidRanking(Call& call) {
    constexpr int rowsShown = 50;
    RaidBosses bosses(call, RaidTeamOf(call));
    if (bosses.IsCounting()) throw Refusal(Status::AggregatingRaidBattleRanking);
    call.Reply["totalRankingList"] = Json::arrayValue;
    for (const RaidRanking::Fighter& fighter : bosses.TotalRanking().From(1, rowsShown)) {
        Json::Value& row = call.Reply["totalRankingList"].append(Json::objectValue);
        DescribeFighter(call, fighter.UserId, row);
        row["raidDamagePoint"] = Json::Int64(fighter.Points);
        const Json::Value deckData = DeckOf(call, std::to_string(fighter.UserId));
        row["decks"] = deckData["decks"];
        row["characters"] = deckData["characters"];
    }
}

void GetUserProfile(Call& call) {
    try {
        call.Reply["userProfile"] = DeckOf(call, call.Text("userCd"));
    } catch (const Refusal&) { // the player was deleted after the ranking was shown
        for (const char* list :
             {"characters", "equipments", "proficiencies", "equipSkills", "facilities", "decks"})
            call.Reply["userProfile"][list] = Json::arrayValue;
    }
}

// Points always recover by themselves, but can be restored at once only while the raid is on.
int MissingPoints(Call& call) {
    const int64_t now = call.Clock.Now();
    const RaidPeriod raid = call.Raids.At(now);
    if (now < raid.From || now > raid.To) throw Refusal(Status::Expired);
    UpdatePoints(call, RaidPoint);
    const int missing = call.Config(RaidPoint.CapConfig) - call.Player.Read("user")["raidPoint"].asInt();
    if (missing < 1) throw Refusal(Status::OverLimitMaxRaidPoint);
    return missing;
}

void RecoverByGem(Call& call) {
    const int missing = MissingPoints(call);
    const int price = std::max(call.Config(UserConfig::GemsPerRaidPoint), 1);
    const int gems = call.Number("spendGem");
    if (gems < price || gems % price != 0) throw Refusal(Status::InvalidParameter);
    // Fewer may be missing than the player agreed to buy, since points recover over time.
    const int bought = std::min(gems / price, missing);
    SpendGems(call, bought * price);
    Json::Value& points = call.Player.Change("user")["raidPoint"];
    points = points.asInt() + bought;
}

void RecoverByItem(Call& call) {
    const int missing = MissingPoints(call);
    const int id = call.Number("itemId"), count = call.Number("count");
    const Json::Value& potion = call.Master.Find("item", "ItemMain", "item_id", id);
    if (potion["item_kind"].asInt() != RecoveryRaidPoint || count < 1)
        throw Refusal(Status::InvalidParameter);
    // As with potions from the present box, none is used up for points that don't fit.
    const int64_t restored = potion["item_value"].asInt64() * count;
    if (restored > missing) throw Refusal(Status::OverLimitMaxRaidPoint);
    SpendItem(call, id, count);
    Json::Value& points = call.Player.Change("user")["raidPoint"];
    points = points.asInt() + static_cast<int>(restored);
}

void UpdateConfig(Call& call) {
    // The names in the record and in the request.
    const std::pair<const char*, const char*> settings[] = {{"newRaidBoss", "newRaidBoss"},
                                                            {"raidEventBegin", "raidBegin"},
                                                            {"dyingRaidBoss", "bossInDanger"},
                                                            {"raidPtMax", "raidPtRecoveredFully"}};
    Json::Value& config = call.Player.Change("user")["raidPushConfig"] = Json::objectValue;
    for (const auto& [key, parameter] : settings) config[key] = call.Number(parameter) != 0 ? 1 : 0;
}

// Raids are fought with the quest decks. Only a copy is stored here, after checking that all members exist.
void UpdateDeck(Call& call) {
    for (const std::string& code : call.Codes("characterCds"))
        if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
    call.Player.ChangeUnsent(LastDeck) = DeckDataOf(call.Player, {MainDeck.Type, call.Number("deckId")});
}

const Category raid{"raid",
                    {{"getRaidContext", GetRaidContext},
                     {"startBattle", Start},
                     {"endBattle", End},
                     {"getRaidRankingBy", GetRaidRankingBy},
                     {"getTotalRaidRanking", GetTotalRaidRanking},
                     {"getUserProfile", GetUserProfile},
                     {"recoveryRaidPointByGem", RecoverByGem},
                     {"recoveryRaidPoint", RecoverByItem},
                     {"updateRaidBattleConfig", UpdateConfig},
                     {"updateRaidUserDeck", UpdateDeck}}};

} // namespace

} // namespace Server
