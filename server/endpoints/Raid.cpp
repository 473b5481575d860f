#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Belongings.h"
#include "server/players/Points.h"
#include "server/players/Stages.h"

#include <algorithm>
#include <charconv>

namespace Server {

namespace {

constexpr const char* Kind = "raid";
constexpr int BattleTime = 120;
constexpr int Background = 21; // the lair
constexpr int DamageForPoint = 100;
constexpr int Bosses[] = {313, 314, 315};
constexpr int LargestBoss = 12;
constexpr int Strength = 8; // times what such a boss has elsewhere

int BossOf(int stage) {
    return Bosses[std::clamp(stage - 1, 0, 2)];
}

int FullHp(Call& call, int bossId, int level) {
    const Json::Value& row = call.Master.Find("enemy", "EnemyMain", "character_id", bossId);
    return (row["min_hp"].asInt() + row["add_hp"].asInt() * (level - 1)) * Strength;
}

// What the boss still has, by raid, stage and loop.
Json::Value& HpOf(Call& call, const Json::Value& facts) {
    Json::Value& all = call.Player.ChangeUnsent("raidBosses");
    if (!all.isObject()) all = Json::objectValue;
    Json::Value& hp =
        all[facts["raidId"].asString() + ":" + facts["stage"].asString() + ":" + facts["loop"].asString()];
    if (hp.isNull()) hp = FullHp(call, BossOf(facts["stage"].asInt()), facts["bossLevel"].asInt());
    return hp;
}

void StartBattle(Call& call) {
    Json::Value facts;
    for (const char* word : {"raidId", "stage", "bossLevel", "loop"}) facts[word] = call.Number(word);
    const int level = facts["bossLevel"].asInt();
    if (level < 1 || level > 200) throw Refusal(Status::InvalidParameter);
    const int hp = HpOf(call, facts).asInt();
    if (hp <= 0) throw Refusal(Status::DeadRaidBoss);
    SpendPoints(call, RaidPoint, 1, Status::NotEnoughRaidPoint);
    BeginBattle(call, Kind, facts);

    Json::Value boss = EnemyOf(call, BossOf(facts["stage"].asInt()), level, 1, 1);
    boss["enemyBossType"] = LargestBoss;
    boss["adjustHp"] = Strength * 1000;
    call.Reply["enemies"].append(boss);
    call.Reply["enemyDecks"].append(Json::objectValue)["wave"] = 1;
    call.Reply["currentBossHp"] = std::to_string(hp);
    call.Reply["battleTime"] = BattleTime;
    call.Reply["battleBackgroundImage"] = Background;
}

void EndBattle(Call& call) {
    uint64_t damage = 0;
    const std::string& digits = call.Text("givenDamage");
    std::from_chars(digits.data(), digits.data() + digits.size(), damage);
    const Json::Value facts = ::Server::EndBattle(call, Kind, Status::InvalidRaidBattleFlow);
    Json::Value& hp = HpOf(call, facts);
    const int given = static_cast<int>(std::min<uint64_t>(damage, std::max(hp.asInt(), 0)));
    hp = hp.asInt() - given;
    call.Reply["raidDamagePoint"] = std::to_string(given / DamageForPoint);
}

const Category raid{"raid", {{"startBattle", StartBattle}, {"endBattle", EndBattle}}};

} // namespace

} // namespace Server
