#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/present/records/UserPresentModel.h"
#include "features/skill/SkillManager.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"
#include "tests/play/NewPlayerChange.h"

#include <gtest/gtest.h>

namespace CoreManager::Character {
namespace {

// Every command goes to the server and comes back as the player's new state.
class CharacterCommandsTest : public testing::Test {
protected:
    CharacterCommandsTest() {
        World.StartGame();
        Rio = Owned(101);
        Moko = Owned(122);
    }

    template <class Ask> bool Do(Ask ask) {
        bool isDone = false;
        ask([&] { isDone = true; });
        World.WaitUntil([&] { return isDone || !World.Failures->Shown.empty(); });
        World.Failures->Shown.clear();
        return isDone;
    }

    User::PlayerModel& Player() {
        return Core::LibraryManager::Instance().GetLibrary<User::UserManager>()->GetPlayer();
    }
    Engine::Ptr<UserCharacterModel> Owned(int32_t masterId) {
        for (const auto& character : Player().UserCharacters)
            if (character->MasterId == masterId) return character;
        return nullptr;
    }
    int32_t Gold() { return Player().UserInfo->Gold; }

    NetworkTests::OnlineWorld World{Play::ContentWith({Play::Silver(30000)})};
    CharacterManager& Characters = *Core::LibraryManager::Instance().GetLibrary<CharacterManager>();
    Engine::Ptr<UserCharacterModel> Rio, Moko;
};

TEST_F(CharacterCommandsTest, LevellingCostsTheCalculatedPrice) {
    const int32_t price = Characters.FortifyCostToCurrentLevelWithoutCampaign(*Rio, 5);
    const int32_t gold = Gold(), attack = Rio->Atk();
    EXPECT_GT(price, 0);
    EXPECT_TRUE(Do([&](auto done) { Characters.Fortify(Rio->ObjectCd, 5, done); }));
    EXPECT_EQ(Rio->Level, 6);
    EXPECT_EQ(Gold(), gold - price);
    EXPECT_EQ(Rio->Atk(), attack + 5 * Rio->GetIncreaseAttackToLevelup());
    EXPECT_EQ(Rio->ExpMaster->Level, 6);

    const auto frog = Owned(132);
    const int32_t toCaps = Characters.FortifyCostToMaxLevelWithoutCampaign(*frog) +
                           Characters.FortifyCostToMaxLevelWithoutCampaign(*Moko);
    EXPECT_TRUE(Do([&](auto done) { Characters.FortifyAll({frog->ObjectCd, Moko->ObjectCd}, done); }));
    EXPECT_EQ(frog->Level, frog->MaxLevel());
    EXPECT_EQ(Moko->Level, Moko->MaxLevel());
    EXPECT_EQ(Gold(), gold - price - toCaps);
    EXPECT_FALSE(Do([&](auto done) { Characters.Fortify(Moko->ObjectCd, 1, done); }));

    EXPECT_TRUE(Do([&](auto done) { Characters.Awakening(Moko->ObjectCd, done); }));
    EXPECT_EQ(Moko->AwakeningCount, 1);
    EXPECT_GT(Moko->MaxLevel(), Moko->Level);
    EXPECT_EQ(Moko->AwakeningGroupMaster->AwakeningCount, 2);
}

TEST_F(CharacterCommandsTest, ProtectedCharactersCannotBeSold) {
    EXPECT_FALSE(Do([&](auto done) { Characters.Sale({Rio->ObjectCd}, done); }));
    EXPECT_TRUE(Do([&](auto done) { Characters.ChangeProtect(Moko->ObjectCd, done); }));
    EXPECT_EQ(Moko->IsProtect, 1);
    EXPECT_FALSE(Do([&](auto done) { Characters.Sale({Owned(132)->ObjectCd, Moko->ObjectCd}, done); }));
    EXPECT_TRUE(Owned(132)); // all or none
    EXPECT_TRUE(Do([&](auto done) { Characters.ChangeProtect(Moko->ObjectCd, done); }));

    const int32_t gold = Gold();
    const size_t companions = Player().UserCharacters.size();
    const auto walksInTown = [this](const auto& character) {
        return std::ranges::count(Player().UserTownUnits, character->ObjectCd,
                                  [](const auto& unit) { return unit->CharacterCd; }) > 0;
    };
    EXPECT_TRUE(walksInTown(Moko));
    EXPECT_TRUE(Do([&](auto done) { Characters.Sale({Owned(132)->ObjectCd, Moko->ObjectCd}, done); }));
    EXPECT_EQ(Player().UserCharacters.size(), companions - 2);
    EXPECT_EQ(Gold(), gold + 2 * Characters.GetCharacterSellGold(Core::Rarity::R1));
    EXPECT_TRUE(Characters.GetUserCharacterEquipSkills(*Moko).empty());
    EXPECT_FALSE(walksInTown(Moko)); // otherwise players could tap a sold character's heart

    EXPECT_TRUE(Do([&](auto done) { Characters.ChangeLeader(Owned(117)->ObjectCd, done); }));
    EXPECT_EQ(Characters.GetUserLeaderCharacterId(), 117);
}

TEST_F(CharacterCommandsTest, SpecialSkillsAreLearnedRaisedAndForgotten) {
    const auto count = [&] { return Characters.GetSellEquipSkillItemMaterial(31, 30)->Count; };
    ASSERT_EQ(count(), 3);
    const auto skill = [&] { return Characters.GetUserCharacterEquipSkills(*Rio).front(); };
    const int32_t worth = skill()->EquipSkillMaterialExp();
    EXPECT_TRUE(Do(
        [&](auto done) { Characters.FortifySkillByEquipSkills(Rio->ObjectCd, skill()->ObjectCd, 2, done); }));
    EXPECT_EQ(skill()->Exp, 2 * worth);
    EXPECT_EQ(count(), 1);
    const auto skills = Core::LibraryManager::Instance().GetLibrary<Skill::SkillManager>();
    EXPECT_GT(skill()->Level, 1);
    EXPECT_EQ(skills->GetCurrentSpSkillExp(1, skill()->Exp)->SpecialSkillLv, skill()->Level);

    EXPECT_FALSE(Do([&](auto done) { Characters.EquipSkill(Rio->ObjectCd, 2, 32, 20, done); }));
    ASSERT_TRUE(Do([&](auto done) { Characters.Fortify(Rio->ObjectCd, 10, done); })); // unlocks slot 2
    EXPECT_FALSE(Do([&](auto done) { Characters.EquipSkill(Rio->ObjectCd, 2, 31, 30, done); }))
        << "already learned";
    EXPECT_FALSE(Do([&](auto done) { Characters.EquipSkill(Rio->ObjectCd, 2, 41, 30, done); }))
        << "not a skill of Rio's battle type";
    EXPECT_EQ(count(), 1);
    EXPECT_TRUE(Do([&](auto done) { Characters.EquipSkill(Rio->ObjectCd, 2, 32, 20, done); }));
    EXPECT_EQ(Characters.GetSellEquipSkillItemMaterial(32, 20)->Count, 0);
    EXPECT_EQ(Characters.GetUserCharacterEquipSkills(*Rio).size(), 2u);

    const size_t presents = Player().UserPresents.size();
    EXPECT_TRUE(Do([&](auto done) { Characters.EquipSkill(Rio->ObjectCd, 2, 0, 0, done); }));
    EXPECT_EQ(Characters.GetUserCharacterEquipSkills(*Rio).size(), 1u);
    EXPECT_EQ(Player().UserPresents.size(), presents) << "a two-star skill brings no present";
    EXPECT_TRUE(Do(
        [&](auto done) { Characters.SellEquipSkills(31, 30, 1, [done](int32_t, const auto&) { done(); }); }));
    ASSERT_EQ(Player().UserPresents.size(), presents + 1);
    EXPECT_TRUE(Player().UserPresents.back()->ReasonMaster);
    EXPECT_FALSE(Do([&](auto done) { Characters.EquipSkill(Rio->ObjectCd, 1, 0, 0, done); }));
}

TEST_F(CharacterCommandsTest, UsesItemsAndHandlesUnusualReplies) {
    int32_t added = -1;
    Characters.UseItem(Rio->ObjectCd, 4310000, 2, [&](int32_t count) { added = count; });
    World.WaitUntil([&] { return added >= 0; });
    EXPECT_EQ(added, 0);
    EXPECT_EQ(Rio->Loyalty, Rio->MaxLoyalty()); // two items at 50 each
    EXPECT_FALSE(Do([&](const auto& done) {     // no more can be used
        Characters.UseItem(Rio->ObjectCd, 4310000, 1, [done](int32_t) { done(); });
    }));

    // A limit break only changes its own count, yet the EX skill must follow.
    EXPECT_FALSE(Rio->ExSkillMainMaster);
    const std::string update =
        R"({"status": 1000, "updateCharacters": [{"objectCd": ")" + Rio->ObjectCd +
        R"(", "exp": 0, "level": 1, "skillLevel": 1, "awakeningCount": 0, "exceedLimitCount": 2, "loyalty": 100,
            "loyaltyUpdateDate": "", "isProtect": 1}],
            "addEquipSkills": [{"objectCd": "x", "masterId": 31, "level": 1, "rarity": 30}]})";
    World.Server.Faults().Next("character/useItem", {.Answer = Server::HttpReply{.Body = update}});
    added = -1;
    Characters.UseItem(Rio->ObjectCd, 8310000, 1, [&](int32_t count) { added = count; });
    World.WaitUntil([&] { return added >= 0; });
    EXPECT_EQ(added, 1);
    EXPECT_TRUE(Player().UserEquipSkills.back()->MainMaster);
    EXPECT_EQ(Rio->ExSkillMainMaster->ExSkillLv, 2);

    int32_t status = 0;
    World.Server.Faults().Next("character/convert", Server::Fault::Status(10039));
    Characters.Convert(1, 1, Rio->ObjectCd, 1, [&](int32_t result) { status = result; });
    World.WaitUntil([&] { return status != 0; });
    EXPECT_EQ(status, 10039);
    EXPECT_TRUE(World.Failures->Shown.empty());

    Characters.Sale({"A", "B,C"}, {}); // the comma would make it three characters
    EXPECT_EQ(World.Failures->Shown, std::vector<std::string>{"fatal 1004"});
}

} // namespace
} // namespace CoreManager::Character
