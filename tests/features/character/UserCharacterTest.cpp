#include "engine/ProgramWide.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/skill/records/BattleSpSkillMainModel.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"

#include <gtest/gtest.h>

namespace CoreManager::Character {
namespace {

using Core::Rarity;
using Core::SpecialEffectType;
using Engine::MakePtr;
using Engine::Ptr;

class UserCharacterTest : public testing::Test {
protected:
    UserCharacterTest() {
        Core::LibraryManager::Instance().Regist(Town);
        Main->Rarity = Rarity::R3;
        Main->Attribute = 1;
        Main->BattleUnitType = 3;
        Dress(Character);
    }
    ~UserCharacterTest() override { Engine::EndProgram(); }

    void Dress(UserCharacterModel& character) const {
        character.ObjectCd = "me";
        character.Level = 1;
        character.MainMaster = Main;
        character.AwakeningLimitTypeMaster = Awakenings;
        character.ExceedLimitTypeMaster = LimitBreaks;
    }

    static Ptr<Town::UserFacilityModel> Facility(const std::string& types, const std::string& values) {
        const auto main = MakePtr<Town::FacilityMasterModel>();
        main->FacilityKind = 101;
        main->MaxLevel = 2;
        const auto status = MakePtr<Town::FacilityLevelStatusMasterModel>();
        status->Types = types;
        status->ValueMin = status->ValueMax = values;
        const auto facility = MakePtr<Town::UserFacilityModel>();
        facility->Level = 1;
        facility->MainMaster = main;
        facility->LevelStatusMaster = status;
        return facility;
    }

    static Ptr<Equipment::UserEquipmentModel> Worn(const std::string& by,
                                                   const Equipment::EquipmentMainMasterModel& row) {
        const auto equipment = MakePtr<Equipment::UserEquipmentModel>();
        equipment->CharacterCd = by;
        equipment->MainMaster = MakePtr<Equipment::EquipmentMainMasterModel>(row);
        return equipment;
    }

    static Ptr<UserProficiencyModel> Mastered(const std::string& by, SpecialEffectType type, int32_t value) {
        const auto row = MakePtr<Equipment::EquipmentMainMasterModel>();
        row->EquipmentSkillType = type;
        row->EquipmentSkill = value;
        const auto proficiency = MakePtr<UserProficiencyModel>();
        proficiency->CharacterCd = by;
        proficiency->IsMastered = 1;
        proficiency->EquipmentMainMaster = row;
        return proficiency;
    }

    Ptr<Town::TownManager> Town = MakePtr<Town::TownManager>();
    Ptr<CharacterMainMasterModel> Main = MakePtr<CharacterMainMasterModel>();
    Ptr<CharacterAwakeningLimitTypeMasterModel> Awakenings =
        MakePtr<CharacterAwakeningLimitTypeMasterModel>();
    Ptr<CharacterExceedLimitTypeMasterModel> LimitBreaks = MakePtr<CharacterExceedLimitTypeMasterModel>();
    UserCharacterModel Character;
};

TEST_F(UserCharacterTest, TotalPowerIsExactToTheLastPoint) {
    struct Case {
        Rarity Stars;
        int32_t Hp, Atk, Def, Spd, Total;
    };
    // Without single-precision weights, the second and third totals would be one higher.
    for (const Case& c : std::vector<Case>{{Rarity::R3, 1000, 200, 100, 2000, 600},
                                           {Rarity::R3, 100, 0, 0, 1000, 755},
                                           {Rarity::R6, 500, 100, 100, 1000, 1601},
                                           {Rarity::R5, 0, 0, 0, 400, 2099}, // 0.4 s counts as 0.5 s
                                           {Rarity::NON, 1000, 200, 100, 2000, 0}}) {
        Main->Rarity = c.Stars;
        Main->MinHp = c.Hp;
        Main->MinAtk = c.Atk;
        Main->MinDef = c.Def;
        Main->MinSpd = c.Spd;
        EXPECT_EQ(Character.Total(), c.Total);
    }
}

TEST_F(UserCharacterTest, StatsGrowWithLevelsAndWithEachAwakening) {
    Main->MinAtk = 100;
    Main->AddAtk = 7;
    Awakenings->AtkBonus = {1, 10, 100, 1000};
    EXPECT_EQ(Character.Atk(), 101);
    Character.Level = 10;
    Character.AwakeningCount = 2;
    EXPECT_EQ(Character.Atk(), 100 + 63 + 111);
    Character.AwakeningLimitTypeMaster = nullptr;
    EXPECT_EQ(Character.Atk(), 163);
}

TEST_F(UserCharacterTest, TotalsCountEquipmentArtsAndTown) {
    Main->MinAtk = 100;
    Main->MinSpd = 2000;
    // Bonuses for fire, for the character's battle type and for another one.
    Town->SetFacilityEffectMap({Facility("10012,10302,10202", "10,2,500")});
    EXPECT_EQ(Character.TotalAttack(), 112);

    const auto sword = Worn("me", {.MinAtk = 50, .MinSpd = 300, .MinCritical = 25});
    Character.SetEquipment({sword, Worn("somebody", {.MinAtk = 9999})});
    EXPECT_EQ(Character.TotalAttack(), 162);
    EXPECT_EQ(Character.TotalSpeed(), 1.7f);
    EXPECT_EQ(Character.TotalCritical(), 1.025);

    Character.SetProfieiencies({Mastered("me", SpecialEffectType::Attack, 30),
                                Mastered("me", SpecialEffectType::Quickness, 25),
                                Mastered("somebody", SpecialEffectType::Attack, 9999)});
    EXPECT_EQ(Character.TotalAttack(), 192);
    EXPECT_EQ(Character.TotalSpeed(), 1.6975f); // half a millisecond counts, too

    // Arts and the town still count with other equipment.
    EXPECT_EQ(Character.TotalAttack({}), 142);
    EXPECT_EQ(Character.TotalAttack({sword, nullptr, sword}), 242);
    EXPECT_EQ(Character.GetTotalByCurrentEquipment({sword}), Character.Total());
}

TEST_F(UserCharacterTest, OpponentsCharactersUseTheirOwnersBonuses) {
    Main->MinAtk = 100;
    Town->SetFacilityEffectMap({Facility("10012", "7")});
    Character.SetEquipment({Worn("me", {.MinAtk = 9999})});
    PlayerBattleUserCharacterModel rival;
    rival.CopyFrom(Character);
    EXPECT_EQ(rival.TotalAttackValue(), 107); // without a town of its own, it uses the player's
    rival.Facilities = {{Facility("10012", "20")}};
    rival.Equipments = {Worn("me", {.MinAtk = 3}), Worn("somebody", {.MinAtk = 9999})};
    rival.Proficiencies = {Mastered("me", SpecialEffectType::Attack, 50),
                           Mastered("somebody", SpecialEffectType::Attack, 9999)};
    EXPECT_EQ(rival.TotalAttackValue(), 173);
    EXPECT_EQ(rival.Total(), static_cast<int32_t>((173 * 1.1 + 3000) / 2));
    rival.Facilities->clear();
    EXPECT_EQ(rival.TotalAttackValue(), 153);
}

TEST_F(UserCharacterTest, ExEffectsApplyToTheirAttributeAndType) {
    Main->MinAtk = 1005;
    const auto add = [&](int32_t attribute, int32_t type, int32_t form, int32_t scale) {
        const auto row = MakePtr<Skill::CharacterExSkillAbilityMasterModel>();
        row->TargetCondition2 = attribute;
        row->ContentsType = type;
        row->ContentsBuff = 1;
        row->ContentsValue = form;
        row->SkillScale = scale;
        Character.ExSkillAbilityMasters.push_back(row);
    };
    add(0, 0, 1, 40);
    add(1, 3, 2, 50); // 5% of 1005 are 50.25
    add(2, 0, 1, 9999);
    add(0, 4, 1, 9999);
    add(0, 0, 3, 9999);
    EXPECT_EQ(Character.GetExEffect(SpecialEffectType::Attack), 90);
    EXPECT_EQ(Character.GetExEffect(SpecialEffectType::Defense), 0);
    EXPECT_EQ(Character.GetExEffect(SpecialEffectType::Hp), 0);
}

TEST_F(UserCharacterTest, LimitBreaksReleaseTheExSkill) {
    Main->ExSkillGroupId = 1;
    struct Case {
        std::array<int32_t, 4> Counts;
        int32_t LimitBreaks, Level, Highest;
    };
    for (const Case& c : std::vector<Case>{{{1, 2, 3, 0}, 5, 3, 3},
                                           {{1, 2, 3, 0}, 0, 0, 3},
                                           {{1, 0, 0, 5}, 3, 1, 4},
                                           {{1, 0, 0, 5}, 5, 4, 4},
                                           {{2, 0, 5, 0}, 1, 0, 3},
                                           {{0, 0, 0, 0}, 9, 0, 0}}) {
        LimitBreaks->MaxCount = c.Counts;
        Character.ExceedLimitCount = c.LimitBreaks;
        EXPECT_EQ(Character.ExSkillLevel(), c.Level);
        EXPECT_EQ(Character.ExSkillLevelMax(), c.Highest);
        EXPECT_EQ(Character.IsExSkill(), c.Counts[0] > 0);
    }
}

TEST_F(UserCharacterTest, CapsFollowTheAwakeningCount) {
    Awakenings->MaxLevel = {20, 30, 40, 50, 60, 70, 80, 90, 100};
    Awakenings->MaxLoyalty = {1, 2, 3, 4, 5, 6, 7, 8, 9};
    Awakenings->AwakeningSkillLevel = {0, 0, 0, 2, 1, 1, 1, 1, 3};
    struct Case {
        int32_t Count, Level, NextLevel, Loyalty, NextLoyalty, SkillLevel;
    };
    for (const Case& c : std::vector<Case>{{0, 20, 30, 1, 2, 0},
                                           {3, 50, 60, 4, 5, 0},
                                           {4, 60, 70, 5, 6, 1},
                                           {8, 100, -1, 9, -1, 3},
                                           {-1, -1, 20, 1, 1, 0},
                                           {9, -1, -1, 1, -1, 3}}) {
        Character.AwakeningCount = c.Count;
        EXPECT_EQ(Character.MaxLevel(), c.Level);
        EXPECT_EQ(Character.NextMaxLevel(), c.NextLevel);
        EXPECT_EQ(Character.MaxLoyalty(), c.Loyalty);
        EXPECT_EQ(Character.NextMaxLoyalty(), c.NextLoyalty);
        EXPECT_EQ(Character.AwakeningSkillLevel(), c.SkillLevel);
    }
    EXPECT_EQ(Character.GetAwakeningLevel(3), 2); // though AwakeningSkillLevel is 0 after three awakenings
    EXPECT_EQ(Character.AwakeningSkillLevelMax(), 3);
}

TEST_F(UserCharacterTest, SlotsOpenWithLevelsAndAwakenings) {
    struct Case {
        Rarity Stars;
        int32_t Level, Awakenings, SkillPlaces, OpenSkillPlaces, EquipmentPlaces;
    };
    for (const Case& c : std::vector<Case>{{Rarity::R1, 11, 3, 2, 2, 2},
                                           {Rarity::R2, 10, 4, 2, 1, 4},
                                           {Rarity::R3, 51, 8, 3, 3, 4},
                                           {Rarity::R5, 70, 8, 4, 3, 5},
                                           {Rarity::R6, 71, 3, 4, 4, 4}}) {
        Main->Rarity = c.Stars;
        Character.Level = c.Level;
        Awakenings->AwakeningLimitCount = c.Awakenings;
        EXPECT_EQ(Character.SkillFrameCount(), c.SkillPlaces);
        EXPECT_EQ(Character.SkillReleaseCount(), c.OpenSkillPlaces);
        EXPECT_EQ(Character.EquipFrameCount(), c.EquipmentPlaces);
    }
    EXPECT_EQ(Character.GetEquipmentFrameReleaseLevel(3), 61);
    EXPECT_EQ(Character.GetEquipmentFrameReleaseAwakeningCount(4), 4);
    EXPECT_THROW(Character.GetEquipmentFrameReleaseLevel(5), std::out_of_range);
}

TEST_F(UserCharacterTest, ToStringUsesTheLogFormat) {
    Main->CharacterId = 101;
    Main->Nickname = "旗持ち";
    Main->CharacterName = "リオ";
    EXPECT_EQ(Character.ToString(),
              R"({"awakeningCount":0,"exceedLimitCount": 0,"exp":0,"isProtect":0,"level":1,"loyalty":0,)"
              R"("loyaltyUpdateDate":"","masterId":0,"objectCd":"me","registerDate":"","skillLevel":0,)"
              R"("characterId"-101:旗持ちリオ,"skill":0,"specialSkill":0,})");
    EXPECT_EQ(UserProficiencyModel{.CharacterCd = "me"}.ToString(),
              R"({"characterCd":"me","equipmentId":0,"isMastered":0,"proficiency":0})");
}

TEST_F(UserCharacterTest, CardImageIsTheLatestAvailable) {
    Main->CharacterResources = {0, 200, 0, 400, 0};
    Character.AwakeningCount = 2;
    EXPECT_EQ(Character.GetCurrentCharacterCardImageId(), 200);
    EXPECT_EQ(Character.GetCharacterCardImageId(0), 0);
    EXPECT_EQ(Character.GetCharacterCardImageId(4), 400);
    EXPECT_EQ(Character.GetCharacterCardImageId(5), 400); // there is no later one
    EXPECT_EQ(Character.GetCharacterCardImageId(-1), 0);

    Character.SetCharacterCardImageId(3); // the player's choice, which stays after a restart
    EXPECT_EQ(Character.GetCurrentCharacterCardImageId(), 400);
    UserCharacterModel restarted(Character);
    EXPECT_EQ(restarted.GetCurrentCharacterCardImageId(), 200);
    restarted.LoadCharacterResourceIndex();
    EXPECT_EQ(restarted.GetCurrentCharacterCardImageId(), 400);
}

TEST_F(UserCharacterTest, SpecialSkillsAreOrderedBySlot) {
    const auto learned = [](const char* by, int32_t position, int32_t milliseconds) {
        const auto row = MakePtr<Skill::CharacterSpSkillMainMasterModel>();
        row->SpecialSkillTime = milliseconds;
        const auto skill = MakePtr<UserEquipSkillModel>();
        skill->CharacterCd = by;
        skill->Position = position;
        skill->Level = position * 10;
        skill->MainMaster = row;
        return skill;
    };
    Character.SetCharacterSpSkillAbility(
        {learned("me", 3, 3500), learned("somebody", 1, 1), learned("me", 1, 1500), learned("me", 2, 2500)});
    ASSERT_EQ(Character.UserSpSkillList.size(), 3u);
    for (int32_t place = 1; place <= 3; ++place) {
        const auto& skill = Character.UserSpSkillList[static_cast<size_t>(place - 1)];
        EXPECT_EQ(skill->SpSkillLevel, place * 10);
        EXPECT_EQ(skill->SpSkillLoopTime, static_cast<float>(place) + 0.5f);
    }
    Character.SetCharacterSpSkillAbility({});
    EXPECT_TRUE(Character.UserSpSkillList.empty());
}

} // namespace
} // namespace CoreManager::Character
