#include "engine/input/TouchCamera.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

namespace TouchCameraTests {

using namespace Engine;

class TouchCameraTest : public testing::Test {
protected:
    TouchCameraTest() {
        SceneObject& object = SceneObject::Make("camera");
        Eye = &object.AddComponent<Camera>();
        Eye->SetSize(5);
        Touch = &object.AddComponent<MapTouch>();
        Control = &object.AddComponent<TouchCamera>();
        Control->BoundaryMin = {-20, -12};
        Control->BoundaryMax = {20, 12};
        Touch->Clicked.Add(Touch,
                           [this](Vector2, bool isDouble) { Heard += isDouble ? "double " : "click "; });
        Touch->DragStarted.Add(Touch, [this](const MapTouch::Drag&) { Heard += "drag "; });
        Touch->DragStopped.Add(Touch, [this](const MapTouch::Drag&, Vector2) { Heard += "stop "; });
        Frames(1);
    }
    ~TouchCameraTest() override { EndProgram(); }

    static void Frames(int count) {
        for (int frame = 0; frame < count; ++frame) Stage::Current().Step(1.0f / 60);
    }
    Vector2 Place() const { return Eye->Host().WorldPosition(); }

    Camera* Eye = nullptr;
    MapTouch* Touch = nullptr;
    TouchCamera* Control = nullptr;
    InputDispatcher& Fingers = InputDispatcher::Instance();
    std::string Heard;
};

TEST_F(TouchCameraTest, TapsWithinOneFrameCountEvenWithInputOff) {
    Fingers.SetOn(false);
    for (int tap = 0; tap < 2; ++tap) {
        Fingers.Press(0, {600, 300});
        Fingers.Release(0);
        Frames(3);
    }
    EXPECT_EQ(Heard, "click double ");
}

TEST_F(TouchCameraTest, DraggingScrollsGlidesAndStopsAtTheBoundary) {
    Fingers.Press(0, {600, 375});
    Frames(1);
    for (int step = 1; step <= 10; ++step) {
        Fingers.Move(0, {600 - 15.0f * static_cast<float>(step), 375});
        Frames(1);
    }
    const float pushed = Place().X;
    EXPECT_NEAR(pushed, 135 * 10 / 750.0f, 0.05f); // the distance moved after the drag was recognised
    Fingers.Release(0);
    Frames(60);
    EXPECT_EQ(Heard, "drag stop ");
    EXPECT_GT(Place().X, pushed + 0.5f);

    Fingers.Press(0, {1300, 375});
    Frames(1);
    Fingers.Move(0, {1000, 375});
    Frames(1);
    Fingers.Move(0, {-3000, 375});
    Frames(2);
    EXPECT_NEAR(Place().X, 20 - 5 * 1334 / 750.0f, 0.01f);
}

TEST_F(TouchCameraTest, PinchZoomsAroundItsCentreAndSpringsBackIntoRange) {
    Control->ZoomMargin = 1;
    const Vector2 middle{900, 500};
    const Vector2 before = Eye->ScreenToWorld(middle);
    Fingers.Press(0, {800, 500});
    Fingers.Press(1, {1000, 500});
    Frames(1);
    Fingers.Move(0, {780, 500});
    Fingers.Move(1, {1020, 500});
    Frames(1);
    EXPECT_NEAR(Control->Zoom(), 5 / 1.2f, 0.01f);
    EXPECT_NEAR(Eye->ScreenToWorld(middle).X, before.X, 0.01f);
    Fingers.Move(0, {0, 500});
    Fingers.Move(1, {1300, 500});
    Frames(1);
    EXPECT_FLOAT_EQ(Control->Zoom(), 2);
    Fingers.Release(1);
    Fingers.Release(0);
    Frames(120);
    EXPECT_FLOAT_EQ(Control->Zoom(), 3);
    EXPECT_EQ(Heard, ""); // neither a tap nor a drag
    Fingers.Move(Pointer::Mouse, middle);
    Fingers.TurnWheel({0, -3});
    Frames(1);
    EXPECT_NEAR(Control->Zoom(), 3 / 0.729f, 0.01f);
}

TEST_F(TouchCameraTest, CancelledTouchesLeaveNoFingerDown) {
    for (const int finger : {0, 1}) Fingers.Press(finger, {600 + 100.0f * static_cast<float>(finger), 300});
    Frames(1);
    for (const int finger : {0, 1}) Fingers.Cancel(finger);
    Frames(1);
    EXPECT_EQ(Heard, "");
    Fingers.Press(0, {600, 300});
    Fingers.Release(0);
    Frames(1);
    EXPECT_EQ(Heard, "click ");
}

TEST_F(TouchCameraTest, TouchesOnWidgetsOrWhileLockedAreIgnored) {
    SceneObject& canvas = SceneObject::Make("canvas");
    canvas.AddComponent<Canvas>();
    SceneObject& button = SceneObject::Make("button", canvas);
    button.SetSize({100, 100});
    button.AddComponent<Image>();
    Frames(1);
    const auto tap = [this](Vector2 place) {
        Fingers.Press(0, place);
        Fingers.Release(0);
        Frames(30);
    };
    tap({667, 375});
    EXPECT_EQ(Heard, "");
    Fingers.Press(1, {100, 100});
    Touch->Lock();
    tap({300, 300});
    EXPECT_EQ(Heard, "");
    Fingers.Release(1);
    Frames(1);
    tap({300, 300});
    EXPECT_EQ(Heard, "click ");

    // A second finger ends a drag, and a listener may lock the map in response.
    Touch->DragStopped.Add(Touch, [this](const MapTouch::Drag&, Vector2) { Touch->Lock(); });
    Touch->PinchStarted.Add(Touch, [this] { Heard += "pinch "; });
    Fingers.Press(0, {300, 300});
    Frames(30);
    Fingers.Press(1, {500, 300});
    Frames(1);
    EXPECT_EQ(Heard, "click drag stop ");
}

TEST_F(TouchCameraTest, RestingFingerStartsADragAndASlowTapStillClicks) {
    for (const auto& [frames, heard] : {std::pair{30, "drag stop "}, std::pair{20, "drag stop click "}}) {
        Heard.clear();
        Fingers.Press(0, {600, 300});
        Frames(frames);
        EXPECT_EQ(Heard, "drag ");
        Fingers.Release(0);
        Frames(1);
        EXPECT_EQ(Heard, heard);
    }
}

} // namespace TouchCameraTests
