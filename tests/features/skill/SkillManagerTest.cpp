#include "features/skill/SkillManager.h"

#include "engine/ProgramWide.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/SkillUtils.h"
#include "framework/LibraryManager.h"

#include <gtest/gtest.h>

namespace CoreManager::Skill {
namespace {

class SkillManagerTest : public testing::Test {
protected:
    SkillManagerTest() {
        Core::LibraryManager::Instance().Regist(Skills);
        Skills->SkillMaster = Master;
    }
    ~SkillManagerTest() override { Engine::EndProgram(); }

    template <class Ability> static Ability MakeAbility(int32_t id, std::string text) {
        Ability ability;
        ability.Id = id;
        ability.Text = std::move(text);
        return ability;
    }

    Engine::Ptr<SkillManager> Skills = Engine::MakePtr<SkillManager>();
    Engine::Ptr<SkillMasterModel> Master = Engine::MakePtr<SkillMasterModel>();
};

TEST_F(SkillManagerTest, AbilitiesFollowTheTableButTextsFollowTheSlots) {
    using Ability = CharacterSkillAbilityMasterModel;
    Master->CharacterSkillAbilityMasters = {MakeAbility<Ability>(11, "one"), MakeAbility<Ability>(12, "two"),
                                            MakeAbility<Ability>(13, ""), MakeAbility<Ability>(14, "no")};
    Master->CharacterSkillMainMasters = {{.SkillId = 5, .SkillName = "斬", .SkillAbility = {12, 13, 11, 12}}};
    const auto abilities = Skills->GetCurrentSkillAbilityMaster(Skills->GetCurrentSkillMaster(5, 0));
    ASSERT_EQ(abilities.size(), 3u);
    EXPECT_EQ(abilities[0]->Id, 11);
    EXPECT_EQ(Skills->GetCharacterSkillDescription(5), "two、one、two");
    EXPECT_EQ(Skills->GetCharacterSkillName(5), "斬");
    EXPECT_EQ(Skills->GetCharacterSkillName(6) + Skills->GetCharacterSkillDescription(6), "");
    EXPECT_TRUE(Skills->GetCurrentSkillAbilityMaster(nullptr).empty());

    using SpAbility = CharacterSpSkillAbilityMasterModel;
    Master->CharacterSpSkillAbilityMasters = {MakeAbility<SpAbility>(1, ""), MakeAbility<SpAbility>(2, "a"),
                                              MakeAbility<SpAbility>(3, ""), MakeAbility<SpAbility>(4, "b")};
    Master->CharacterSpSkillMainMasters = {{.SpecialSkillId = 7, .SpecialSkillAbility = {4, 3, 2, 1}}};
    EXPECT_EQ(SkillUtils::GetCharacterSpecialSkillDescription(7), "a\n\nb");
    EXPECT_EQ(SkillUtils::GetCharacterSpecialSkillIconId(7), 0); // no battle type, so no icon
}

TEST_F(SkillManagerTest, ExperienceDeterminesTheLevel) {
    Master->CharacterSpSkillExpTypeGroupMasters = {
        {1, 0, 1, 100, 10}, {2, 0, 1, 0, 0}, {1, 0, 2, 200, 110}, {1, 0, 3, 0, 310}, {1, 0, 4, 0, 310}};
    for (const auto& [exp, level] : std::vector<std::pair<int32_t, int32_t>>{
             {10, 1}, {109, 1}, {110, 2}, {309, 2}, {310, 3}, {9999, 4}, {0, 1}})
        EXPECT_EQ(Skills->GetCurrentSpSkillExp(1, exp)->SpecialSkillLv, level) << exp;
    EXPECT_EQ(Skills->GetMaxSpSkillExp(1)->SpecialSkillLv, 4);
    EXPECT_FALSE(Skills->GetCurrentSpSkillExp(3, 0));
    EXPECT_FALSE(Skills->GetMaxSpSkillExp(3));
}

TEST_F(SkillManagerTest, ExSkillGrowsOnlyAtCertainLimitBreaks) {
    Master->CharacterExSkillMainMasters = {{.ExSkillGroupId = 1, .ExSkillLv = 3},
                                           {.ExSkillGroupId = 1, .ExSkillLv = 1},
                                           {.ExSkillGroupId = 1, .ExSkillLv = 2}};
    EXPECT_EQ(Skills->GetExSkills(1)[2]->ExSkillLv, 3);
    auto main = Engine::MakePtr<Character::CharacterMainMasterModel>();
    main->ExSkillGroupId = 1;
    auto limits = Engine::MakePtr<Character::CharacterExceedLimitTypeMasterModel>();
    limits->MaxCount = {1, 3, 5, 0};
    Character::UserCharacterModel character;
    character.MainMaster = main;
    character.ExceedLimitTypeMaster = limits;
    character.ExceedLimitCount = 4; // another limit break has followed
    EXPECT_TRUE(ExSkillUtils::IsReleaseOrGrowthExSkill(character, 3, 1, 2));
    EXPECT_FALSE(ExSkillUtils::IsReleaseOrGrowthExSkill(character, 3, 2, 2));
    EXPECT_FALSE(ExSkillUtils::IsReleaseOrGrowthExSkill(character, 4, 1, 2));
}

} // namespace
} // namespace CoreManager::Skill
