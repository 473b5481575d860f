#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/Screens.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

namespace {

void Open(Tourist& tourist) {
    Gui::Screens::Open(Gui::MoveScenePoint::BlacksmithTop, Gui::MoveScenePoint::Home);
    tourist.WaitFor("Window/Develop");
    tourist.Wait(1);
}

// Something is crafted, taken out, enhanced and sold.
void Visit(Tourist& tourist) {
    Open(tourist);
    tourist.Look("Blacksmith");
    tourist.Tap("Window/Develop");
    tourist.Wait(1);
    tourist.Look("BlacksmithDevelop");
    tourist.Tap("Content/1/Recipe");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithRecipe");
    tourist.Tap("Base/Make");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithConfirm");
    tourist.Tap("Window/Ok");
    tourist.WaitFor("装備製造を開始しました");
    tourist.Tap("Buttons/Yes");
    tourist.Wait(2.5f);
    tourist.Look("BlacksmithMaking");
    tourist.Tap("FinishNow");
    tourist.Wait(0.6f);
    tourist.Look("BlacksmithFinishNow");
    tourist.Tap("UseItem/Window/Ok");
    tourist.WaitFor("装備が完成しました");
    tourist.Wait(0.5f);
    tourist.Tap("Buttons/Yes");
    tourist.Wait(1);
    tourist.Look("BlacksmithFinished");
    tourist.Tap("Collect");
    tourist.WaitFor("Motion/Window", 10);
    tourist.Wait(1.2f);
    tourist.Look("BlacksmithDevelopMotion1");
    tourist.Wait(1.6f);
    tourist.Look("BlacksmithDevelopMotion2");
    tourist.WaitFor("画面をタップして閉じる", 10);
    tourist.Wait(1.5f);
    tourist.Look("BlacksmithResult");
    tourist.TapAt({600, 100});
    tourist.WaitUntilGone("画面をタップして閉じる");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Window/Sell");
    tourist.Wait(1);
    tourist.Tap("Window/Sell");
    tourist.Wait(1);
    tourist.Look("BlacksmithSell");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Window/Sell");
    tourist.Wait(1);
    tourist.Tap("Header/Return");
    tourist.WaitFor("タイトルへ");
    tourist.Wait(1);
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
