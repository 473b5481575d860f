#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Label.h"
#include "engine/draw/Renderer.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/Contacts.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/mission/MissionManager.h"
#include "features/quest/QuestManager.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/widgets/map/MapCharacterController.h"
#include "features/town/widgets/map/MapCharacterHudController.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/map/TreasureBonusItemIconHandler.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <optional>

namespace Play {

using CoreManager::Town::TownUnitActionType;
using Engine::Vector2;
using Gui::Town::MapCharacterController;

namespace {

Gui::Town::TownMap& Map() {
    return *Engine::Stage::Current().FindComponent<Gui::Town::TownMap>();
}
Vector2 OnScreen(const Engine::SceneObject& object) {
    return Map().mapCameraTouchController->Host().GetComponent<Engine::Camera>()->WorldToScreen(
        Vector2(object.WorldPosition()) + Vector2{0, 0.5f});
}

// Shows a building's menu, its details, and the characters who propose to enlarge it.
const TourStop town([](Tourist& tourist) {
    tourist.Wait(4);
    tourist.Look("Town");
    const auto& facilities = CoreManager::User::Player().UserFacilities;
    // Not by a tap: somebody may stand in front of it.
    Map().mapManager->GetTransforomFromCd(facilities.at(1)->ObjectCd)->Send("SelectUnit");
    tourist.WaitFor("Menu/Panel/Buttons/Right");
    tourist.Wait(0.5f);
    tourist.Look("TownMenu");
    tourist.Tap("Menu/Panel/Buttons/Left");
    tourist.Wait(0.5f);
    tourist.Look("TownFacility");
    tourist.Tap("Facility/Buttons/Right");
    tourist.Wait(1);
    tourist.Look("TownProposals");
    tourist.Tap("Proposals/Left");
    tourist.WaitUntilGone("Popups/Shade");
});

} // namespace

class TownTest : public testing::Test {
protected:
    TownTest() {
        Player.ComeHome();
        Player.Wait(3); // until everybody has come and all bubbles have popped up
    }

    static CoreManager::User::PlayerModel& Owner() { return CoreManager::User::Player(); }
    // Waits until enough people with that offer can be tapped, and returns them.
    std::vector<Engine::Ref<MapCharacterController>> PeopleWith(TownUnitActionType offer,
                                                                size_t atLeast = 1) {
        std::vector<Engine::Ref<MapCharacterController>> people;
        Player.WaitUntil(
            "enough residents can be tapped", [&] { return (people = Reach(offer)).size() >= atLeast; }, 120);
        return people;
    }
    static std::vector<Engine::Ref<MapCharacterController>> Reach(TownUnitActionType offer) {
        auto people = Map().mapCharacterManager->Host().GetComponentsBelow<MapCharacterController>();
        std::erase_if(people, [offer](const auto& character) {
            const Vector2 place = OnScreen(character->Host());
            const auto front =
                Engine::ContactArea::At(Vector2(character->Host().WorldPosition()) + Vector2{0, 0.5f});
            return !character->Hud().IsHudOpened() || character->Hud().GetHudType() != offer ||
                   Engine::Renderer::Instance().TopmostAt(place) || !front ||
                   &front->Host() != &character->Host();
        });
        return people;
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(TownTest, DraggingCollectsTouchedHearts) {
    const auto people = PeopleWith(TownUnitActionType::FEALTY_UP_SELF, 2);
    const int32_t before = Owner().UserTown->Population;
    Engine::InputDispatcher& finger = Engine::InputDispatcher::Instance();
    finger.Press(0, OnScreen(people[0]->Host()));
    Player.Wait(0.6f); // holding still switches to collecting
    EXPECT_TRUE(Map().mapCameraTouchController->IsDragCollectMode());
    for (const auto& character : people) {
        finger.Move(0, OnScreen(character->Host()));
        Player.Wait(0.1f);
    }
    finger.Release(0);
    Player.WaitUntil("the population has grown", [&] { return Owner().UserTown->Population > before; });
    EXPECT_GE(Owner().UserTown->Population, before + 10 * static_cast<int32_t>(people.size()));
    Player.WaitUntil("touch input is enabled again",
                     [] { return Engine::InputDispatcher::Instance().IsOn(); });
    EXPECT_TRUE(Player.TakeErrors().empty());
}

TEST_F(TownTest, HoldingCollectsAndMovingScrollsTheMap) {
    struct Case {
        float Way; // how far the finger moves after a tenth of a second
        bool IsTutorialOver, Collects;
    };
    Owner().UserTownUnits.clear(); // nobody gets in the way
    Map().mapCharacterManager->SetMapCharacters(Map().mapManager->GetGridManager());
    const auto& map = *Map().mapCameraTouchController;
    Engine::InputDispatcher& finger = Engine::InputDispatcher::Instance();
    for (const Case& c :
         {Case{0, true, true}, Case{9, true, true}, Case{40, true, false}, Case{0, false, false}}) {
        Owner().UserInfo->IsFinishedTutorial = c.IsTutorialOver;
        finger.Press(0, {667, 420});
        Player.Wait(0.1f);
        finger.Move(0, {667 + c.Way, 420});
        Player.Wait(0.5f); // after scrolling, holding still no longer starts collecting
        EXPECT_EQ(map.IsDragCollectMode(), c.Collects) << c.Way << ' ' << c.IsTutorialOver;
        finger.Release(0);
        Player.Wait(0.5f);
        EXPECT_FALSE(map.IsDragCollectMode());
        EXPECT_TRUE(finger.IsOn());
    }
}

TEST_F(TownTest, BubblesCanBeTappedWhenZoomedOut) {
    Map().mapCameraTouchController->SetMapUnlockLevel(5);
    Player.Wait(0.5f);
    const int32_t before = Owner().UserTown->Population;
    std::optional<Vector2> heart;
    const auto findHeart = [&] { // neither behind another bubble nor behind a button
        const auto camera = Map().mapCameraTouchController->Host().GetComponent<Engine::Camera>();
        for (const auto& character : Reach(TownUnitActionType::FEALTY_UP_SELF)) {
            const auto bubble = character->Hud().Host().GetComponent<Engine::ContactArea>();
            const Vector2 place = bubble->InWorld().Centre();
            const bool isInFront = Engine::ContactArea::At(place) == bubble &&
                                   !Engine::Renderer::Instance().TopmostAt(camera->WorldToScreen(place));
            if (isInFront) heart = camera->WorldToScreen(place);
        }
        return heart.has_value();
    };
    Player.WaitUntil("a heart can be tapped", findHeart, 120);
    Player.TapAt(*heart);
    Player.WaitUntil("the population has grown", [&] { return Owner().UserTown->Population > before; });
}

TEST_F(TownTest, ResidentsWithoutABubbleOpenTheirDetails) {
    const auto somebody = PeopleWith(TownUnitActionType::FEALTY_UP_SELF).at(0);
    somebody->Hud().CloseHud();
    somebody->SelectUnit();
    Player.Tap("Menu/Panel/Buttons/Left");
    Player.WaitForScene("Barrack");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.WaitUntil("touch input is enabled again",
                     [] { return Engine::InputDispatcher::Instance().IsOn(); });
    PeopleWith(TownUnitActionType::FEALTY_UP_SELF);
}

TEST_F(TownTest, TrainingGroundOpensCharacterGrowth) {
    const auto ground = CoreManager::Town::TownManager::CreateUserFacilities(
        Engine::Json::Parse(R"([{"objectCd": "ground", "facilityId": 2, "level": 1, "x": 13, "y": 14}])"));
    Map().mapManager->CreateNewBuilding(ground.at(0));
    Player.Wait(2);
    for (const char* button : {"Menu/Panel/Buttons/Right", "Menu/Panel/Buttons/Centre"}) {
        Map().mapManager->GetTransforomFromCd("ground")->Send("SelectUnit");
        Player.Tap(button);
        Player.WaitForScene("Barrack");
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.WaitUntil("touch input is enabled again",
                         [] { return Engine::InputDispatcher::Instance().IsOn(); });
        Player.Wait(1);
    }
    EXPECT_TRUE(Player.TakeErrors().empty());
}

TEST_F(TownTest, AcceptedIdeaImprovesItsBuilding) {
    const auto people = PeopleWith(TownUnitActionType::PROPOSAL_BUILD);
    const auto facility = people[0]->GetUnit()->UserFacility;
    ASSERT_TRUE(facility);
    const int32_t before = facility->Exp;
    Player.TapAt(OnScreen(people[0]->Host()));
    Player.WaitUntil("the building has gained experience", [&] {
        return Core::Library<CoreManager::Town::TownManager>()->GetUserFacility(facility->FacilityId)->Exp >
               before;
    });
    Player.Tap("Popups/Result/Left"); // opens after the building's animation
    Player.WaitUntil("touch input is enabled again",
                     [] { return Engine::InputDispatcher::Instance().IsOn(); });
    Player.Wait(2);
    EXPECT_TRUE(Engine::InputDispatcher::Instance().IsOn());
    EXPECT_FALSE(people[0]->Hud().IsHudOpened());
}

// New residents may bring a building that somebody is proposing. The server would then refuse the proposal.
TEST_F(TownTest, ReceivedBuildingIsNoLongerProposed) {
    const auto people = PeopleWith(TownUnitActionType::PROPOSAL_BUILD);
    const auto gift =
        Engine::MakePtr<CoreManager::Town::UserFacilityModel>(*people[0]->GetUnit()->UserFacility);
    gift->Level = gift->MainMaster->MaxLevel;
    Map().Screen().AddPeople({.AddFacilities = {gift}}, {});
    Player.Tap("Popups/Result/Left");
    EXPECT_FALSE(people[0]->Hud().IsHudOpened());
}

TEST_F(TownTest, ResultDescribesTheBuildingsProgress) {
    const auto after = Engine::MakePtr<CoreManager::Town::UserFacilityModel>(*Owner().UserFacilities.at(1));
    after->Level = 3;
    after->Exp = 180;
    const auto before = [&](int32_t level, int32_t exp) {
        const auto copy = Engine::MakePtr<CoreManager::Town::UserFacilityModel>(*after);
        copy->Level = level;
        copy->Exp = exp;
        return copy;
    };
    const std::pair<Gui::Town::TownScreen::Facility, const char*> cases[] = {
        {nullptr, "<color=yellow>パン屋</color>を建設しました"},
        {before(2, 40), "<color=yellow>パン屋</color>を改築しました"},
        {before(3, 30), "<color=yellow>パン屋</color>の経験値を\n150獲得しました"}};
    auto& windows = *Map().Screen().GetTownWindows();
    for (const auto& [old, title] : cases) {
        windows.suggestFacilityResultWindowView->OpenSuggestFacilityInfoWindow(after, old, false, {});
        EXPECT_EQ(Player.Find("Popups/Result/Title")->GetComponent<Engine::Label>()->Text(), title);
    }
}

TEST_F(TownTest, InvalidGainsDoNotBlockInput) {
    Map().Screen().AddPeople({.AddFacilities = {nullptr}}, {});
    EXPECT_FALSE(Engine::InputDispatcher::Instance().IsOn());
    Player.WaitUntil("touch input is enabled again",
                     [] { return Engine::InputDispatcher::Instance().IsOn(); });
    EXPECT_FALSE(Player.TakeErrors().empty());
}

TEST_F(TownTest, SilverAccumulatesUntilTheStoresAreFull) {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    int32_t status = 0, collected = 0;
    const auto collect = [&] {
        status = 0;
        town->CollectGold([&](int32_t answer, const CoreManager::Town::TownCollectGoldResultModel* result) {
            status = answer;
            collected = result ? result->AddGold : 0;
        });
        Player.WaitUntil("the server has answered", [&] { return status != 0; });
    };
    collect();
    EXPECT_EQ(status, 10055); // nothing to collect yet, and no message
    Owner().UserInfo->Gold = 0;
    // Collecting doesn't lose the part of an hour that has already passed.
    for (const auto& [minutes, hours] : {std::pair{165, 2}, {15, 1}, {60'000, 1000}}) {
        Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + int64_t{minutes} * 60'000);
        Player.Wait(0.1f); // lets the server's clock follow
        const int32_t expected = std::min(town->GetProduceAmount() * hours, town->GetProduceStock());
        collect();
        EXPECT_EQ(status, 1000);
        EXPECT_EQ(collected, expected) << hours;
    }
    EXPECT_EQ(town->GetCollectableGold(), 0);
}

TEST_F(TownTest, ShowsSkillsAndRecipesFromIdeas) {
    auto& windows = *Map().Screen().GetTownWindows();
    const auto textOf = [&](const char* label) {
        return Player.Find(label)->GetComponent<Engine::Label>()->Text();
    };
    const auto& unit = *Owner().UserTownUnits.at(0);
    windows.newSkillResultWindowView->OpenNewSkillResultWindow(unit);
    EXPECT_EQ(textOf("Popups/Skill/Name"), Owner().UserCharacters.at(0)->SkillMainMaster->SkillName);
    Player.Tap("Popups/Skill/Close");
    Player.WaitUntilGone("Popups/Shade");
    for (const auto& other : Owner().UserTownUnits) // not everybody has a recipe to propose
        windows.suggestWeaponResultWindowView->OpenSuggestWeaponResultWindow(*other);
    EXPECT_FALSE(textOf("Popups/Recipe/Name").empty());
    Player.Tap("Popups/Recipe/Left");
    Player.WaitUntilGone("Popups/Shade");
    EXPECT_TRUE(Engine::InputDispatcher::Instance().IsOn());
}

TEST_F(TownTest, TownHallGrowsWithTheStory) {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    EXPECT_EQ(town->GetFacilityAssetName(1, true), "base_castle_1");
    const auto tell = [](const char* quests) {
        Core::Library<CoreManager::Quest::QuestManager>()->SetUserQuestModels(Engine::Json::Parse(quests));
        return Core::Library<CoreManager::Town::TownManager>()->GetFacilityAssetName(1, false);
    };
    EXPECT_EQ(tell(R"([{"questId": 100108, "playCount": 1}])"), "castle_1");
    EXPECT_EQ(tell(R"([{"questId": 100108, "clearCount": 1}])"), "castle_2");
    EXPECT_EQ(town->GetFacilityAssetName(101, true), "gold_bakery");
}

TEST_F(TownTest, AFriendsGiftWaitsForTheNextCollection) {
    const auto unit = Owner().UserTownUnits.at(0);
    unit->Action = static_cast<int32_t>(TownUnitActionType::PROPOSAL_FRIEND_GREET_RECEIVE);
    unit->FriendCd = "90000001";
    Map().mapCharacterManager->SetMapCharacters(Map().mapManager->GetGridManager());
    const auto guest = PeopleWith(TownUnitActionType::PROPOSAL_FRIEND_GREET_RECEIVE).at(0);
    guest->SelectUnit();
    EXPECT_FALSE(guest->Hud().IsHudOpened());
    EXPECT_FALSE(Map().mapItemCollectView->isConnecting());
    EXPECT_TRUE(Map().mapItemCollectView->IsContainResistlist_Character("90000001"));
}

TEST_F(TownTest, ChestOpensOnceAndDisappears) {
    Gui::Town::MapTreasureManager& treasures = *Map().mapTreasureManager;
    treasures.LoadMapTreasures();
    const auto chests = treasures.Host().GetComponentsBelow<Gui::Town::TreasureHandler>();
    ASSERT_EQ(chests.size(), 3U);
    const auto popups = [] {
        return Map().Host().GetComponentsBelow<Gui::Town::TreasureBonusItemIconHandler>().size();
    };
    chests[0]->SelectUnit(); // it is still popping up
    EXPECT_EQ(popups(), 0U);
    Player.Wait(1);
    chests[0]->SelectUnit();
    chests[0]->SelectUnit();
    EXPECT_EQ(popups(), 1U);
    Player.Wait(0.5f);
    Player.SavePicture("TownTreasure");
    Player.Wait(1.5f);
    EXPECT_EQ(popups(), 0U);
    EXPECT_FALSE(chests[0]);
    EXPECT_TRUE(chests[1]);
}

TEST_F(TownTest, SilverCanBeCollectedAfterARefusal) {
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 2 * 3'600'000);
    Owner().UserInfo->LastTownCollectGoldDate =
        Core::ServerTimer::Instance()->GetServerTimeNow().AddSeconds(-2 * 3600).ToString(
            Core::ServerTimer::DefaultDateFormat);
    const int32_t before = Owner().UserInfo->Gold;
    Server.Faults().Next("town/collectGold", Server::Fault::Status(10003), 1);
    Player.Tap("Home/Gold");
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(Owner().UserInfo->Gold, before);
        Player.Wait(0.5f);
        Player.Tap("Popups/Gold/Collect");
        Player.Tap("Alert/Canvas/Window/Buttons/No");
        Player.WaitUntilGone("Alert/Canvas/Window");
    }
    EXPECT_GT(Owner().UserInfo->Gold, before);
    Player.Tap("Popups/Gold/Close");
    Player.WaitUntilGone("Popups/Shade");
}

TEST_F(TownTest, TownIsIntactAfterLeavingDuringAnAnimation) {
    Map().mapMotionView->BuildingSuggest("blacksmith", [] {});
    Player.Wait(0.5f);
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.ComeHome();
    Player.Wait(3);
    EXPECT_TRUE(Engine::InputDispatcher::Instance().IsOn());
    PeopleWith(TownUnitActionType::FEALTY_UP_SELF);
    EXPECT_TRUE(Player.TakeErrors().empty());
}

TEST_F(TownTest, HeartIsOfferedAgainAfterARefusal) {
    const auto people = PeopleWith(TownUnitActionType::FEALTY_UP_SELF);
    Server.Faults().Next("town/collect", Server::Fault::Status(10003), 1);
    Player.TapAt(OnScreen(people[0]->Host()));
    Player.WaitFor("Alert/Canvas/Window");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.WaitUntil("touch input is enabled again",
                     [] { return Engine::InputDispatcher::Instance().IsOn(); });
    EXPECT_FALSE(Map().mapItemCollectView->isConnecting());
    const int32_t before = Owner().UserTown->Population;
    Player.WaitUntil("the heart is offered again", [&] { return people[0]->Hud().IsHudOpened(); });
    people[0]->SelectUnit();
    Player.WaitUntil("the heart is collected", [&] { return Owner().UserTown->Population > before; });
}

// Requests queued behind a failed one are dropped, without a callback.
TEST_F(TownTest, HeartIsOfferedAgainAfterADroppedRequest) {
    const auto people = PeopleWith(TownUnitActionType::FEALTY_UP_SELF);
    Server::Fault refusal = Server::Fault::Status(18901);
    refusal.Delay = 0.2;
    Server.Faults().Next("mission/getUserData", refusal);
    Core::Library<CoreManager::Mission::MissionManager>()->GetUserMissionData({});
    people[0]->SelectUnit();
    Player.WaitFor("現在、この機能は利用できません");
    Player.Wait(0.5f);
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.WaitUntil("the heart is offered again", [&] { return people[0]->Hud().IsHudOpened(); });
    const int32_t before = Owner().UserTown->Population;
    people[0]->SelectUnit();
    Player.WaitUntil("the heart is collected", [&] { return Owner().UserTown->Population > before; });
}

// No tap counts until the reply, so the player must see that the game is waiting.
TEST_F(TownTest, SlowCollectionShowsTheLoadingWindow) {
    const auto people = PeopleWith(TownUnitActionType::FEALTY_UP_SELF);
    Player.SimulateLatency(true);
    Server.Faults().Next("town/collect", Server::Fault::Late(60));
    people[0]->SelectUnit();
    Player.WaitFor("読み込み中");
    Server.Faults().Clear(); // now the reply arrives
    Player.WaitUntilGone("読み込み中");
    Player.WaitUntil("touch input is enabled again",
                     [] { return Engine::InputDispatcher::Instance().IsOn(); });
}

TEST_F(TownTest, UnknownBuildingsDoNotBlockTheTown) {
    const auto people = PeopleWith(TownUnitActionType::FEALTY_UP_SELF);
    Server.Faults().Next("town/collect",
                         {.Answer = ::Server::HttpReply{
                              .Body = R"({"status": 1000, "addFacilities": [{"facilityId": 999}]})"}});
    people[0]->SelectUnit();
    Player.Wait(3);
    Player.Tap("Home/Gold");
    Player.WaitFor("町の銀貨");
}

TEST_F(TownTest, BuildingHidesProposersNoLongerOwned) {
    std::erase_if(Owner().UserCharacters, [](const auto& one) { return one->MasterId == 118; }); // the cook
    Map().mapManager->GetTransforomFromCd(Owner().UserFacilities.at(1)->ObjectCd)->Send("SelectUnit");
    Player.WaitFor("Menu/Panel/Buttons/Left");
    EXPECT_FALSE(Player.Sees("提案キャラ"));
}

// Otherwise the same heart could be collected twice, which the server refuses.
TEST_F(TownTest, ResidentsOfferNothingBeforeTheServerReplies) {
    Player.Tap("Home/Player");
    Player.WaitFor("ChangeLeader");
    Player.Wait(0.5f);
    Server.Faults().Next("town/getUserData", Server::Fault::Late(60));
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    const auto isAnybodyOffering = [] {
        return std::ranges::any_of(
            Map().mapCharacterManager->Host().GetComponentsBelow<MapCharacterController>(),
            [](const auto& person) { return person->Hud().GetHudType() != TownUnitActionType::NONE; });
    };
    Player.Wait(0.1f); // the first people are already walking
    EXPECT_FALSE(isAnybodyOffering());
    Server.Faults().Clear(); // now the reply arrives
    Player.WaitUntil("a resident has an offer", isAnybodyOffering);
}

} // namespace Play
