#include "features/character/CharacterManager.h"

#include "engine/ProgramWide.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/skill/SkillManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"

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
        managers.Regist(MakePtr<Skill::SkillManager>());
        managers.Regist(MakePtr<Equipment::EquipmentManager>());
        Characters->CharacterMaster = Master;
    }
    ~CharacterManagerTest() override { Engine::EndProgram(); }

    Engine::Ptr<User::UserManager> Users = MakePtr<User::UserManager>();
    Engine::Ptr<CharacterManager> Characters = MakePtr<CharacterManager>();
    Engine::Ptr<CharacterMasterModel> Master = MakePtr<CharacterMasterModel>();
};

TEST_F(CharacterManagerTest, WhatIsEarnedOfALevelNeedNotBePaidFor) {
    Master->CharacterExpTypeGroupMasters = {
        {2, 1, 10, 0, 9999}, {1, 1, 10, 0, 100}, {1, 2, 200, 500, 1000}, {1, 3, 0, 700, 50}};
    struct Case {
        int32_t Level, Exp, Levels, Gold;
    };
    for (const Case& c : std::vector<Case>{{1, 0, 1, 100},
                                           {1, 4, 1, 61}, // six tenths are a little more in single precision
                                           {1, 4, 2, 1061},
                                           {2, 550, 1, 750},
                                           {2, 550, 2, 800},
                                           {2, 500, 1, 1000},
                                           {3, 800, 1, 50}, // nothing to divide by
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

TEST_F(CharacterManagerTest, NewCharactersComeOnce) {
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

TEST_F(CharacterManagerTest, AnAttributeWithoutARowIsAsGoodAsAnyOther) {
    using Core::AttributeType;
    Master->CharacterAttributeMasters = {
        {1, 2, "", {50, 100, 150, 100, 100}}, {1, 7, "", {}}, {2, 1, "", {}}};
    EXPECT_EQ(Characters->GetAttributeMasterBy(1, 2)->GetValueBy(AttributeType::Wood), 150);
    EXPECT_EQ(Characters->GetAttributeMasterBy(1, 2)->GetValueBy(AttributeType::All), 100);
    EXPECT_EQ(Characters->GetAttributeMasterBy(1, 3)->GetValueBy(AttributeType::Fire), 100);
    EXPECT_EQ(Characters->GetAttributeMastersBy(1, false).size(), 1u);
    EXPECT_EQ(Characters->GetAttributeMastersBy(1, true).at(0)->AttributeId, 7);
}

} // namespace
} // namespace CoreManager::Character
