#include "player/PlayerReply.h"

#include "engine/ProgramWide.h"
#include "engine/stage/Stage.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/quest/QuestManager.h"
#include "features/skill/SkillManager.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"

#include <gtest/gtest.h>

namespace CoreManager::Application {
namespace {

using Engine::MakePtr;
using enum Core::UserConfigType;

class PlayerReplyTest : public testing::Test {
protected:
    PlayerReplyTest() {
        Core::LibraryManager& managers = Core::LibraryManager::Instance();
        managers.Regist(Users);
        managers.Regist(Characters);
        managers.Regist(Town);
        managers.Regist(Quests);
        managers.Regist(MakePtr<Skill::SkillManager>());
        managers.Regist(MakePtr<Equipment::EquipmentManager>());
        Engine::SceneObject::Make("services").AddComponent<Core::ServerTimer>();
        Settings->UserRankMasters = {{.UserRank = 1, .StaminaMax = 20}, {.UserRank = 2, .StaminaMax = 100}};
        Users->UserMaster = Settings;
    }
    ~PlayerReplyTest() override { Engine::EndProgram(); }

    void Apply(std::string_view reply) { PlayerReply(Player).Apply(Engine::Json::Parse(reply)); }

    // Joins one text member of all records: "a b c".
    template <class List, class Member> static std::string Joined(const List& list, Member member) {
        std::string joined;
        for (const auto& record : list) joined += (joined.empty() ? "" : " ") + (*record).*member;
        return joined;
    }

    Engine::Ptr<User::UserManager> Users = MakePtr<User::UserManager>();
    Engine::Ptr<Character::CharacterManager> Characters = MakePtr<Character::CharacterManager>();
    Engine::Ptr<Town::TownManager> Town = MakePtr<Town::TownManager>();
    Engine::Ptr<Quest::QuestManager> Quests = MakePtr<Quest::QuestManager>();
    Engine::Ptr<User::UserMasterModel> Settings = MakePtr<User::UserMasterModel>();
    User::PlayerModel& Player = Users->GetPlayer();
};

TEST_F(PlayerReplyTest, FacilitiesRaiseTheMaximumStamina) {
    auto town = MakePtr<Town::TownMasterModel>();
    town->FacilityMasters = {{.FacilityId = 5, .FacilityKind = 101, .MaxLevel = 3, .LevelEffectType = 1}};
    town->FacilityLevelStatusMasters = {{1, "1003", "10", "30"}};
    Town->TownMaster = town;
    Apply(R"({"facilities": [{"facilityId": 5, "level": 2}],
              "user": {"userCd": "me", "level": 2, "raidPushConfig": {"dyingRaidBoss": 1}}})");
    EXPECT_EQ(Player.UserInfo->MaxStamina(), 120);

    Apply(R"({"user": {"userCd": "me", "level": 1}})");
    EXPECT_EQ(Player.UserInfo->MaxStamina(), 40);
    EXPECT_EQ(Player.UserInfo->RaidPushConfig->BossInDanger, 1);

    const auto held = Player.UserFacilities.at(0);
    Apply(R"({"updateFacility": {"facilityId": 5, "level": 3, "x": 4, "objectCd": "other"}})");
    EXPECT_EQ(Player.UserFacilities.at(0), held);
    EXPECT_EQ(held->X, 4);
    EXPECT_EQ(held->ObjectCd, "");
    EXPECT_EQ(Player.UserInfo->MaxStamina(), 50);
    Apply(R"({"updateFacility": {"facilityId": 6}})");
    EXPECT_EQ(Player.UserFacilities.size(), 2u);
}

TEST_F(PlayerReplyTest, SwitchingAccountsClearsThePlayerData) {
    Apply(R"({"user": {"userCd": "me"}, "decks": [{"deckId": 1}], "quests": [{"questId": 7}]})");
    for (const char* same :
         {R"({"user": {"userCd": "me"}})", R"({"user": {}})", R"({"user": {"userCd": "me"}})"})
        Apply(same);
    EXPECT_EQ(Player.UserDecks.size(), 1u);
    constexpr auto Battle = Core::DataTransferKeys::RegistKeyForLateBattle;
    Core::DataManager::Instance().SetData(Battle, true);
    Apply(R"({"user": {"userCd": "you"}})");
    EXPECT_TRUE(Player.UserDecks.empty());
    EXPECT_FALSE(Core::DataManager::Instance().GetData(Battle));
    EXPECT_TRUE(Quests->GetUserQuests().empty());
}

TEST_F(PlayerReplyTest, UpdatesKeepExistingCharacterObjects) {
    auto master = MakePtr<Character::CharacterMasterModel>();
    master->CharacterMainMasters = {{.CharacterId = 7, .ExpTypeGroupId = 1}};
    master->CharacterExpTypeGroupMasters = {{1, 1, 10, 0, 0}, {1, 2, 20, 10, 0}};
    Characters->CharacterMaster = master;
    Apply(R"({"characters": [{"objectCd": "a", "masterId": 7, "level": 1}, {"objectCd": "b"}]})");
    const auto a = Player.UserCharacters.at(0);

    Apply(R"({"characters": [null, {"objectCd": "c"}, {"objectCd": "a", "level": 1, "exp": 9}]})");
    EXPECT_EQ(Joined(Player.UserCharacters, &Character::UserCharacterModel::ObjectCd), "a c");
    EXPECT_EQ(Player.UserCharacters.at(0), a);
    EXPECT_EQ(a->Exp, 9);
    EXPECT_EQ(a->ExpMaster->Level, 1);

    // Master rows are only looked up again when a value that they depend on changes.
    Characters->CharacterMaster = nullptr;
    Apply(R"({"updateCharacters": [{"objectCd": "a", "level": 1, "isProtect": 1}, {"objectCd": "x"}]})");
    EXPECT_TRUE(a->ExpMaster);
    Characters->CharacterMaster = master;
    Apply(R"({"updateCharacters": [{"objectCd": "a", "level": 2}]})");
    EXPECT_EQ(a->ExpMaster->Level, 2);
    EXPECT_EQ(Player.UserCharacters.size(), 2u);
}

TEST_F(PlayerReplyTest, LimitBreakAloneUnlocksTheNextExSkill) {
    auto master = MakePtr<Character::CharacterMasterModel>();
    master->CharacterMainMasters = {{.CharacterId = 7, .ExceedLimitType = 1, .ExSkillGroupId = 5}};
    master->CharacterExceedLimitTypeMasters = {{1, 5, {1, 2, 3, 5}}};
    Characters->CharacterMaster = master;
    auto skills = MakePtr<Skill::SkillMasterModel>();
    skills->CharacterExSkillMainMasters = {{.ExSkillGroupId = 5, .ExSkillLv = 1},
                                           {.ExSkillGroupId = 5, .ExSkillLv = 2}};
    Core::LibraryManager::Instance().GetLibrary<Skill::SkillManager>()->SkillMaster = skills;
    Apply(R"({"characters": [{"objectCd": "a", "masterId": 7, "exceedLimitCount": 1}]})");
    EXPECT_EQ(Player.UserCharacters.at(0)->ExSkillMainMaster->ExSkillLv, 1);
    Apply(R"({"updateCharacters": [{"objectCd": "a", "exceedLimitCount": 2}]})");
    EXPECT_EQ(Player.UserCharacters.at(0)->ExSkillMainMaster->ExSkillLv, 2);
}

TEST_F(PlayerReplyTest, UpdatesEachListByItsOwnRule) {
    Apply(R"({"characters": [{"objectCd": "a"}],
              "proficiencies": [{"characterCd": "a", "equipmentId": 1}, {"characterCd": "b", "equipmentId": 1}],
              "equipmentRecipes": [{"masterId": 1}],
              "equipSkills": [{"objectCd": "s"}, {"objectCd": "t"}],
              "decks": [{"deckId": 3}, {"deckId": 1, "deckName": "first"}, {"deckId": 1}]})");
    const auto known = Player.UserProficiencies.at(0);
    Apply(R"({"proficiencies": [{"characterCd": "a", "equipmentId": 2},
                                {"characterCd": "a", "equipmentId": 1, "proficiency": 5}],
              "updateProficiencies": [{"characterCd": "a", "equipmentId": 1, "isMastered": 1},
                                      {"characterCd": "z", "equipmentId": 1}],
              "updateEquipmentRecipes": [{"masterId": 2}, {"masterId": 1}],
              "spendEquipSkills": [{"objectCd": "s"}, {"objectCd": "unknown"}]})");
    ASSERT_EQ(Player.UserProficiencies.size(), 2u);
    EXPECT_EQ(Player.UserProficiencies.at(0), known);
    EXPECT_EQ(known->IsMastered, 1);
    EXPECT_EQ(Player.UserCharacters.at(0)->GetProficiency(1), known);
    EXPECT_EQ(Player.UserEquipmentRecipes.size(), 2u);
    EXPECT_EQ(Joined(Player.UserEquipSkills, &Character::UserEquipSkillModel::ObjectCd), "t");
    EXPECT_EQ(Player.UserDecks.at(0)->DeckId, 1);
    EXPECT_EQ(Player.UserDecks.at(2)->DeckId, 3);

    // Values of the wrong type are ignored.
    Apply(R"({"decks": null, "equipSkills": {}, "user": [], "raidPoint": 3})");
    EXPECT_EQ(Player.UserDecks.size(), 3u);
    EXPECT_FALSE(Player.UserInfo);
    Apply(R"({"decks": []})");
    EXPECT_TRUE(Player.UserDecks.empty());
}

TEST_F(PlayerReplyTest, PointsRecoverFromTheGivenDate) {
    Settings->UserConfigMasters = {{STAMINA_PER_SECOND, 180},
                                   {RAID_POINT_MAX, 5},
                                   {RAID_POINT_PER_SECOND, 3600},
                                   {PLAYER_BATTLE_POINT_MAX, 5},
                                   {PLAYER_BATTLE_POINT_PER_SECOND, 100}};
    const auto meet = [&](const std::string& now, const std::string& values) {
        Apply(R"({"user": {"level": 2, "registerDate": "20240101000000", "systemDate": ")" + now + "\", " +
              values + "}}");
        return Player.UserInfo;
    };
    struct Case {
        std::string Now, Values;
        int32_t Stamina, RemainSec;
    };
    const std::string since = R"("remainSec": 30, "recoveryDate": "20240101000000", "stamina": )";
    for (const Case& c : std::vector<Case>{
             {"20240101000140", since + "10", 10, 50},
             {"20240101000230", since + "10", 11, 180},
             {"20240101000230", since + "120", 120, 0},
             {"20240102000000", since + "10", 100, 0},
             {"20240101000300", R"("stamina": 10)", 11, 180}, // no date: counts from the registration
         }) {
        const auto user = meet(c.Now, c.Values);
        EXPECT_EQ(user->Stamina(), c.Stamina) << c.Now << c.Values;
        EXPECT_EQ(user->RemainSec(), c.RemainSec) << c.Now << c.Values;
    }
    const auto user =
        meet("20240101000150", R"("raidPoint": 2, "raidRemainSec": 100, "playerBattlePoint": 1)");
    EXPECT_EQ(user->RaidPoint(), 2); // raid points without a date don't recover
    EXPECT_EQ(user->RaidRemainSec(), 3500);
    EXPECT_EQ(user->PlayerBattlePoint(), 2);
    EXPECT_EQ(user->PlayerBattleRemainSec(), 90);
    EXPECT_EQ(user->PlayerRankBattlePoint(), 0); // no settings for it
    Apply(R"({"raidPoint": {"value": "4", "remainSec": 600, "recoveryDate": "20240101000150"}})");
    EXPECT_EQ(user->RaidPoint(), 4);
    EXPECT_EQ(user->RaidRemainSec(), 3000);
}

} // namespace
} // namespace CoreManager::Application
