#include "features/equipment/EquipmentManager.h"

#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/EquipSortType.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/item/records/UserItemModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/SortTypeModel.h"

#include <gtest/gtest.h>

namespace CoreManager::Equipment {
namespace {

using Engine::MakePtr;

class EquipmentManagerTest : public testing::Test {
protected:
    EquipmentManagerTest() {
        Core::LibraryManager::Instance().Regist(Users);
        Core::LibraryManager::Instance().Regist(Equipments);
        Master->EquipmentMainMasters = {
            {.EquipmentId = 1, .EquipmentRarity = 10, .BattleUnitType = 1, .EnhanceLimit = 10, .MinAtk = 50},
            {.EquipmentId = 2, .EquipmentRarity = 30, .BattleUnitType = 2, .MinAtk = 50, .MinDef = 9},
            {.EquipmentId = 3, .EquipmentRarity = 20, .BattleUnitType = 0, .MinAtk = 70},
            {.EquipmentId = 4, .EquipmentRarity = 60}}; // has no price
        Master->EquipmentBaseValueMasters = {{10, 100, 50}, {20}, {30}, {10, 9999}};
        Equipments->EquipmentMaster = Master;
        Player.UserInfo = MakePtr<User::UserInfoModel>();
    }
    ~EquipmentManagerTest() override { Engine::EndProgram(); }

    void Own(const std::string& pieces) {
        Equipments->AddUserEquipments(Core::JsonUtils::Parse(R"({"addEquipments": [)" + pieces + "]}"));
    }
    static std::string CodesOf(const EquipmentManager::UserEquipments& equipments) {
        std::string codes;
        for (const auto& equipment : equipments) codes += equipment->ObjectCd;
        return codes;
    }

    Core::ServerTimer& Clock = Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>();
    Engine::Ptr<User::UserManager> Users = MakePtr<User::UserManager>();
    Engine::Ptr<EquipmentManager> Equipments = MakePtr<EquipmentManager>();
    Engine::Ptr<EquipmentMasterModel> Master = MakePtr<EquipmentMasterModel>();
    User::PlayerModel& Player = Users->GetPlayer();
};

constexpr char Pieces[] =
    R"({"objectCd": "a", "masterId": 3, "characterCd": "hero", "registerDate": "20250102000000"},
       {"objectCd": "b", "masterId": 2, "characterCd": "", "awakeningCount": 1, "registerDate": "20250101000000"},
       {"objectCd": "c", "masterId": 1, "characterCd": null, "registerDate": "20250102000000"},
       {"objectCd": "d", "masterId": 3, "registerDate": "20250103000000"},
       {"objectCd": "x", "masterId": 4, "characterCd": "hero"}, {"objectCd": "y", "masterId": 9})";

TEST_F(EquipmentManagerTest, RepeatedRepliesAddNothingTwice) {
    Own(Pieces);
    Own(Pieces);
    EXPECT_EQ(CodesOf(Player.UserEquipments), "abcdxy");
}

TEST_F(EquipmentManagerTest, EqualPiecesAreSortedByMasterId) {
    Own(Pieces);
    const auto known = MakePtr<Character::UserProficiencyModel>();
    const auto curve = MakePtr<Character::CharacterEquipmentExpGroupMasterModel>();
    curve->TotalExp = 100;
    known->CharacterCd = "hero";
    known->EquipmentId = 1;
    known->Proficiency = 30;
    known->CharacterEquipmentExpGroupMaster = curve;
    const auto hero = MakePtr<Character::UserCharacterModel>();
    hero->ObjectCd = "hero";
    hero->SetProfieiencies({known});

    struct Case {
        int32_t Key;
        std::string Ascending, Descending;
    };
    for (const Case& c : std::vector<Case>{{0, "bcad", "dcab"},
                                           {1, "cbad", "adcb"},
                                           {2, "cadb", "badc"},
                                           {3, "cbad", "adcb"},
                                           {4, "cadb", "bcad"},
                                           {5, "cadb", "bcad"},
                                           {6, "adbc", "cbad"},
                                           {7, "abcd", "abcd"}, // no such key
                                           {-1, "abcd", "abcd"}}) {
        EXPECT_EQ(CodesOf(Equipments->GetFilteredSortedEquipmentList({}, {c.Key, false}, hero)), c.Ascending)
            << c.Key;
        EXPECT_EQ(CodesOf(Equipments->GetFilteredSortedEquipmentList({}, {c.Key, true}, hero)), c.Descending)
            << c.Key;
    }
}

TEST_F(EquipmentManagerTest, FiltersByTypeAndState) {
    Own(Pieces);
    const auto mastered = MakePtr<Character::UserProficiencyModel>();
    mastered->CharacterCd = "hero";
    mastered->EquipmentId = 3;
    mastered->IsMastered = 1;
    const auto hero = MakePtr<Character::UserCharacterModel>();
    hero->ObjectCd = "hero";
    hero->SetProfieiencies({mastered});

    using Gui::FilterType;
    struct Case {
        FilterType Type;
        int32_t State;
        bool Physical;
        std::string Left;
    };
    for (const Case& c : std::vector<Case>{{FilterType::Equip, 0, true, "a"},
                                           {FilterType::Equip, 1, true, "bcd"}, // no characterCd: not worn
                                           {FilterType::Equip, 2, true, "abcd"},
                                           {FilterType::Equip, 3, false, "abd"}, // a reset sets state 3
                                           {FilterType::BarrackEquip, 1, false, "bd"},
                                           {FilterType::BarrackEquip, 2, true, "ad"},
                                           {FilterType::BarrackEquip, 3, true, "bc"},
                                           {FilterType::BarrackEquip, 5, true, "abcd"}}) {
        Gui::FilterTypeModel filter{.FilterType = c.Type, .Physical = c.Physical, .State = c.State};
        EXPECT_EQ(CodesOf(Equipments->GetFilteredEquipmentList(Player.UserEquipments, filter, hero)), c.Left)
            << static_cast<int32_t>(c.Type) << " " << c.State;
    }
    Gui::FilterTypeModel none{.Physical = false,
                              .Speed = false,
                              .Strength = false,
                              .Technique = false,
                              .Mind = false,
                              .Wisdom = false};
    EXPECT_EQ(CodesOf(Equipments->GetFilteredEquipmentList(Player.UserEquipments, none)), "ad"); // of no type
    none.FilterType = FilterType::BarrackEquip;
    none.State = 2;
    EXPECT_EQ(CodesOf(Equipments->GetFilteredEquipmentList(Player.UserEquipments, none)), "");
}

TEST_F(EquipmentManagerTest, EnhancingCostsMoreWithEachStep) {
    Own(R"({"objectCd": "a", "masterId": 1})");
    UserEquipmentModel& piece = *Player.UserEquipments[0];
    struct Case {
        int32_t Count, Steps, Gold;
    };
    for (const Case& c : std::vector<Case>{{0, 3, 250},
                                           {0, 1, 100},
                                           {2, 3, 550},
                                           {2, 10, 2300},
                                           {9, 3, 550},
                                           {10, 1, 100}, // at its limit
                                           {0, 0, 0},
                                           {5, -1, 0}}) {
        piece.AwakeningCount = c.Count;
        EXPECT_EQ(EquipmentManager::GetEquipmentFortifyGold(piece, c.Steps), c.Gold) << c.Count;
    }
}

TEST_F(EquipmentManagerTest, RecipesNeedTheirPeriodAndAllMaterials) {
    Clock.SetServerTime("20250601120000");
    Master->EquipmentRecipeMasters = {
        {.RecipeId = 1, .EquipmentId = 1, .ResourceItemId = {7, 8}, .ResourceItemValue = {2, 1, 5}},
        {.RecipeId = 2,
         .EquipmentId = 2,
         .MakeAllowDate = "20250601000000",
         .MakeDenyDate = "20250601120000"},
        {.RecipeId = 3,
         .EquipmentId = 3,
         .MakeAllowDate = "20250101000000",
         .MakeDenyDate = "20250601115959"},
        {.RecipeId = 4, .EquipmentId = 3, .MakeDenyDate = "20250101000000"}, // an end date alone is ignored
        {.RecipeId = 5, .EquipmentId = 99}};
    for (int32_t id : {5, 4, 3, 2, 1, 6})
        Player.UserEquipmentRecipes.push_back(
            MakePtr<UserEquipmentRecipeModel>(UserEquipmentRecipeModel{id}));
    const auto idsOf = [](const EquipmentManager::Entries& entries) {
        std::string ids;
        for (const auto& entry : entries) ids += std::to_string(entry->MasterId());
        return ids;
    };
    EXPECT_EQ(idsOf(Equipments->GetUserRecipes()), "421");
    EXPECT_EQ(idsOf(Equipments->GetUserCreatingEquipmentsAndRecipes()), "4321"); // whatever their period
    const auto item = [](int32_t id, int32_t count) {
        const auto stack = MakePtr<Item::UserItemModel>();
        stack->ItemId = id;
        stack->Count = count;
        return stack;
    };
    EXPECT_EQ(idsOf(Equipments->GetUserRecipesCreatable({item(7, 2), item(8, 0)})), "42");
    EXPECT_EQ(idsOf(Equipments->GetUserRecipesCreatable({item(7, 2), item(8, 1)})), "421");
}

TEST_F(EquipmentManagerTest, FinishingEarlyCostsGemsPerStartedMinute) {
    const auto slot = MakePtr<UserCreatingEquipmentModel>();
    UserCreateEquipmentDataModel entry;
    EXPECT_EQ(EquipmentManager::GetImmediateCompleteGemCost(entry), 0); // only a recipe so far
    entry.UserCreatingEquipment = slot;
    slot->CreateCompleteDate = "20250601120001";
    Clock.SetServerTime("20250601120000");
    EXPECT_EQ(EquipmentManager::GetImmediateCompleteGemCost(entry), 0); // no price is set
    Player.UserInfo->ConfigMasters = {MakePtr<User::UserConfigMasterModel>(
        User::UserConfigMasterModel{Core::UserConfigType::EQUIPMENT_CREATE_REDUCE_TIME_BY_PER_GEM, 60})};
    for (const auto& [date, gems] : std::vector<std::pair<const char*, int32_t>>{{"20250601120001", 1},
                                                                                 {"20250601120100", 1},
                                                                                 {"20250601120101", 2},
                                                                                 {"20250601120000", 0},
                                                                                 {"20250601115900", 0}}) {
        slot->CreateCompleteDate = date;
        EXPECT_EQ(EquipmentManager::GetImmediateCompleteGemCost(entry), gems) << date;
        EXPECT_EQ(entry.IsCreated(), gems == 0);
    }
}

} // namespace
} // namespace CoreManager::Equipment
