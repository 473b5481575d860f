#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using CoreManager::Equipment::EquipmentManager;
using Gui::MoveScenePoint;
using Gui::Blacksmith::BlacksmithContext;

namespace {

CoreManager::User::PlayerModel& Owner() {
    return Core::Library<CoreManager::User::UserManager>()->GetPlayer();
}

void Enter(Tourist& tourist) {
    BlacksmithContext::Open(MoveScenePoint::Home);
    tourist.WaitFor("Top/Window/Develop");
    tourist.Wait(0.5f);
}

// From any page by its button back to the choice between them.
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

// Without the screen, one after the other.
void Craft(Tourist& tourist, int32_t recipe, int count) {
    const auto manager = Core::Library<EquipmentManager>();
    while (count-- > 0) {
        const size_t owned = Owner().UserEquipments.size();
        manager->Create(recipe, [manager] {
            const std::string place = Owner().UserCreatingEquipments.back()->ObjectCd;
            manager->CreateImmediateComplete(place, [manager, place] { manager->CreateComplete(place, {}); });
        });
        tourist.WaitUntil("it is made", [&] { return Owner().UserEquipments.size() > owned; });
    }
}

void Wear(Tourist& tourist, const std::string& equipmentCd) {
    bool isWorn = false;
    Core::Library<CoreManager::Character::CharacterManager>()->EquipEquipment(
        Owner().UserCharacters.front()->ObjectCd, {equipmentCd}, [&] { isWorn = true; });
    tourist.WaitUntil("it is worn", [&] { return isWorn; });
}

void VisitDevelopment(Tourist& tourist) {
    tourist.Tap("Top/Window/Develop");
    tourist.Wait(1);
    tourist.Look("BlacksmithDevelop");
    tourist.Tap("Content/1/Recipe");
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

    LocalServer Server;
    Tourist Visitor{Server, Engine::Window::Formats[0]};
};

TEST_F(BlacksmithTest, Stop) {
    Visit(Visitor);
}

} // namespace Play
