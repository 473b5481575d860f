#include "engine/ProgramWide.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "framework/EventSystemUtils.h"
#include "ui/buttons/AutoFireButton.h"
#include "ui/buttons/CommandButton.h"
#include "ui/buttons/DoubleClickButton.h"
#include "ui/buttons/PressButtonUtility.h"
#include "ui/buttons/SingleClickButton.h"
#include "ui/buttons/ThrottleClickButton.h"
#include "ui/buttons/TimedObjects.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

class ButtonTest : public testing::Test {
protected:
    ButtonTest() { SceneObject::Make("input").AddComponent<Gui::EventSystemUtils>(); }
    ~ButtonTest() override { EndProgram(); }

    static void Wait(float seconds) {
        for (int step = 0; step < std::lround(seconds * 100); ++step) Stage::Current().Step(0.01f);
    }

    SceneObject& Object = SceneObject::Make("button");
};

TEST_F(ButtonTest, SecondQuickTapIsADoubleClick) {
    auto& button = Object.AddComponent<Gui::DoubleClickButton>();
    std::string heard;
    button.OnOneClick.Add(&button, [&] { heard += '1'; });
    button.OnDoubleClick.Add(&button, [&] { heard += '2'; });
    Wait(1);
    for (const float pause : {0.0f, 0.2f, 0.05f, 0.35f}) {
        Wait(pause);
        button.Press();
    }
    EXPECT_EQ(heard, "1221");
}

TEST_F(ButtonTest, IgnoresASecondFinger) {
    auto& button = Object.AddComponent<Gui::SingleClickButton>();
    int clicks = 0;
    button.Clicked.Add(&button, [&] { ++clicks; });
    for (const int id : {Pointer::Mouse, 0, 1, 2}) button.OnClick({.Id = id});
    EXPECT_EQ(clicks, 2);
}

TEST_F(ButtonTest, AcceptsOneTapPerTenthOfASecond) {
    auto& button = Object.AddComponent<Button>();
    auto& throttle = Object.AddComponent<Gui::ThrottleClickButton>();
    const Field* field = throttle.GetType().FindMember("button");
    field->Type->SetLink(reinterpret_cast<std::byte*>(&throttle) + field->Offset, &button);
    std::string heard;
    throttle.AddListener([&] { heard += "old"; });
    Clock::SetTimeScale(0);
    Wait(1);
    const auto tap = [&](float pause, char name) {
        Wait(pause);
        throttle.AddListener([&heard, name] { heard += name; });
        button.Press();
    };
    tap(0, 'a');
    tap(0.04f, 'b');
    tap(0.04f, 'c');
    tap(0.04f, 'd');
    Gui::EventSystemUtils::Instance()->SetEventSystem(false);
    tap(0.12f, 'e');
    Gui::EventSystemUtils::Instance()->SetEventSystem(true);
    tap(0.05f, 'f');
    tap(0.07f, 'g');
    EXPECT_EQ(heard, "adg");
}

TEST_F(ButtonTest, RepeatsWhileHeldUntilTheFingerSlidesOff) {
    auto& button = Object.AddComponent<Gui::PressButtonUtility>();
    Wait(0.1f);
    int calls = 0;
    button.OnPress({}); // no action has been set yet
    button.OnRelease({});
    button.SetButtonAction([&] { ++calls; });
    button.OnPress({});
    Wait(1);
    EXPECT_EQ(calls, 4);
    button.OnExit({});
    Wait(1);
    EXPECT_EQ(calls, 4);
}

TEST_F(ButtonTest, HeldButtonClicksUntilASecondFingerComesDown) {
    auto& button = Object.AddComponent<Button>();
    auto& held = Object.AddComponent<Gui::AutoFireButton>();
    int clicks = 0;
    button.Clicked.Add(&button, [&] { ++clicks; });
    held.OnPress({});
    Wait(0.45f);
    EXPECT_EQ(clicks, 0);
    Wait(0.5f);
    EXPECT_NEAR(clicks, 10, 2);
    for (const int finger : {0, 1}) InputDispatcher::Instance().Press(finger, {});
    const int before = clicks;
    Wait(0.5f);
    EXPECT_EQ(clicks, before);
}

TEST_F(ButtonTest, ButtonTurnedOffWhilePressedCanBePressedAgain) {
    auto& button = Object.AddComponent<Gui::CommandButton>();
    std::string heard;
    button.OnDown.Add(&button, [&] { heard += "down "; });
    button.OnUp.Add(&button, [&] { heard += "up "; });
    button.OnPress({});
    button.SetInteractable(false);
    button.OnRelease({});
    button.OnPress({});
    button.SetInteractable(true);
    button.OnRelease({});
    button.OnPress({});
    button.OnRelease({});
    EXPECT_EQ(heard, "down down up ");
}

TEST_F(ButtonTest, AutomaticHidingRestartsWhenShownAgain) {
    Object.AddComponent<Gui::DisableObjectUtils>();
    Wait(2);
    Object.SetActive(false);
    Wait(1);
    Object.SetActive(true);
    Wait(2.4f);
    EXPECT_TRUE(Object.IsActive());
    Wait(0.2f);
    EXPECT_FALSE(Object.IsActive());
}

} // namespace
