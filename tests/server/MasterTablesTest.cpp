#include "Places.h"
#include "battle/records/BattleMasterModel.h"
#include "engine/data/MessagePack.h"
#include "features/banner/records/BannerMasterModel.h"
#include "features/battlePass/records/BattlePassMasterModel.h"
#include "features/campaign/records/CampaignMasterModel.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/enemy/records/EnemyMasterModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/expedition/records/ExpeditionMasterModel.h"
#include "features/friend/records/FriendMasterModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/loginBonus/records/LoginBonusMasterModel.h"
#include "features/mission/records/MissionMasterModel.h"
#include "features/ngWord/records/NgWordMasterModel.h"
#include "features/present/records/PresentMasterModel.h"
#include "features/quest/records/QuestMasterModel.h"
#include "features/raid/records/RaidMasterModel.h"
#include "features/shop/records/ShopMasterModel.h"
#include "features/skill/records/SkillMasterModel.h"
#include "features/tips/records/TipsMasterModel.h"
#include "features/town/records/TownMasterModel.h"
#include "features/vote/records/VoteMasterModel.h"
#include "records/user/UserMasterModel.h"
#include "server/master/MasterData.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {

using Engine::Field;
using Engine::RecordType;
using Engine::ValueForm;

struct Bundle {
    const char* Category;
    const RecordType* Type;
    void (*Read)(std::string_view bytes);
};

template <class Record> Bundle Reads(const char* category) {
    return {category, &Record::Type, [](std::string_view bytes) { Engine::ReadMessagePack<Record>(bytes); }};
}

namespace Manager = CoreManager;
const std::vector<Bundle> Bundles{
    Reads<Manager::User::UserMasterModel>("user"),
    Reads<Manager::Skill::SkillMasterModel>("skill"),
    Reads<Manager::Character::CharacterMasterModel>("character"),
    Reads<Manager::Equipment::EquipmentMasterModel>("equipment"),
    Reads<Manager::Expedition::ExpeditionMasterModel>("expedition"),
    Reads<Manager::Enemy::EnemyMasterModel>("enemy"),
    Reads<Manager::Item::ItemMasterModel>("item"),
    Reads<Manager::Shop::ShopMasterModel>("shop"),
    Reads<Manager::Town::TownMasterModel>("town"),
    Reads<Manager::Quest::QuestMasterModel>("quest"),
    Reads<Manager::Present::PresentMasterModel>("present"),
    Reads<Manager::LoginBonus::LoginBonusMasterModel>("loginBonus"),
    Reads<Manager::Mission::MissionMasterModel>("mission"),
    Reads<Manager::Friend::FriendMasterModel>("friend"),
    Reads<Manager::Campaign::CampaignMasterModel>("campaign"),
    Reads<Manager::Battle::BattleMasterModel>("battle"),
    Reads<Manager::BattlePass::BattlePassMasterModel>("battlePass"),
    Reads<Manager::Banner::BannerMasterModel>("banner"),
    Reads<Manager::NgWord::NgWordMasterModel>("ngWord"),
    Reads<Manager::Tips::TipsMasterModel>("tips"),
    Reads<Manager::Vote::VoteMasterModel>("vote"),
    Reads<Manager::Raid::RaidMasterModel>("raid"),
};

const std::filesystem::path Tables = VELMORA_SOURCE_DIR "/content/master";

const Field* FindField(const RecordType* record, std::string_view key) {
    for (; record; record = record->Base)
        for (const Field& field : record->Fields)
            if (field.Key == key) return &field;
    return nullptr;
}

std::vector<std::string> Heads(const std::filesystem::path& table) {
    std::ifstream file(table);
    std::string line;
    while (std::getline(file, line) && line.starts_with('#')) {
    }
    std::vector<std::string> heads;
    std::istringstream cells(line);
    for (std::string head; std::getline(cells, head, '\t');) heads.push_back(head);
    return heads;
}

// Categories that the game doesn't load. The server uses them, or sends their data in other replies.
const std::set<std::string> ServerOnlyCategories{"battleContents", "bundle",       "chat", "crowd",
                                                 "gacha",          "playerBattle", "stage"};

const std::string FiveRewards =
    " itemKind1 itemId1 itemAmount1 itemKind2 itemId2 itemAmount2 itemKind3 itemId3 itemAmount3 itemKind4 "
    "itemId4 itemAmount4 itemKind5 itemId5 itemAmount5";
// The columns that the server knows. A table may leave some of them out.
const std::map<std::string, std::string> ServerTables{
    {"battleContents/BattleArea",
     "area_id open_type open_condition from_date:text to_date:text to_date_end:text"},
    {"bundle/Season", "bundle:text file:text since:text season:text"},
    {"chat/SmallTalk", "words:text answer:text"},
    {"crowd/CrowdPlayer", "id userName:text level goal visits attribute leader message:text"},
    {"gacha/GachaBanner", "gachaId order category bannerText:text banner:text characterIds:text"},
    {"gacha/GachaButton",
     "gachaId buttonId step drawCount costItemKind costItemId costItemCount discountType "
     "discountCostItemCount discountText:text buttonType buttonPresentCountCondition lineupId lastRarity "
     "mostPlaysADay rewardKind rewardId rewardCount"},
    {"gacha/GachaLineup", "lineupId itemKind itemId weight lineupType"},
    {"gacha/GachaMain", "gachaId gachaName:text gachaText:text gachaType displayButtonType order "
                        "costItemKind gachaCount lineupButtonIndex weekType conditionType fromDate:text "
                        "toDate:text gacha_banner:text hours lineupId explain:text caution:text"},
    {"gacha/GachaRate", "lineupId rarity rate"},
    {"playerBattle/AchieveReward", "rankAchieveRewardGroupId rankType" + FiveRewards},
    {"playerBattle/ClearReward", "clearRewardGroupId itemId itemKind count"},
    {"playerBattle/Contest", "type playerBattleName:text maxStage settingGroupId rewardGroupId "
                             "rankAchieveRewardGroupId shopId battleTime battleBg"},
    {"playerBattle/PointBoost",
     "type title:text startDay endDay startTimeAt:text endTimeAt:text boostConditionGroupId"},
    {"playerBattle/PointBoostCondition",
     "boostConditionGroupId boostType description:text boostCharacterCondition:text "
     "boostCharacterAttributeCondition:text boostCharacterUnitTypeCondition:text boostValue"},
    {"playerBattle/RankReward", "rewardGroupId rankType startRank endRank" + FiveRewards},
    {"stage/Expedition", "expedition_id character_exp mastery_point"},
    {"stage/ExpeditionReward", "expedition_id item_id item_kind rate count_min count_max"},
    {"stage/Labyrinth", "floor level adjust_hp adjust_atk battle_bg guardian guardian_hp enemies:text"},
    {"stage/LabyrinthReward", "floor guarded item_id item_kind rate count_min count_max drop_type"},
    {"stage/Stage", "quest_id battle_bg battle_field_type"},
    {"stage/StageDrop", "quest_id item_id item_kind rate count_min count_max drop_type"},
    {"stage/StageEnemy", "quest_id wave position character_id level boss adjust_hp adjust_atk adjust_def"},
    {"stage/StageFacility", "quest_id facility_id"},
    {"stage/StageRecipe", "quest_id recipe_id"},
    {"stage/StageReward", "quest_id reward_type item_id item_kind count"},
};

// The tests below would skip a category that isn't listed above.
TEST(MasterTables, EveryCategoryIsTested) {
    for (const auto& folder : std::filesystem::directory_iterator(Tables)) {
        const std::string name = folder.path().filename();
        if (!folder.is_directory() || ServerOnlyCategories.contains(name)) continue;
        EXPECT_TRUE(std::ranges::count(Bundles, name, &Bundle::Category)) << name;
    }
}

// The game would silently ignore a column that it doesn't know.
TEST(MasterTables, EveryColumnIsReadByTheGame) {
    for (const Bundle& bundle : Bundles) {
        const std::filesystem::path folder = Tables / bundle.Category;
        if (!std::filesystem::exists(folder)) continue;
        for (const auto& table : std::filesystem::directory_iterator(folder)) {
            if (table.path().extension() != ".tsv") continue;
            const Field* rows = FindField(bundle.Type, table.path().stem().string());
            ASSERT_TRUE(rows) << table.path();
            for (const std::string& head : Heads(table)) {
                if (head == "season:text") continue; // only for the server
                const Field* column = FindField(rows->Type->Element->Record, head.substr(0, head.find(':')));
                ASSERT_TRUE(column) << table.path() << ": " << head;
                EXPECT_EQ(head.ends_with(":text"), column->Type->Form == ValueForm::Text)
                    << table.path() << ": " << head;
            }
        }
    }
}

// The server would read 0 from a column whose name was mistyped.
TEST(MasterTables, EveryColumnIsReadByTheServer) {
    for (const std::string& category : ServerOnlyCategories)
        for (const auto& table : std::filesystem::directory_iterator(Tables / category)) {
            if (table.path().extension() != ".tsv") continue;
            const auto columns = ServerTables.find(category + '/' + table.path().stem().string());
            ASSERT_TRUE(columns != ServerTables.end()) << table.path();
            for (const std::string& head : Heads(table))
                EXPECT_TRUE(head == "season:text" ||
                            (' ' + columns->second + ' ').find(' ' + head + ' ') != std::string::npos)
                    << table.path() << ": " << head;
        }
}

TEST(MasterTables, TheGameReadsEveryBundle) {
    Server::MasterData master(Tables);
    for (const Bundle& bundle : Bundles)
        EXPECT_NO_THROW(bundle.Read(master.Bundle(bundle.Category))) << bundle.Category;
}

} // namespace
