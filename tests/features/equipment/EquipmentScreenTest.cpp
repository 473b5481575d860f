#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/equipment/widgets/EquipPlaces.h"
#include "scenes/Screens.h"
#include "tests/features/equipment/Crafting.h"

#include <gtest/gtest.h>

namespace Play {

using Core::Library;
using CoreManager::Character::CharacterManager;
using CoreManager::Character::UserCharacterModel;
using CoreManager::Equipment::EquipmentManager;

TEST(EquipPlacesTest, OpenPlacesComeFirstAndLockedOnesSayWhatOpensThem) {
    using namespace CoreManager::Character;
    struct Case {
        Core::Rarity Rarity;
        int32_t Level, Awakenings, MostAwakenings;
        bool CanAwaken;
        std::vector<std::string> Conditions;
    };
    using enum Core::Rarity;
    for (const Case& c :
         std::vector<Case>{{R1, 10, 4, 8, true, {"", "", "Lv 21\n解放"}},
                           {R1, 10, 4, 8, false, {"", ""}}, // it never gets to level 21
                           {R1, 10, 0, 3, true, {"", "Lv 21\n解放"}},
                           {R4, 30, 0, 4, true, {"", "", "Lv 41\n解放", "Lv 61\n解放", "覚醒で\n解放"}}}) {
        const auto main = Engine::MakePtr<CharacterMainMasterModel>();
        main->Rarity = c.Rarity;
        const auto limits = Engine::MakePtr<CharacterAwakeningLimitTypeMasterModel>();
        limits->AwakeningLimitCount = c.MostAwakenings;
        limits->MaxLevel.fill(c.Rarity == R1 ? 20 : 40);
        UserCharacterModel character;
        character.Level = c.Level;
        character.AwakeningCount = c.Awakenings;
        character.MainMaster = main;
        character.AwakeningLimitTypeMaster = limits;
        if (c.CanAwaken)
            character.AwakeningGroupMaster = Engine::MakePtr<CharacterAwakeningGroupMasterModel>();
        std::vector<std::string> conditions;
        for (const auto& place : Gui::EquipPlace::Of(character)) conditions.push_back(place.Condition);
        EXPECT_EQ(conditions, c.Conditions);
    }
}

class EquipmentScreenTest : public testing::Test {
protected:
    EquipmentScreenTest() {
        Player.ComeHome();
        Rio = Crafting::CharacterOf(101);
        Gou = Crafting::CharacterOf(128);
        for (int i = 0; i < 4; ++i) Clubs.push_back(Crafting::Make(Player, 301));
        Crafting::Make(Player, 101);                          // a shield
        Library<CharacterManager>()->Fortify(Rio, 20, [] {}); // has two places now
        Crafting::Wear(Player, Rio, {Clubs[0]});
        Crafting::Wear(Player, Gou, {Clubs[1]});
    }

    // Pieces by their number, as they are worn: "02"
    std::string WornBy(const std::string& character) {
        std::map<int32_t, char> worn;
        for (size_t i = 0; i < Clubs.size(); ++i)
            if (const auto piece = Library<EquipmentManager>()->GetUserEquipment(Clubs[i]);
                piece->CharacterCd == character)
                worn[piece->Position] = static_cast<char>('0' + i);
        std::string numbers;
        for (const auto& [position, number] : worn) numbers += number;
        return numbers;
    }
    // The pieces of a list are in the order in which they were made.
    void TapPiece(int number) { Player.Tap("Content/0/" + std::to_string(number + 1)); }
    void OpenRio() {
        Gui::Screens::Open("Barrack", "Home");
        Player.WaitFor("装備一覧");
        Player.Wait(0.5f);
        Player.Tap("Content/0/2"); // after the shield
        Player.Wait(0.5f);
        Player.Tap("装備設定へ");
        Player.WaitFor("装備設定");
        Player.Wait(0.5f);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
    std::vector<std::string> Clubs;
    std::string Rio, Gou;
};

TEST_F(EquipmentScreenTest, EachSaveHasOneContinuation) {
    OpenRio();
    TapPiece(2);
    TapPiece(2);
    TapPiece(1); // Gou wears it
    Player.Tap("Wearer/Icon");
    Player.Tap("はい");
    Player.Tap("確認");
    Player.Wait(1);
    EXPECT_EQ(WornBy(Rio), "02");
    EXPECT_EQ(WornBy(Gou), "1");

    // Back to the first one, and back to where it all began.
    Player.Tap("Header/Return");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("装備一覧");
}

TEST_F(EquipmentScreenTest, WhatTheServerRefusesIsStillToBeSaved) {
    OpenRio();
    TapPiece(2);
    TapPiece(2);
    Server.Faults().Next("character/equipEquipment", Server::Fault::Status(10033));
    Player.Tap("Header/Return");
    Player.Tap("はい");
    Player.WaitFor("利用上限に達しているため\n正常に処理できませんでした");
    Player.Tap("戻る");
    Player.Wait(1);
    EXPECT_EQ(WornBy(Rio), "0");
    Player.Tap("Header/Return");
    Player.Tap("はい");
    Player.Tap("確認");
    Player.WaitFor("装備一覧");
    EXPECT_EQ(WornBy(Rio), "02");
}

TEST_F(EquipmentScreenTest, WhatAnotherWearsIsTakenOffAtOnce) {
    OpenRio();
    TapPiece(0);
    TapPiece(1);
    Player.Tap("Buttons/Unequip");
    Player.Tap("はい");
    Player.Wait(1);
    EXPECT_EQ(WornBy(Gou), "");
    EXPECT_EQ(WornBy(Rio), "0");
    TapPiece(1);
    Player.Tap("Finish");
    Player.Tap("確認");
    Player.Wait(1);
    EXPECT_EQ(WornBy(Rio), "01");
}

} // namespace Play
