#include "features/character/CharacterManager.h"

#include "engine/ProgramWide.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/skill/SkillManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"

#include <gtest/gtest.h>

namespace CoreManager::Character {
namespace {

using Engine::MakePtr;

class CharacterManagerTest : public testing::Test {
protected:
    CharacterManagerTest() {
        Core::LibraryManager& managers = Core::LibraryManager::Instance();
        managers.Regist(Users);
        managers.Regist(Characters);
        managers.Regist(Skills);
        managers.Regist(MakePtr<Equipment::EquipmentManager>());
        Characters->CharacterMaster = Master;
    }
    ~CharacterManagerTest() override { Engine::EndProgram(); }

    Engine::Ptr<User::UserManager> Users = MakePtr<User::UserManager>();
    Engine::Ptr<CharacterManager> Characters = MakePtr<CharacterManager>();
    Engine::Ptr<Skill::SkillManager> Skills = MakePtr<Skill::SkillManager>();
    Engine::Ptr<CharacterMasterModel> Master = MakePtr<CharacterMasterModel>();
};

TEST_F(CharacterManagerTest, EarnedExperienceReducesLevelCost) {
    Master->CharacterExpTypeGroupMasters = {
        {2, 1, 10, 0, 9999}, {1, 1, 10, 0, 100}, {1, 2, 200, 500, 1000}, {1, 3, 0, 700, 50}};
    struct Case {
        int32_t Level, Exp, Levels, Gold;
    };
    for (const Case& c : std::vector<Case>{{1, 0, 1, 100},
                                           {1, 4, 1, 61}, // 0.6 is slightly larger in single precision
                                           {1, 4, 2, 1061},
                                           {2, 550, 1, 750},
                                           {2, 550, 2, 800},
                                           {2, 500, 1, 1000},
                                           {3, 800, 1, 50}, // must not divide by zero
                                           {1, 4, 0, 0},
                                           {2, 550, -1, 0}}) {
        UserCharacterModel character;
        character.Level = c.Level;
        character.Exp = c.Exp;
        character.ExpMaster = Characters->GetCharacterExpTypeGroupMaster(1, c.Level);
        EXPECT_EQ(Characters->FortifyCostToCurrentLevelWithoutCampaign(character, c.Levels), c.Gold)
            << c.Level << " " << c.Exp << " " << c.Levels;
    }
}

TEST_F(CharacterManagerTest, NewCharactersAreAddedOnce) {
    Master->CharacterMainMasters = {{.CharacterId = 7, .CharacterName = "凪"}};
    const auto add = [&](const char* reply) {
        return Characters->AddUserCharacters(Core::JsonUtils::Parse(reply));
    };
    EXPECT_EQ(add(R"({"addCharacters": [{"objectCd": "a", "masterId": 7}]})"), 1);
    const auto held = Characters->GetUserCharacter("a");
    EXPECT_EQ(add(R"({"addCharacters": [{"objectCd": "b"}, {"objectCd": "a"}, {"objectCd": "c"}]})"), 2);
    EXPECT_EQ(Characters->GetUserCharacters().size(), 3u);
    EXPECT_TRUE(Characters->GetUserCharacter("a") == held);
    EXPECT_EQ(held->MainMaster->CharacterName, "凪");
    EXPECT_EQ(add(R"({"addCharacters": []})") + add("{}"), 0);
}

TEST_F(CharacterManagerTest, PreviewShowsCharacterBeforeAwakening) {
    Master->CharacterMainMasters = {{.CharacterId = 7, .ExSkillGroupId = 5, .AwakeningSkillGroupId = 6}};
    Master->CharacterExceedLimitTypeMasters = {{0, 5, {1, 2, 3, 5}}};
    const auto skills = MakePtr<Skill::SkillMasterModel>();
    skills->CharacterExSkillMainMasters = {{.ExSkillGroupId = 5, .ExSkillLv = 0},
                                           {.ExSkillGroupId = 5, .ExSkillLv = 3}};
    skills->CharacterAwakeningSkillMainMasters = {{.AwakeningSkillGroupId = 6, .AwakeningSkillLv = 0}};
    Skills->SkillMaster = skills;
    EXPECT_EQ(Characters->GetPreviewCharacter(7, 1, 0)->ExSkillMainMaster->ExSkillLv, 0);
    EXPECT_FALSE(Characters->GetPreviewCharacter(7, 1, 2)->ExSkillMainMaster);
    EXPECT_EQ(Characters->GetPreviewCharacter(7, 1, 4)->ExSkillMainMaster->ExSkillLv, 3);
    EXPECT_FALSE(Characters->GetPreviewCharacter(7, 1, 4)->AwakeningSkillMainMaster);
}

TEST_F(CharacterManagerTest, OnlyAwakenableCharactersHaveAnAwakeningPrice) {
    Master->CharacterMainMasters = {{.CharacterId = 7, .AwakeningGroupId = 2, .AwakeningLimitType = 1},
                                    {.CharacterId = 8, .AwakeningGroupId = 2, .AwakeningLimitType = 9}};
    Master->CharacterAwakeningLimitTypeMasters = {{.AwakeningLimitType = 1, .AwakeningLimitCount = 3}};
    Master->CharacterAwakeningGroupMasters = {
        {1, 3, {}, {}, 1}, {2, 1, {}, {}, 10}, {2, 3, {}, {}, 30}, {2, 4, {}, {}, 40}};
    Characters->AddUserCharacters(Core::JsonUtils::Parse(
        R"({"addCharacters": [{"objectCd": "a", "masterId": 7, "awakeningCount": 2},
                              {"objectCd": "b", "masterId": 7, "awakeningCount": 3},
                              {"objectCd": "c", "masterId": 8}]})"));
    EXPECT_EQ(Characters->GetUserCharacter("a")->AwakeningGroupMaster->AwakeningGold, 30);
    EXPECT_FALSE(Characters->GetUserCharacter("b")->AwakeningGroupMaster);
    EXPECT_FALSE(Characters->GetUserCharacter("c")->AwakeningGroupMaster);
}

TEST_F(CharacterManagerTest, ConversionCostDependsOnRarity) {
    using enum Core::Rarity;
    Master->CharacterMainMasters = {{.CharacterId = 7, .Rarity = R4}, {.CharacterId = 8, .Rarity = R6}};
    Master->CharacterConvertMaterialMasters = {
        {1, R3, 200, 0, 10}, {1, R4, 500, 0, 2}, {2, R4, 200, 0, 10}, {1, R4, 200, 0, 5000}};
    const auto materials = Characters->GetConvertCharacterMaterials(1, 7);
    ASSERT_EQ(materials->size(), 2u);
    EXPECT_EQ(materials->back()->Amount, 5000);
    EXPECT_TRUE(Characters->GetConvertCharacterMaterials(1, 8)->empty());
    EXPECT_FALSE(Characters->GetConvertCharacterMaterials(1, 9)); // no such character
}

TEST_F(CharacterManagerTest, OnlyCharactersWithRecipesProposeDesigns) {
    using enum Core::Rarity;
    using enum Core::CharacterProposalType;
    Master->CharacterMainMasters = {{.CharacterId = 7, .Rarity = R4, .ProposalRecipeId = 201},
                                    {.CharacterId = 8, .Rarity = R4},
                                    {.CharacterId = 9, .Rarity = R5, .ProposalRecipeId = 202}};
    Master->CharacterProposalMasters = {
        {R4, 0, 1, Facility}, {R3, 0, 2, EquipmentDesign}, {R4, 0, 3, EquipmentDesign}, {R5, 0, 4, Skill}};
    EXPECT_EQ(Characters->GetEquipmentDesignProposalModel(7)->RequireExceedLimitCount, 3);
    for (const int32_t without : {8, 9, 10})
        EXPECT_FALSE(Characters->GetEquipmentDesignProposalModel(without)) << without;
}

TEST_F(CharacterManagerTest, ArtsOfOneKindAddUp) {
    using enum Core::SpecialEffectType;
    const auto learn = [&](const char* characterCd, Core::SpecialEffectType type, int32_t value,
                           int32_t isMastered) {
        const auto row = MakePtr<Equipment::EquipmentMainMasterModel>();
        row->EquipmentSkillType = type;
        row->EquipmentSkill = value;
        const auto proficiency = MakePtr<UserProficiencyModel>();
        proficiency->CharacterCd = characterCd;
        proficiency->IsMastered = isMastered;
        proficiency->EquipmentMainMaster = row;
        Users->GetPlayer().UserProficiencies.push_back(proficiency);
    };
    learn("a", Critical, 2, 1);
    learn("a", Attack, 50, 1);
    learn("b", Attack, 9999, 1);
    learn("a", Attack, 9999, 0);
    learn("a", Attack, 30, 1);
    const auto effects = Characters->GetMasteredUserProficiencyEffectList("a");
    ASSERT_EQ(effects.size(), 2u);
    EXPECT_EQ(effects[0].v1, Attack);
    EXPECT_EQ(effects[0].v2, 80);
    EXPECT_EQ(effects[1].v1, Critical);
}

TEST_F(CharacterManagerTest, AttributesWithoutARowAreNeutral) {
    using Core::AttributeType;
    Master->CharacterAttributeMasters = {
        {1, 2, "", {50, 100, 150, 100, 100}}, {1, 7, "", {}}, {2, 1, "", {}}};
    EXPECT_EQ(Characters->GetAttributeMasterBy(1, 2)->GetValueBy(AttributeType::Wood), 150);
    EXPECT_EQ(Characters->GetAttributeMasterBy(1, 2)->GetValueBy(AttributeType::All), 100);
    EXPECT_EQ(Characters->GetAttributeMasterBy(1, 3)->GetValueBy(AttributeType::Fire), 100);
    EXPECT_EQ(Characters->GetAttributeMastersBy(1, false).size(), 1u);
    EXPECT_EQ(Characters->GetAttributeMastersBy(1, true).at(0)->AttributeId, 7);

    // There is one more battle type than there are attributes.
    Master->CharacterBattleUnitTypeMasters = {{1, 6, "", {}}, {1, 7, "", {}}, {2, 8, "", {}}};
    EXPECT_EQ(Characters->GetBattleUnitTypeMastersBy(1, false).at(0)->BattleUnitTypeId, 6);
    EXPECT_EQ(Characters->GetBattleUnitTypeMastersBy(1, true).size(), 1u);
    EXPECT_FALSE(Characters->GetBattleUnitTypeMasterBy(1, 8));
}

} // namespace
} // namespace CoreManager::Character
