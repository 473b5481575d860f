#include "engine/draw/Label.h"
#include "features/barrack/equipment/BarrackQualityEffectPopup.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/equipment/widgets/EquipSlots.h"
#include "features/equipment/widgets/GettingResourcesView.h"
#include "features/equipment/widgets/PvpQualityInfoView.h"
#include "features/quest/QuestManager.h"
#include "player/MasterLinks.h"
#include "scenes/Screens.h"
#include "tests/features/equipment/Crafting.h"

#include <gtest/gtest.h>

namespace Play {

using Core::Library;
using CoreManager::Character::CharacterManager;
using CoreManager::Character::UserCharacterModel;
using CoreManager::Equipment::EquipmentManager;

TEST(EquipSlotsTest, OpenSlotsComeFirstAndLockedOnesShowConditions) {
    using namespace CoreManager::Character;
    struct Case {
        Core::Rarity Rarity;
        int32_t Level, Awakenings, MaxAwakenings;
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
        limits->AwakeningLimitCount = c.MaxAwakenings;
        limits->MaxLevel.fill(c.Rarity == R1 ? 20 : 40);
        UserCharacterModel character;
        character.Level = c.Level;
        character.AwakeningCount = c.Awakenings;
        character.MainMaster = main;
        character.AwakeningLimitTypeMaster = limits;
        if (c.CanAwaken)
            character.AwakeningGroupMaster = Engine::MakePtr<CharacterAwakeningGroupMasterModel>();
        std::vector<std::string> conditions;
        for (const auto& place : Gui::EquipSlot::Of(character)) conditions.push_back(place.Condition);
        EXPECT_EQ(conditions, c.Conditions);
    }
}

TEST(ArtsTotalsTest, ArtsOfAKindAddUp) {
    using namespace CoreManager;
    using enum Core::SpecialEffectType;
    std::vector<Engine::Ptr<Character::UserProficiencyModel>> mastered;
    for (const auto& [type, value] : std::vector<std::pair<Core::SpecialEffectType, int32_t>>{
             {Attack, 30}, {Avoid, 15}, {Attack, 40}, {Avoid, 20}, {HitRate, 20}, {Quickness, 15}}) {
        const auto piece = Engine::MakePtr<Equipment::EquipmentMainMasterModel>();
        piece->EquipmentSkillType = type;
        piece->EquipmentSkill = value;
        mastered.push_back(Engine::MakePtr<Character::UserProficiencyModel>());
        mastered.back()->EquipmentMainMaster = piece;
    }
    using View = Gui::PvpQualityInfoView;
    EXPECT_EQ(View::TotalOf(mastered, Attack), "+70");
    EXPECT_EQ(View::TotalOf(mastered, Avoid), "+3.5");
    EXPECT_EQ(View::TotalOf(mastered, HitRate), "+2");
    EXPECT_EQ(View::TotalOf(mastered, Quickness), "+15");
    EXPECT_EQ(View::TotalOf(mastered, Hp), "+0");
}

class EquipmentScreenTest : public testing::Test {
protected:
    EquipmentScreenTest() {
        Player.ComeHome();
        Rio = Crafting::CharacterOf(101);
        Gou = Crafting::CharacterOf(128);
        for (int i = 0; i < 4; ++i) Clubs.push_back(Crafting::Make(Player, 301));
        Crafting::Make(Player, 101);                          // a shield
        Library<CharacterManager>()->Fortify(Rio, 20, [] {}); // unlocks a second slot
        Crafting::Wear(Player, Rio, {Clubs[0]});
        Crafting::Wear(Player, Gou, {Clubs[1]});
    }

    // Returns the numbers of the clubs that a character wears, in order of their slots: "02"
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
    // Lists show the clubs in the order in which they were made.
    void TapPiece(int number) { Player.Tap("Content/0/" + std::to_string(number + 1)); }
    void OpenRio() {
        Gui::Screens::Open("Barrack", "Home");
        Player.Tap("Top/Window/Equipment");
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

TEST_F(EquipmentScreenTest, SavingLeadsToTheWearerAndBack) {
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

    // Back to the first character, and then to the list.
    Player.Tap("Header/Return");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("装備一覧");
}

// The panel is up to date whether or not the change has been saved.
TEST_F(EquipmentScreenTest, PanelShowsTheCurrentWearer) {
    OpenRio();
    TapPiece(2);
    Player.WaitFor("Info/Nobody");
    Player.Tap("Buttons/Equip");
    Player.WaitFor("Info/Wearer");
    EXPECT_FALSE(Player.Sees("Info/Nobody"));
    Player.Wait(0.5f);
    Player.Look("WearingPutOn");
    Player.Tap("Buttons/Unequip");
    Player.WaitFor("Info/Nobody");
    EXPECT_EQ(WornBy(Rio), "0");
}

TEST_F(EquipmentScreenTest, SlotShowsWhetherItsPieceIsLocked) {
    OpenRio();
    const auto turnLock = [&] {
        TapPiece(0);
        Player.Wait(0.5f);
        Player.Tap("Info/Lock");
        Player.Wait(0.5f);
    };
    turnLock();
    Player.Tap("OpenArts"); // rebuilds the list, but not the slots
    Player.Wait(0.5f);
    Player.Tap("CloseArts");
    Player.Wait(0.5f);
    turnLock();
    Player.Tap("Panel/Character/1");
    Player.Wait(0.5f);
    EXPECT_FALSE(Player.Sees("Lock/Locked"));
}

TEST_F(EquipmentScreenTest, PossibleWearersReplaceTheEquipmentList) {
    Gui::Screens::Open("Barrack", "Home");
    Player.Tap("Top/Window/List");
    Player.Tap("FilterButton");
    for (const char* attribute : {"Fire", "Water", "Grass", "Light", "Dark"})
        Player.Tap("Filter/" + std::string(attribute));
    Player.WaitFor("あてはまるキャラがいません");
    Player.Tap("Header/Return");
    for (int visit = 0; visit < 2; ++visit) {
        Player.Tap("Top/Window/Equipment");
        Player.WaitFor("EquipmentList/Left");
        Player.Tap("Content/0/2");
        Player.Tap("使えるキャラ");
        Player.WaitFor("CharacterList/Left");
        EXPECT_FALSE(Player.Sees("EquipmentList/Left"));
        EXPECT_FALSE(Player.Sees("あてはまるキャラがいません")); // whatever was filtered before
        Player.Tap("Header/Return");
    }
    Player.WaitFor("Top/Window/Equipment");
}

// Once the piece is taken off, the filter hides it in the list, but the panel still shows it.
TEST_F(EquipmentScreenTest, PanelBesideAnEmptyListShowsTheWearer) {
    Crafting::Wear(Player, Gou, {});
    Gui::Screens::Open("Barrack", "Home");
    Player.Tap("Top/Window/Equipment");
    Player.Tap("FilterButton");
    Player.Tap("装備中");
    Player.Tap("FilterButton");
    Player.Tap("Content/0/1");
    Player.Tap("装備設定へ");
    Player.WaitFor("装備設定");
    Player.Tap("Character/1");
    Player.Tap("Character/1");
    Player.Tap("Header/Return");
    Player.Tap("はい");
    Player.Tap("確認");
    Player.WaitFor("表示できる装備がありません");
    Player.WaitFor("Info/Nobody");
}

// A single return leads back to the other screen, past all characters looked at in between.
TEST_F(EquipmentScreenTest, CallerReceivesTheLastViewedCharacter) {
    std::string last;
    Gui::Barrack::BarrackContext::OpenEquipmentOf("Home", Library<CharacterManager>()->GetUserCharacter(Rio),
                                                  [&](const auto& character) { last = character->ObjectCd; });
    Player.WaitFor("装備設定");
    Player.Wait(0.5f);
    TapPiece(1); // Gou wears it
    Player.Tap("Wearer/Icon");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.WaitUntil("home receives the last character", [&] { return !last.empty(); });
    EXPECT_EQ(last, Gou);
}

TEST_F(EquipmentScreenTest, ListShowsChangesSavedWhenOpeningTheMenu) {
    OpenRio();
    TapPiece(2);
    TapPiece(2);
    Player.Tap("Header/Home");
    Player.Tap("はい");
    Player.Tap("確認");
    Player.WaitFor("Menu/Canvas/Mask");
    EXPECT_TRUE(Player.Sees("Content/0/3/Worn"));
}

TEST_F(EquipmentScreenTest, RefusedChangesCanBeSavedAgain) {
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

TEST_F(EquipmentScreenTest, SecondTapOnReturnKeepsTheChanges) {
    OpenRio();
    TapPiece(2);
    TapPiece(2);
    Player.Tap("Header/Return");
    Player.WaitFor("はい");
    Player.Wait(0.5f);
    Player.TapAt({60, 700}); // the same button, now behind the question
    Player.Wait(0.5f);
    Player.Tap("はい");
    Player.Tap("確認");
    Player.WaitFor("装備一覧");
    EXPECT_EQ(WornBy(Rio), "02");
}

TEST_F(EquipmentScreenTest, UnequippingAnotherCharacterIsSavedAtOnce) {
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

TEST_F(EquipmentScreenTest, ArtsListShowsAndChangesTappedPieces) {
    OpenRio();
    Player.Tap("OpenArts");
    Player.Tap("Content/0/Row");
    Player.WaitFor("Info/Wearer");
    Player.Tap("Content/1/Row"); // Gou wears it
    Player.Tap("Buttons/Unequip");
    Player.Tap("はい");
    Player.WaitFor("Info/Nobody");
    Player.Tap("Content/1/Row"); // still selected, so this puts it on
    Player.WaitFor("Info/Wearer");
}

TEST_F(EquipmentScreenTest, MenuWaitsForTheSaveQuestion) {
    OpenRio();
    TapPiece(2);
    TapPiece(2);
    Player.Tap("Header/Home");
    Player.WaitFor("装備が変更されています\n設定を保存しますか？");
    EXPECT_FALSE(Player.Sees("ToHome"));
    Player.Tap("はい");
    Player.Tap("確認");
    Player.Tap("Canvas/Content/Close"); // back to the list, which shows what was saved
    Player.Wait(0.5f);
    EXPECT_TRUE(Player.Sees("Content/0/3/Worn"));
    Player.Tap("Header/Home");
    Player.Tap("ToHome");
    Player.WaitFor("Home/Player");
    Player.Wait(1);
    EXPECT_EQ(WornBy(Rio), "02");

    OpenRio();
    Player.Tap("Character/1");
    Player.Tap("Character/1"); // off again
    Player.Tap("Character/1"); // the other one, which has moved up
    EXPECT_FALSE(Player.Sees("Character/2/Selected"));
    Player.Tap("Header/Home");
    Player.Tap("いいえ");
    Player.Tap("ToHome");
    Player.WaitFor("Home/Player");
    EXPECT_EQ(WornBy(Rio), "02");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(EquipmentScreenTest, StarMarksMasteredArts) {
    auto& player = CoreManager::User::Player();
    const auto mastered = Engine::MakePtr<CoreManager::Character::UserProficiencyModel>();
    mastered->CharacterCd = Rio;
    mastered->EquipmentId = 301;
    mastered->Proficiency = 100;
    mastered->IsMastered = 1;
    CoreManager::Application::MasterLinks::Link(*mastered);
    player.UserProficiencies.push_back(mastered);
    Library<CharacterManager>()->GetUserCharacter(Rio)->SetProfieiencies({mastered});

    const auto mark = [this](const std::string& item) {
        return Player.Find(item + "/Worn")->GetComponent<Engine::Label>()->Text();
    };
    OpenRio();
    EXPECT_EQ(mark("Content/0/1"), "<#FF6040>★<#FF88FF>装"); // the star shows what the wearer has mastered
    EXPECT_EQ(mark("Content/0/2"), "<#FF88FF>装");
    Player.Tap("OpenArts");
    Player.Wait(0.5f);
    EXPECT_EQ(mark("Content/1/Row/Item"), "<#FF6040>★<#FF88FF>装"); // here, what the character has mastered
    EXPECT_TRUE(Player.Sees("習得済み"));
    Player.Tap("FilterButton");
    Player.Tap("アーツ未取得");
    Player.Wait(0.2f);
    EXPECT_FALSE(Player.Sees("習得済み"));

    int closed = 0;
    Gui::Barrack::BarrackContext::Instance()
        ->Host()
        .GetComponentBelow<Gui::Barrack::BarrackQualityEffectPopup>(true)
        ->OpenArtsView(Library<CharacterManager>()->GetUserCharacter(Rio), [&] { ++closed; });
    Player.Wait(0.5f);
    EXPECT_EQ(Player.Find("QualityEffect/Window/Totals/Attack/Value")->GetComponent<Engine::Label>()->Text(),
              "+3");
    Player.Look("ArtsEffect");
    Player.Tap("QualityEffect/Window/Close");
    Player.WaitUntilGone("QualityEffect/Window");
    EXPECT_EQ(closed, 1);
}

TEST_F(EquipmentScreenTest, AMaterialLeadsToTheQuestThatDropsIt) {
    using Gui::GettingResourcesView;
    constexpr int32_t Log = 5110001;
    const auto quests = Library<CoreManager::Quest::QuestManager>();
    EXPECT_TRUE(GettingResourcesView::GetQuestsThatDrop(Log).empty());
    quests->GetUserQuestData(100101)->ClearCount = 1;
    ASSERT_EQ(GettingResourcesView::GetQuestsThatDrop(Log).size(), 1u);

    using namespace Gui::Blacksmith;
    BlacksmithContext::Open(Gui::MoveScenePoint::Home);
    Player.WaitFor("鍛冶屋");
    Player.Wait(1);
    int closed = 0;
    BlacksmithContext::View().GettingResources().OpenPopup(Log, 8, "Blacksmith", [&] { ++closed; });
    Player.Wait(0.5f);
    Player.Tap("閉じる");
    Player.Wait(0.5f);
    EXPECT_EQ(closed, 1);
    BlacksmithContext::View().GettingResources().OpenPopup(Log, 8, "Blacksmith");
    Player.Wait(0.5f);
    Player.Tap("Content/0/Row");
    Player.WaitForScene("Quest");
    Player.WaitFor("港の朝さわぎ");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("鍛冶屋"); // still open
}

} // namespace Play
