#include "Places.h"
#include "features/adventure/records/UserAdventureModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/gacha/records/UserGachaLimitModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/mission/records/UserMissionModel.h"
#include "features/present/records/UserPresentModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "features/shop/records/UserExchangeHistoryModel.h"
#include "features/shop/records/UserPurchaseHistoryModel.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/records/UserTownUnitModel.h"
#include "player/UserBoostModel.h"
#include "player/UserInfoModel.h"
#include "server/master/MasterData.h"
#include "server/players/Player.h"
#include "server/storage/JsonText.h"

#include <gtest/gtest.h>
#include <json/json.h>

#include <filesystem>

namespace {

const std::map<std::string, const Engine::RecordType*> Records{
    {"user", &CoreManager::User::UserInfoModel::Type},
    {"items", &CoreManager::Item::UserItemModel::Type},
    {"characters", &CoreManager::Character::UserCharacterModel::Type},
    {"equipSkills", &CoreManager::Character::UserEquipSkillModel::Type},
    {"equipments", &CoreManager::Equipment::UserEquipmentModel::Type},
    {"town", &CoreManager::Town::UserTownModel::Type},
    {"facilities", &CoreManager::Town::UserFacilityModel::Type},
    {"equipmentRecipes", &CoreManager::Equipment::UserEquipmentRecipeModel::Type},
    {"creatingEquipments", &CoreManager::Equipment::UserCreatingEquipmentModel::Type},
    {"proficiencies", &CoreManager::Character::UserProficiencyModel::Type},
    {"decks", &CoreManager::Deck::UserDeckModel::Type},
    {"townUnits", &CoreManager::Town::UserTownUnitModel::Type},
    {"quests", &CoreManager::Quest::UserQuestModel::Type},
    {"presents", &CoreManager::Present::UserPresentModel::Type},
    {"purchaseHistories", &CoreManager::Shop::UserPurchaseHistoryModel::Type},
    {"missions", &CoreManager::Mission::UserMissionModel::Type},
    {"boosts", &CoreManager::User::UserBoostModel::Type},
    {"additionalAdventures", &CoreManager::Adventure::UserAdventureModel::Type},
    {"expeditions", &CoreManager::Expedition::UserExpeditionModel::Type},
    {"exchangeHistories", &CoreManager::Shop::UserExchangeHistoryModel::Type},
    {"gachaLimits", &CoreManager::Gacha::UserGachaLimitModel::Type},
    {"equipSkillItems", &CoreManager::Character::UserEquipSkillItemModel::Type},
};

bool Reads(const Engine::RecordType* record, std::string_view key) {
    for (; record; record = record->Base)
        for (const Engine::Field& field : record->Fields)
            if (field.Key == key) return true;
    return false;
}

const std::filesystem::path Belongings = VELMORA_SOURCE_DIR "/content/new-player";

TEST(NewPlayerContent, UsesOnlyKeysThatTheGameReads) {
    EXPECT_EQ(Records.size(), Server::Player::Everything.size());
    for (const auto& file : std::filesystem::recursive_directory_iterator(Belongings)) {
        if (file.is_directory()) continue; // first-steps/, whose files follow
        const auto record = Records.find(file.path().stem());
        ASSERT_NE(record, Records.end()) << file.path();
        const Json::Value value = Server::ReadJsonFile(file.path());
        const auto check = [&](const Json::Value& entry) {
            for (const std::string& key : entry.getMemberNames())
                EXPECT_TRUE(Reads(record->second, key)) << file.path() << ": " << key;
        };
        if (value.isObject())
            check(value);
        else
            std::ranges::for_each(value, check);
    }
}

TEST(NewPlayerContent, BelongingsExistInTheMasterTables) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& stack : Server::ReadJsonFile(Belongings / "items.json"))
        EXPECT_FALSE(master.Find("item", "ItemMain", "item_id", stack["masterId"]).isNull()) << stack;
    for (const Json::Value& owned : Server::ReadJsonFile(Belongings / "characters.json"))
        EXPECT_FALSE(master.Find("character", "CharacterMain", "character_id", owned["masterId"]).isNull())
            << owned;
    for (const Json::Value& facility : Server::ReadJsonFile(Belongings / "facilities.json"))
        EXPECT_FALSE(master.Find("town", "Facility", "facility_id", facility["facilityId"]).isNull())
            << facility;
    for (const Json::Value& recipe : Server::ReadJsonFile(Belongings / "equipmentRecipes.json"))
        EXPECT_FALSE(master.Find("equipment", "EquipmentRecipe", "recipe_id", recipe["masterId"]).isNull())
            << recipe;
}

// Scouted characters come with their special skill, so the initial characters must have theirs, too.
TEST(NewPlayerContent, CharactersHaveTheirOwnSpecialSkill) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    std::map<std::string, Json::Value> first; // by the hero's code
    for (const Json::Value& skill : Server::ReadJsonFile(Belongings / "equipSkills.json"))
        if (skill["position"] == 1) first[skill["characterCd"].asString()] = skill;
    for (const Json::Value& owned : Server::ReadJsonFile(Belongings / "characters.json")) {
        const Json::Value& hero =
            master.Find("character", "CharacterMain", "character_id", owned["masterId"]);
        const Json::Value& skill = first[owned["objectCd"].asString()];
        EXPECT_EQ(skill["masterId"], hero["special_skill_id"]) << owned;
        EXPECT_EQ(skill["rarity"], hero["rarity"]) << owned;
    }
}

} // namespace
