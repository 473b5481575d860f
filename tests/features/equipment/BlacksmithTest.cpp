#include "engine/data/Json.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/campaign/CampaignManager.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/BlacksmithCategory.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/quest/QuestManager.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/WeekType.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using CoreManager::Equipment::EquipmentManager;
using Gui::MoveScenePoint;
using Gui::Blacksmith::BlacksmithContext;

namespace {

CoreManager::User::PlayerModel& Owner() {
    return CoreManager::User::Player();
}

void Enter(Tourist& tourist) {
    BlacksmithContext::Open(MoveScenePoint::Home);
    tourist.WaitFor("Top/Window/Develop");
    tourist.Wait(0.5f);
}

// Returns from any page to the smithy's menu.
void Back(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Window/Develop");
    tourist.Wait(0.5f);
}

void Leave(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
}

// Makes pieces one after the other, without using the screen.
void Craft(Tourist& tourist, int32_t recipe, int count) {
    const auto manager = Core::Library<EquipmentManager>();
    while (count-- > 0) {
        const size_t owned = Owner().UserEquipments.size();
        manager->Create(recipe, [manager] {
            const std::string place = Owner().UserCreatingEquipments.back()->ObjectCd;
            manager->CreateImmediateComplete(place, [manager, place] { manager->CreateComplete(place, {}); });
        });
        tourist.WaitUntil("the piece is crafted", [&] { return Owner().UserEquipments.size() > owned; });
    }
}

// Puts the piece on the first character who can wear it.
void Wear(Tourist& tourist, const std::string& equipmentCd) {
    const auto piece = Core::Library<EquipmentManager>()->GetUserEquipment(equipmentCd);
    const auto wearer = std::ranges::find_if(Owner().UserCharacters, [&](const auto& character) {
        return character->MainMaster->BattleUnitType == piece->MainMaster->BattleUnitType;
    });
    bool isWorn = false;
    Core::Library<CoreManager::Character::CharacterManager>()->EquipEquipment(
        (*wearer)->ObjectCd, {equipmentCd}, [&] { isWorn = true; });
    tourist.WaitUntil("the piece is equipped", [&] { return isWorn; });
}

void VisitDevelopment(Tourist& tourist) {
    tourist.Tap("Top/Window/Develop");
    tourist.Wait(1);
    tourist.Look("BlacksmithDevelop");
    tourist.Tap("FilterSort/FilterButton");
    tourist.Wait(0.5f);
    tourist.Tap("Content/1/Recipe"); // shows its details instead of the filter
    tourist.WaitUntilGone("製造可能");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithRecipe");
    tourist.Tap("Materials/1");
    tourist.WaitFor("入手方法");
    tourist.Wait(1);
    tourist.Look("BlacksmithSources");
    tourist.Tap("Resources/Window/Close");
    tourist.WaitUntilGone("入手方法");
    tourist.Wait(0.5f);
    tourist.Tap("Base/Make");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithConfirm");
    tourist.Tap("Confirm/Window/Ok");
    tourist.WaitFor("装備製造を開始しました");
    tourist.Tap("Buttons/Yes");
    tourist.Wait(2.5f);
    tourist.Look("BlacksmithMaking");
    tourist.Tap("FinishNow");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithFinishNow");
    tourist.Tap("UseItem/Window/Details");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithPayment");
    tourist.Tap("閉じる");
    tourist.Wait(0.5f);
    tourist.Tap("UseItem/Window/Ok");
    tourist.WaitFor("装備が完成しました");
    tourist.Wait(0.5f);
    tourist.Tap("Buttons/Yes");
    tourist.Wait(1);
    tourist.Look("BlacksmithFinished");
    tourist.Tap("Collect");
    tourist.WaitFor("Motion/Window", 10);
    tourist.Wait(1.2f);
    tourist.Look("BlacksmithDevelopMotion");
    tourist.WaitFor("画面をタップして閉じる", 10);
    tourist.Wait(1.5f);
    tourist.Look("BlacksmithResult");
    tourist.TapAt({600, 100});
    tourist.WaitUntilGone("画面をタップして閉じる");
}

void VisitLevelup(Tourist& tourist) {
    tourist.Tap("Top/Window/Levelup");
    tourist.Wait(1);
    tourist.Look("BlacksmithLevelupList");
    tourist.Tap("LevelupList/Right/FilterSort/SortButton"); // the kind with the most copies comes first
    tourist.Tap("所持数");
    tourist.Tap("LevelupList/Right/FilterSort/SortButton");
    tourist.Wait(0.5f);
    tourist.Tap("LevelupList/Left/Panel/List/View/Content/0/1");
    tourist.Wait(1);
    tourist.Look("BlacksmithLevelupChosen");
    tourist.Tap("Info/Levelup");
    tourist.Wait(1);
    tourist.Look("BlacksmithLevelup");
    tourist.Tap("Levelup/Left/Panel/List/View/Content/0/1");
    tourist.Wait(0.5f);
    tourist.Look("BlacksmithLevelupMaterial");
    tourist.Tap("Levelup/Right/Panel/Levelup");
    tourist.Wait(0.5f);
    if (tourist.Sees(
            "選択された中に\n<color=red>鍛錬済みの装備</color>が含まれていますが\nよろしいですか？")) {
        tourist.Tap("Buttons/Yes");
        tourist.Wait(0.5f);
    }
    tourist.Tap("Buttons/Yes");
    tourist.WaitFor("Motion/Window", 10);
    tourist.Wait(1.2f);
    tourist.Look("BlacksmithLevelupMotion");
    tourist.WaitFor("画面をタップして閉じる", 10);
    tourist.Wait(1.5f);
    tourist.Look("BlacksmithLevelupResult");
    tourist.TapAt({600, 100});
    tourist.WaitUntilGone("画面をタップして閉じる");
    tourist.Tap("Header/Return");
    tourist.WaitFor("LevelupList/Left");
    tourist.Wait(0.5f);
}

void VisitSale(Tourist& tourist) {
    tourist.Tap("Top/Window/Sell");
    tourist.Wait(1);
    tourist.Look("BlacksmithSell");
    tourist.Tap("Sell/Left/Panel/List/View/Content/0/1");
    tourist.Wait(0.5f);
    tourist.Tap("Sell/Left/Panel/List/View/Content/0/2");
    tourist.Wait(0.5f);
    tourist.Look("BlacksmithSellChosen");
    tourist.Tap("FilterSort/FilterButton");
    tourist.Wait(0.5f);
    tourist.Look("BlacksmithFilter");
    tourist.Tap("FilterSort/SortButton");
    tourist.Wait(0.5f);
    tourist.Look("BlacksmithSort");
    tourist.Tap("FilterSort/SortButton");
}

void Visit(Tourist& tourist) {
    Enter(tourist);
    tourist.Look("Blacksmith");
    VisitDevelopment(tourist);
    Back(tourist);
    Craft(tourist, 301, 4);
    Wear(tourist, Owner().UserEquipments.back()->ObjectCd);
    VisitLevelup(tourist);
    Back(tourist);
    VisitSale(tourist);
    Back(tourist);
    Leave(tourist);
}

const TourStop smithy(Visit);

} // namespace

class BlacksmithTest : public testing::Test {
protected:
    BlacksmithTest() { Visitor.ComeHome(); }

    // Replaces all the player's equipment. Each piece is given as {masterId, +N}.
    static void Own(const std::vector<std::pair<int32_t, int32_t>>& pieces) {
        Owner().UserEquipments.clear();
        std::string list;
        for (const auto& [kind, count] : pieces)
            list += (list.empty() ? "{\"objectCd\":\"" : ",{\"objectCd\":\"") + std::to_string(list.size()) +
                    "\",\"masterId\":" + std::to_string(kind) +
                    ",\"awakeningCount\":" + std::to_string(count) + "}";
        Core::Library<EquipmentManager>()->AddUserEquipments(
            Engine::Json::Parse(R"({"addEquipments":[)" + list + "]}"));
    }
    std::string TextOf(const std::string& label) {
        return Visitor.Find(label)->GetComponent<Engine::Label>()->Text();
    }
    bool CanTap(const std::string& button) {
        return Visitor.Find(button)->GetComponent<Engine::Button>()->IsInteractable();
    }
    // Waits for a message box and closes it, agreeing if there is a choice.
    void Confirm(const std::string& message) {
        Visitor.WaitFor(message);
        Visitor.Wait(0.5f);
        Visitor.Tap(Visitor.Sees("Buttons/Yes") ? "Buttons/Yes" : "Buttons/No");
        Visitor.Wait(0.5f);
    }
    // Agrees to every question until the condition is met.
    void AgreeUntil(const std::function<bool()>& isSo) {
        for (int question = 0; question < 10 && !isSo(); ++question) {
            if (Visitor.Sees("Buttons/Yes")) Visitor.Tap("Buttons/Yes");
            Visitor.Wait(0.7f);
        }
        EXPECT_TRUE(isSo());
    }
    void WaitForPiece() {
        const auto isMade = [] {
            const auto& pieces = Owner().UserCreatingEquipments;
            return !pieces.empty() && pieces.front()->IsCreated();
        };
        Visitor.WaitUntil("the piece is made", isMade, 3600);
    }
    void TapPiece(int index) {
        Visitor.Tap("List/View/Content/0/" + std::to_string(index));
        Visitor.Wait(0.4f);
    }

    LocalServer Server;
    Tourist Visitor{Server, Engine::Window::Formats[0]};
};

// A new player needs no help from others: hearts bring residents, residents bring the smithy, and the first
// day's materials are enough to make a few pieces and enhance one of them.
TEST_F(BlacksmithTest, NewPlayersCanCraftAndEnhanceOnTheFirstDay) {
    std::vector<std::string> inLove;
    for (const auto& unit : Owner().UserTownUnits)
        if (static_cast<int32_t>(unit->Action) == 1) inLove.push_back(unit->CharacterCd);
    bool isCollected = false;
    Core::Library<CoreManager::Town::TownManager>()->Collect({}, inLove,
                                                             [&](const auto&) { isCollected = true; });
    Visitor.WaitUntil("the hearts are collected", [&] { return isCollected; });
    Gui::MoveSceneHelper::Instance()->Initialize();
    Visitor.Wait(0.5f);
    Visitor.Tap("Row/Blacksmith");
    Visitor.WaitFor("Top/Window/Develop");
    Visitor.Wait(0.5f);
    for (int piece = 0; piece < 5; ++piece) Craft(Visitor, 101, 1);
    Visitor.Tap("Top/Window/Levelup");
    Visitor.Wait(0.5f);
    TapPiece(1);
    Visitor.Tap("Info/Levelup");
    Visitor.Wait(0.5f);
    TapPiece(1);
    Visitor.Tap("Panel/Levelup");
    AgreeUntil([this] { return Visitor.Sees("Motion/Window"); });
    Visitor.WaitFor("画面をタップして閉じる", 10);
    EXPECT_EQ(Owner().UserEquipments.size(), 4u);
    Visitor.Wait(1.5f);
    Visitor.TapAt({600, 100});
    Visitor.WaitUntilGone("画面をタップして閉じる");
    Visitor.Tap("Header/Home"); // the menu bar works here, too
    Visitor.Tap("Row/Blacksmith");
    Visitor.WaitFor("Top/Window/Develop");
    Visitor.Wait(0.5f);
    Visitor.Tap("Header/Home");
    Visitor.Tap("ToHome");
    Visitor.WaitFor("Home/Player");
    EXPECT_FALSE(Gui::LoadSceneHelper::Instance()->IsValidScene("Blacksmith"));
    EXPECT_EQ(Visitor.TakeErrors(), std::vector<std::string>{});
}

TEST_F(BlacksmithTest, EnhancementIsCappedAndItsPriceUpdates) {
    Own({{103, 0}, {103, 0}, {103, 0}, {103, 0}, {103, 2}, {103, 0}, {101, 0}});
    Enter(Visitor);
    BlacksmithContext::View().OpenBlacksmithLevelupView(Owner().UserEquipments.front(), {});
    Visitor.Wait(0.5f);
    EXPECT_FALSE(CanTap("Panel/Change"));
    for (int piece = 1; piece <= 3; ++piece) TapPiece(piece);
    EXPECT_EQ(TextOf("Right/Panel/Name"), "船乗りの凧盾+3/5");
    EXPECT_EQ(TextOf("Right/Panel/Stock"), "所持数：5 → 2 (装備数：0)");
    TapPiece(4);
    Confirm("<color=red>+値の上限を超える装備</color>が選択されています\n装備鍛錬を続けますか");
    EXPECT_EQ(TextOf("Right/Panel/Name"), "船乗りの凧盾+5/5");
    EXPECT_EQ(TextOf("Prices/Price"), "必要銀貨：2400");
    TapPiece(5);
    Confirm("これ以上素材を追加できません");
    TapPiece(4);
    TapPiece(5);
    EXPECT_EQ(TextOf("Right/Panel/Name"), "船乗りの凧盾+4/5");

    const auto campaigns = Engine::MakePtr<CoreManager::Campaign::CampaignMasterModel>();
    campaigns->CampaignMainMasters.emplace_back().CampaignId = 1;
    campaigns->CampaignMainMasters.back().WeekType = static_cast<int32_t>(Core::WeekType::ALL);
    campaigns->CampaignConstantMasters.push_back({1, Core::CampaignType::EQUIPMENT_FORTIFY_GOLD, 500});
    Core::Library<CoreManager::Campaign::CampaignManager>()->CampaignMaster = campaigns;
    TapPiece(5);
    EXPECT_EQ(TextOf("Prices/Price"), "必要銀貨：<size=24>1000</size> → <color=#FFD400>500</color>");

    const auto isAskedFor = [this](const std::string& price) {
        return TextOf("Alert/Canvas/Window/Body/Message").find(">" + price + "<") != std::string::npos;
    };
    Visitor.Tap("Panel/Levelup");
    Visitor.Wait(0.5f);
    EXPECT_TRUE(isAskedFor("500"));
    campaigns->CampaignMainMasters.clear(); // the campaign has ended
    Visitor.Wait(1.1f);
    EXPECT_EQ(TextOf("Prices/Price"), "必要銀貨：1000");
    Visitor.Tap("Buttons/Yes");
    Visitor.Wait(0.5f);
    EXPECT_TRUE(isAskedFor("1000"));
}

TEST_F(BlacksmithTest, WornEquipmentMustBeTakenOffFirst) {
    Craft(Visitor, 101, 3);
    Wear(Visitor, Owner().UserEquipments.at(1)->ObjectCd);
    Enter(Visitor);
    BlacksmithContext::View().OpenBlacksmithLevelupView(Owner().UserEquipments.front(), {});
    Visitor.Wait(0.5f);
    TapPiece(1);
    EXPECT_FALSE(Visitor.Sees("Prices/Price"));
    Visitor.Look("BlacksmithWearer");
    Visitor.Tap("装備を外す");
    Confirm("すでに他のキャラが装備しています\n装備を外しますか？");
    EXPECT_EQ(Owner().UserEquipments.at(1)->CharacterCd, "");
    TapPiece(1);
    EXPECT_TRUE(Visitor.Sees("Prices/Price"));
    EXPECT_NE(TextOf("Prices/Price"), "必要銀貨：0");
}

TEST_F(BlacksmithTest, LockedEquipmentCannotBeUsedUpOrSold) {
    Craft(Visitor, 101, 2);
    Enter(Visitor);
    Visitor.Tap("Top/Window/Levelup");
    Visitor.Wait(0.5f);
    TapPiece(1);
    for (const bool isLocked : {true, false, true}) {
        Visitor.Tap("Info/Lock");
        Visitor.Wait(0.5f);
        EXPECT_EQ(Visitor.Sees("Lock/Locked"), isLocked);
    }
    TapPiece(2);
    EXPECT_FALSE(Visitor.Sees("Lock/Locked"));
    Visitor.Tap("Info/Levelup");
    Visitor.Wait(0.5f);
    TapPiece(1); // the other one, which is locked
    EXPECT_EQ(TextOf("Prices/Price"), "必要銀貨：0");
    Visitor.Tap("Header/Return");
    Visitor.WaitFor("LevelupList/Left");
    Visitor.Wait(0.5f);
    Back(Visitor);
    Visitor.Tap("Top/Window/Sell");
    Visitor.Wait(0.5f);
    TapPiece(2);
    const std::string one = TextOf("Base/Total");
    TapPiece(1);
    EXPECT_EQ(TextOf("Base/Total"), one);
}

// The piece is locked on another screen, which is reached through the characters who can use it.
TEST_F(BlacksmithTest, ListShowsLocksSetOnOtherScreens) {
    Craft(Visitor, 101, 1);
    Enter(Visitor);
    Visitor.Tap("Top/Window/Levelup");
    Visitor.Wait(0.5f);
    TapPiece(1);
    for (const bool isLocked : {true, false}) {
        Visitor.Tap("使えるキャラ");
        Visitor.Tap("CharacterList/Left/Slide/Characters/View/Content/0/1");
        Visitor.Tap("Panel/Equipment");
        Visitor.WaitFor("装備設定");
        Visitor.Wait(0.5f);
        TapPiece(1);
        Visitor.Tap("Info/Lock");
        Visitor.Wait(0.5f);
        Visitor.Tap("Header/Return");
        Visitor.WaitFor("CharacterList/Left");
        Visitor.Wait(0.5f);
        Visitor.Tap("Header/Return");
        Visitor.WaitFor("LevelupList/Left");
        Visitor.Wait(0.5f);
        EXPECT_EQ(Visitor.Sees("Lock/Locked"), isLocked);
    }
    Visitor.Tap("Info/Lock");
    Visitor.Wait(0.5f);
    EXPECT_TRUE(Visitor.Sees("Lock/Locked"));
    EXPECT_NE(Owner().UserEquipments.front()->IsProtect, 0);
}

TEST_F(BlacksmithTest, SellingWarnsAboutRarePiecesAndTheGoldLimit) {
    Own({{104, 0}, {103, 1}, {101, 0}, {101, 0}});
    Owner().UserEquipments.back()->IsProtect = 1;
    Enter(Visitor);
    Visitor.Tap("Top/Window/Sell");
    Visitor.Wait(0.5f);
    EXPECT_FALSE(CanTap("Base/Sell"));
    for (int piece = 1; piece <= 4; ++piece) TapPiece(piece); // the last one is protected
    EXPECT_EQ(TextOf("Base/Total"), "売却額：<color=#00FF00>+1210</color>");

    auto& user = *Owner().UserInfo;
    user.Gold = user.MaxGold() - 1209;
    Visitor.Tap("Base/Sell");
    Confirm("銀貨の所持上限を超えてしまうため\n処理ができません");
    --user.Gold;
    Visitor.Tap("Base/Sell");
    Confirm("選択された中に\n★4以上の装備が含まれていますが\nよろしいですか？");
    Visitor.WaitFor("選択した装備を売却しますか？\n\n売却額：<color=#2f8f4e>+1210</color>");
    Visitor.Tap("Buttons/No");
    TapPiece(1);
    Visitor.Tap("Base/Sell");
    Confirm("選択された中に\n<color=red>鍛錬済みの装備</color>が含まれていますが\nよろしいですか？");
    Visitor.Tap("Buttons/No");
    Visitor.Wait(0.5f);
    Visitor.Tap("選択を外す");
    EXPECT_EQ(TextOf("Base/Total"), "売却額：<color=#00FF00>+0</color>");
    EXPECT_FALSE(CanTap("Base/Sell"));
    TapPiece(1);
    EXPECT_TRUE(CanTap("Base/Reset"));
    TapPiece(1); // takes it off the selection again
    EXPECT_FALSE(CanTap("Base/Reset"));
}

// The piece is finished while the player is watching. The reply to collecting it gets lost, but the player
// still receives it, and only once.
TEST_F(BlacksmithTest, CraftedPieceIsCollectedOnce) {
    Enter(Visitor);
    Visitor.Tap("Top/Window/Develop");
    Visitor.Wait(0.5f);
    EXPECT_FALSE(CanTap("Base/Make"));
    for (int time = 0; time < 2; ++time) {
        Visitor.Tap("Content/" + std::to_string(time + 1) + "/Recipe");
        Visitor.Wait(0.5f);
        Visitor.Tap("Base/Make");
        if (time == 1) break;
        Visitor.Tap("Confirm/Window/Ok");
        Confirm("装備製造を開始しました");
    }
    Confirm("同時製造可能最大数に達しています\n製造中の装備を完了してから製造可能です");
    EXPECT_EQ(TextOf("Panel/Places"), "同時製造\n1/1");
    WaitForPiece();
    Visitor.WaitFor("受け取る");

    Server.Faults().Next("equipment/createComplete", Server::Fault::Drop());
    Visitor.Tap("Collect");
    Visitor.WaitFor("画面をタップして閉じる", 20);
    Visitor.Wait(1.5f);
    Visitor.TapAt({600, 100});
    Visitor.WaitUntilGone("画面をタップして閉じる");
    EXPECT_EQ(Owner().UserEquipments.size(), 1u);
    EXPECT_EQ(TextOf("Panel/Places"), "同時製造\n0/1");
    Back(Visitor);
    Leave(Visitor);
    Enter(Visitor);
}

TEST_F(BlacksmithTest, PieceCollectedOnAnotherDeviceFreesItsSlot) {
    const auto manager = Core::Library<EquipmentManager>();
    manager->Create(101, {});
    WaitForPiece();
    const auto known = Owner().UserCreatingEquipments;
    manager->CreateComplete(known.front()->ObjectCd, {});
    Visitor.WaitUntil("the piece is collected", [] { return !Owner().UserEquipments.empty(); });
    Owner().UserCreatingEquipments = known; // as this device still sees it

    Enter(Visitor);
    Visitor.Tap("Top/Window/Develop");
    Visitor.Tap("Collect");
    Confirm("この装備はもう受け取っています");
    EXPECT_EQ(TextOf("Panel/Places"), "同時製造\n0/1");
    EXPECT_FALSE(Visitor.Sees("受け取る"));
}

// Without room for more equipment, a quest sends the player to the smithy to sell some, and back again.
TEST_F(BlacksmithTest, SellingForAQuestLeadsBackToTheDeck) {
    Craft(Visitor, 101, 2);
    Owner().UserInfo->EquipmentMaxCount = 1;
    Visitor.RemoveStories();
    Visitor.Tap("Content/Quest");
    Visitor.Tap("Window/Main");
    Visitor.Tap("1/Touch");
    Visitor.Tap("部隊を選ぶ");
    Visitor.Tap("出撃");
    Visitor.Tap("装備売却");
    Visitor.WaitFor("Base/Sell");
    Visitor.Wait(0.5f);
    TapPiece(1);
    TapPiece(2);
    Visitor.Tap("Base/Sell");
    AgreeUntil([this] { return Owner().UserEquipments.empty() && !Visitor.Sees("Buttons/Yes"); });
    Visitor.Tap("Header/Return");
    Visitor.WaitFor("出撃");
    Visitor.Wait(1);
    Visitor.Tap("出撃");
    Visitor.WaitForScene("BattlePlay");
    EXPECT_EQ(Visitor.TakeErrors(), std::vector<std::string>{});
}

TEST_F(BlacksmithTest, MaterialSourcesLeadToQuestsAndBack) {
    for (const auto& quest : Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuests())
        quest->ClearCount = 1;
    Enter(Visitor);
    Visitor.Tap("Top/Window/Develop");
    Visitor.Wait(0.5f);
    for (int time = 0; time < 2; ++time) {
        if (!Visitor.Sees("入手方法")) Visitor.Tap("Content/3/Recipe/Materials/1"); // oak logs
        Visitor.WaitFor("入手方法");
        Visitor.Wait(0.5f);
        if (time == 0) Visitor.Look("BlacksmithSourcesTwice");
        Visitor.Tap("Resources/Window/List/View/Content/0/Row");
        Visitor.WaitFor("部隊を選ぶ");
        Visitor.Wait(1);
        Visitor.Tap("Header/Return");
        Visitor.WaitFor("入手方法");
        Visitor.Wait(1);
    }
    Visitor.Tap("Resources/Window/Close");
    Visitor.WaitUntilGone("入手方法");
    Back(Visitor);
    Leave(Visitor);
}

// A banner opens one of the pages. Returning from it leads to the smithy's menu.
TEST_F(BlacksmithTest, ABannerOpensAPage) {
    using CoreManager::Equipment::BlacksmithCategory;
    for (const auto& [page, title] : {std::pair(BlacksmithCategory::Develop, "装備製造"),
                                      {BlacksmithCategory::Levelup, "装備鍛錬"},
                                      {BlacksmithCategory::Sell, "装備売却"}}) {
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToBlacksmith, page);
        BlacksmithContext::Open(MoveScenePoint::Home);
        Visitor.WaitFor(title);
        Visitor.Wait(1);
        EXPECT_FALSE(Visitor.Sees("Top/Window/Develop")) << title;
        Back(Visitor);
        Leave(Visitor);
    }
}

TEST_F(BlacksmithTest, CraftingOnlyVisitReturnsDirectly) {
    BlacksmithContext::Open(MoveScenePoint::Home, &BlacksmithContext::OpenDevelopPage);
    Visitor.WaitFor("装備製造");
    Visitor.Wait(1);
    Leave(Visitor);
}

TEST_F(BlacksmithTest, ResultIsShownEvenWithoutItsAnimation) {
    Enter(Visitor);
    Visitor.Tap("Top/Window/Develop");
    Visitor.Wait(0.5f);
    Core::Library<EquipmentManager>()->Create(101, {});
    WaitForPiece();
    Back(Visitor);
    Visitor.Tap("Top/Window/Develop");
    Server.Faults().Next("Android/blacksmith_develop_equipment_motion", Server::Fault::HttpStatus(503),
                         Server::FaultPlan::Always);
    Visitor.Tap("Collect");
    Visitor.WaitFor("画面をタップして閉じる", 60);
    Visitor.Wait(1.5f);
    Visitor.TapAt({600, 100});
    Visitor.WaitUntilGone("画面をタップして閉じる");
    Back(Visitor);
}

TEST_F(BlacksmithTest, RefusalKeepsTheSelection) {
    Craft(Visitor, 101, 2);
    Enter(Visitor);
    BlacksmithContext::View().OpenBlacksmithLevelupView(Owner().UserEquipments.front(), {});
    Visitor.Wait(0.5f);
    TapPiece(1);
    const std::string chosen = TextOf("Right/Panel/Name");
    Server.Faults().Next("equipment/fortify", Server::Fault::Status(10053));
    Owner().UserEquipments.back()->AwakeningCount = 0; // otherwise there is one more question
    Visitor.Tap("Panel/Levelup");
    Visitor.Wait(0.5f);
    Visitor.Tap("Buttons/Yes");
    Confirm("鍛錬処理中にエラーが発生しました。\nしばらくお待ちの上、やり直してください。");
    EXPECT_EQ(TextOf("Right/Panel/Name"), chosen);
    Visitor.Tap("Panel/Levelup");
    Visitor.Wait(0.5f);
    Visitor.Tap("Buttons/Yes");
    Visitor.WaitFor("画面をタップして閉じる", 20);
    EXPECT_EQ(Owner().UserEquipments.size(), 1u);
}

} // namespace Play
