#include "server/players/Stages.h"

#include "engine/text/IntegerList.h"
#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Boosts.h"
#include "server/players/Campaigns.h"
#include "server/players/Dice.h"
#include "server/players/Growth.h"
#include "server/players/ItemKind.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"
#include "server/players/Quests.h"
#include "server/players/Town.h"

#include <algorithm>

namespace Server {

namespace {

enum Box { NoBox = 0, Plain = 1, Silver = 2, Golden = 3 };
// The values of boost_type in the table QuestDropBoostConditionGroup.
enum BoostType { HigherDropRate = 1, LargerDrops = 2, HigherRateAndLarger = 3, MorePieces = 4 };
constexpr int GoldItem = 1001;

// Kinds of enemies and bosses, as the game numbers them
constexpr int FromCharacterTables = 1, FromEnemyTables = 2;
constexpr int NoBoss = 1, FirstLargeBoss = 7;
constexpr int Unadjusted = 1000; // thousandths of an enemy's strength at its level

// How much the fighters boost an item's drops: in percent, or as a number of pieces for MorePieces.
int BoostOf(Call& call, int areaId, const Json::Value& fighters, const Json::Value& item, BoostType type) {
    const Json::Value& group =
        call.Master.Find("quest", "QuestDropBoost", "quest_area_id", areaId)["boost_condition_group_id"];
    if (group.isNull()) return 0;
    int boost = 0;
    for (const Json::Value& row : call.Master.Table("quest", "QuestDropBoostConditionGroup")) {
        if (row["boost_condition_group_id"] != group || row["boost_item_id"] != item) continue;
        const int rowType = row["boost_type"].asInt();
        const bool isBoth = rowType == HigherRateAndLarger && type != MorePieces;
        if (rowType != type && !isBoth) continue;
        const std::string boostingCharacters = row["boost_character_condition"].asString();
        for (const Json::Value& code : fighters) {
            const Json::Value* fighter = call.Player.Find("characters", "objectCd", code);
            if (fighter && Engine::ContainsInteger(boostingCharacters, (*fighter)["masterId"].asInt()))
                boost += row["boost_rate"].asInt();
        }
    }
    return boost;
}

void Add(Json::Value& sum, int amount) {
    sum = sum.asInt() + amount;
}

void GainGold(Call& call, int amount) {
    const int room = call.Config(UserConfig::MaxGold) - call.Player.Read("user")["gold"].asInt();
    if (amount > room) call.Reply["isOverLimitGetGoldResource"] = 1;
    const int gained = std::clamp(amount, 0, std::max(room, 0));
    Receive(call, Gold, GoldItem, gained);
    Add(call.Reply["addGold"], gained);
}

// Gives the player something found. Characters and equipment go to the present box if there is no room for
// them; gold beyond the limit is lost.
void GiveDrop(Call& call, int kind, int id, int count) {
    const auto isFull = [&](const char* list, const char* limit) {
        return static_cast<int>(call.Player.Read(list).size()) + count >
               call.Player.Read("user")[limit].asInt();
    };
    if (kind == Gold)
        GainGold(call, count);
    else if ((kind == Character && isFull("characters", "characterMaxCount")) ||
             (kind == Equipment && isFull("equipments", "equipmentMaxCount")))
        SendPresent(call, kind, id, count, Reason::NoRoomLeft);
    else
        Receive(call, kind, id, count);
}

void Grow(Call& call, const Json::Value& fighters, int questId) {
    const Json::Value& row = QuestRow(call, questId);
    const int exp =
        ApplyCampaigns(call, CampaignType::QuestCharacterExp, row["character_exp"].asInt(), questId);
    const int mastery =
        ApplyCampaigns(call, CampaignType::QuestEquipmentExp, row["mastery_point"].asInt(), questId);
    for (Json::Value& character : call.Player.Change("characters")) {
        if (std::ranges::find(fighters, character["objectCd"]) == fighters.end()) continue;
        GainExperience(call, character, exp);
        const int loyalty = character["loyalty"].asInt();
        if (const int maxLoyalty = MaxLoyaltyOf(call, character); loyalty < maxLoyalty) {
            character["loyalty"] = std::min(loyalty + row["allegiance_point"].asInt(), maxLoyalty);
            character["loyaltyUpdateDate"] = call.Clock.DateText();
        }
        GainMastery(call, character, mastery);
    }
}

void LearnRecipes(Call& call, const Json::Value& questId) {
    for (const Json::Value& row : call.Master.Table("stage", "StageRecipe")) {
        if (row["quest_id"] != questId || call.Player.Find("equipmentRecipes", "masterId", row["recipe_id"]))
            continue;
        Json::Value recipe;
        recipe["masterId"] = row["recipe_id"];
        call.Player.ChangeUnsent("equipmentRecipes").append(recipe);
        call.Reply["updateEquipmentRecipes"].append(recipe);
    }
}

void GiveStarRewards(Call& call, const Json::Value& questId, int rewardType, Box box) {
    for (const Json::Value& row : call.Master.Table("stage", "StageReward")) {
        if (row["quest_id"] != questId || row["reward_type"].asInt() != rewardType) continue;
        Json::Value reward;
        reward["dropType"] = box;
        reward["rewardType"] = rewardType;
        reward["itemKind"] = row["item_kind"];
        reward["masterId"] = row["item_id"];
        reward["count"] = row["count"];
        call.Reply["clearRewards"].append(reward);
        GiveDrop(call, row["item_kind"].asInt(), row["item_id"].asInt(), row["count"].asInt());
    }
}

// Each star brings its reward once.
void EarnStars(Call& call, Json::Value& quest, int fallen) {
    enum RewardType { ForClearing = 1, ForAtMostOneFallen = 2, ForNoneFallen = 3 };
    const struct {
        const char* Flag;     // in the quest's record
        const char* ReplyKey; // set for every win, not only the first
        bool IsEarned;
        RewardType Reward;
        Box RewardBox;
    } stars[] = {{"firstClearFlg", "isClear", /*IsEarned=*/true, ForClearing, Golden},
                 {"downClearFlg", "isDownClear", fallen <= 1, ForAtMostOneFallen, Silver},
                 {"noDownClearFlg", "isNoDownClear", fallen == 0, ForNoneFallen, Silver}};
    for (const auto& star : stars) {
        if (!star.IsEarned) continue;
        call.Reply[star.ReplyKey] = 1;
        const bool isRewarded = quest[star.Flag].asInt() == 1;
        if (isRewarded) continue;
        quest[star.Flag] = 1;
        if (star.Reward == ForClearing) {
            call.Reply["isFirstClear"] = 1;
            LearnRecipes(call, quest["questId"]);
        }
        GiveStarRewards(call, quest["questId"], star.Reward, star.RewardBox);
    }
}

Json::Value& RecordOf(Call& call, int questId) {
    for (Json::Value& quest : call.Player.ChangeUnsent("quests"))
        if (quest["questId"] == questId) return quest;
    throw Refusal(Status::NotMatchCondition);
}

// Lists the quest only once in the reply, however often it was cleared.
void SendQuest(Call& call, const Json::Value& quest) {
    Json::Value& updated = call.Reply["updateQuests"];
    for (Json::Value& listed : updated)
        if (listed["questId"] == quest["questId"]) {
            listed = quest;
            return;
        }
    updated.append(quest);
}

void CountQuest(Call& call, int questId, bool isWon) {
    enum Category { Main = 101, Daily = 201, Limited = 301, Event = 401 };
    constexpr int hard = 2;
    const int areaId = QuestRow(call, questId)["area_id"].asInt();
    const Json::Value& area = call.Master.Find("quest", "QuestArea", "area_id", areaId);
    const int category = area["quest_category"].asInt();
    Count(call, PlayerAction::QuestPlayed);
    if (category != Main) Count(call, PlayerAction::SpecialQuestPlayed, /*times=*/1, areaId);
    if (category == Event) Count(call, PlayerAction::EventQuestPlayed, /*times=*/1, areaId);
    if (!isWon) return;
    switch (category) {
    case Main:
        return Count(call,
                     area["difficulty"] == hard ? PlayerAction::HardQuestWon : PlayerAction::MainQuestWon);
    case Daily:
        return Count(call, PlayerAction::DailyQuestWon);
    case Limited:
        return Count(call, PlayerAction::LimitedQuestWon);
    case Event:
        return Count(call, PlayerAction::EventQuestWon, /*times=*/1, areaId);
    default:
        return;
    }
}

} // namespace

Json::Value DrawDrops(Call& call, int questId, const Json::Value& fighters) {
    const int area = QuestRow(call, questId)["area_id"].asInt();
    Json::Value drops(Json::arrayValue);
    for (const Json::Value& row : call.Master.Table("stage", "StageDrop")) {
        if (row["quest_id"] != questId) continue;
        const Json::Value& item = row["item_id"];
        const int percent = row["rate"].asInt() + BoostOf(call, area, fighters, item, HigherDropRate);
        if (Roll(1, 100) > ApplyCampaigns(call, CampaignType::QuestDropRate, percent, questId)) continue;

        Json::Value drop;
        drop["dropType"] = row["drop_type"];
        drop["itemKind"] = row["item_kind"];
        drop["masterId"] = item;
        drop["count"] = Roll(row["count_min"].asInt(), row["count_max"].asInt());
        const int extraPercent = BoostOf(call, area, fighters, item, LargerDrops);
        const int morePieces = BoostOf(call, area, fighters, item, MorePieces);
        const int piecesByPercent = (drop["count"].asInt() * extraPercent + 99) / 100; // rounded up
        drop["specialDropCount"] = piecesByPercent + morePieces;
        drops.append(drop);
    }
    return drops;
}

Json::Value EnemyOf(Call& call, int characterId, int level, int wave, int position) {
    Json::Value enemy;
    enemy["objectCd"] = std::to_string(wave) + "-" + std::to_string(position);
    enemy["masterId"] = characterId;
    const bool isCharacter = call.Master.Find("enemy", "EnemyMain", "character_id", characterId).isNull();
    enemy["enemyType"] = isCharacter ? FromCharacterTables : FromEnemyTables;
    enemy["enemyBossType"] = NoBoss;
    enemy["level"] = level;
    enemy["wave"] = wave;
    enemy["position"] = position;
    enemy["dropType"] = NoBox;
    for (const char* strength : {"adjustHp", "adjustAtk", "adjustDef"}) enemy[strength] = Unadjusted;
    for (const char* skill : {"enemySkillLevel", "enemyExSkillLevel"})
        enemy[skill] = 1 + std::min(level / 10, 3);
    enemy["enemyAwakeningSkillLevel"] = std::min(level / 30, 2);
    enemy["enemySpSkillLevel"] = std::clamp(level / 2, 1, 20);
    enemy["hpGauge"] = 1;
    return enemy;
}

void SendStage(Call& call, int questId, const Json::Value& drops) {
    const Json::Value& stage = call.Master.Find("stage", "Stage", "quest_id", questId);
    Json::Value& session = call.Reply["session"];
    session["wave"] = questId; // the game reads it as the quest, in spite of the name
    session["battleId"] = questId;
    session["sessionId"] = call.Player.NewCode();
    session["battleBg"] = stage["battle_bg"];
    session["battleFieldType"] = stage["battle_field_type"];
    call.Reply["battleTime"] = QuestRow(call, questId)["battletime"];

    Json::Value& enemies = call.Reply["enemies"] = Json::arrayValue;
    Json::Value& decks = call.Reply["enemyDecks"] = Json::arrayValue;
    for (const Json::Value& row : call.Master.Table("stage", "StageEnemy")) {
        if (row["quest_id"] != questId) continue;
        Json::Value& enemy = enemies.append(EnemyOf(call, row["character_id"].asInt(), row["level"].asInt(),
                                                    row["wave"].asInt(), row["position"].asInt()));
        const int boss = row["boss"].asInt(); // 1 stands for any large boss
        if (boss != 0) enemy["enemyBossType"] = std::max(boss, FirstLargeBoss);
        const std::pair<const char*, const char*> strengths[] = {
            {"adjustHp", "adjust_hp"}, {"adjustAtk", "adjust_atk"}, {"adjustDef", "adjust_def"}};
        for (const auto& [key, column] : strengths)
            if (row.isMember(column)) enemy[key] = row[column];

        const bool isNewWave = decks.empty() || decks[decks.size() - 1]["wave"] != row["wave"];
        if (isNewWave) decks.append(Json::objectValue)["wave"] = row["wave"];
    }

    // The last enemies carry the best boxes.
    std::vector<int> boxes;
    for (const Json::Value& drop : drops) boxes.push_back(drop["dropType"].asInt());
    std::ranges::sort(boxes, std::greater());
    for (size_t i = 0; i < std::min<size_t>(boxes.size(), enemies.size()); ++i)
        enemies[Json::ArrayIndex(enemies.size() - 1 - i)]["dropType"] = boxes[i];
}

void WinQuest(Call& call, int questId, const Json::Value& fighters, int fallen, const Json::Value& drops,
              int play) {
    CheckDailyLimit(call, questId); // tickets may have used it up during the battle
    const bool isByTicket = play > 0;
    const Json::Value& row = QuestRow(call, questId);
    const int levelBefore = call.Player.Read("user")["level"].asInt();
    const int userExp = ApplyCampaigns(call, CampaignType::QuestUserExp,
                                       BoostedExperience(call, row["exp"].asInt()), questId);
    Receive(call, UserExp, /*id=*/0, userExp);
    GainGold(call, row["gold"].asInt());
    Grow(call, fighters, questId);
    Add(call.Reply["addUserExp"], userExp);
    // The game expects this key with a capital letter.
    Add(call.Reply["AddUserLevel"], call.Player.Read("user")["level"].asInt() - levelBefore);

    for (Json::Value drop : drops) {
        GiveDrop(call, drop["itemKind"].asInt(), drop["masterId"].asInt(),
                 drop["count"].asInt() + drop["specialDropCount"].asInt());
        if (isByTicket) drop["playCount"] = play;
        call.Reply["dropRewards"].append(drop);
    }

    Json::Value& quest = RecordOf(call, questId);
    for (const char* count : {"playCount", "clearCount", "todayClearCount"}) Add(quest[count], 1);
    if (isByTicket) Add(quest["todaySkipCount"], 1);
    EarnStars(call, quest, fallen);
    SendQuest(call, quest);
    for (const Json::Value& opened : OpenQuests(call)) call.Reply["addQuests"].append(opened);
    BuildForStory(call);
    CountQuest(call, questId, /*isWon=*/true);
}

void LoseQuest(Call& call, int questId) {
    Json::Value& quest = RecordOf(call, questId);
    Add(quest["playCount"], 1);
    SendQuest(call, quest);
    CountQuest(call, questId, /*isWon=*/false);
}

} // namespace Server
