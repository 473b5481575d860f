#include "ui/SwipeGesture.h"

#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

TEST(SwipeGestureTest, ReportsTheDirectionOfQuickSwipes) {
    auto& gesture = Engine::SceneObject::Make("map").AddComponent<Gui::SwipeGesture>();
    std::string told;
    const auto listen = [&](Engine::Event<>& event, const char* name) {
        event.Add(&gesture, [&told, name] { told += name; });
    };
    listen(gesture.OnSwipeLeft, "left ");
    listen(gesture.OnSwipeRight, "right ");
    listen(gesture.OnSwipeDown, "down ");
    listen(gesture.OnSwipeUp, "up ");
    const auto stroke = [&](Engine::Vector2 way, float seconds) {
        told.clear();
        const Engine::Vector2 from{300, 300};
        gesture.OnDragBegin({.Position = from, .PressedAt = from});
        Engine::Stage::Current().Step(seconds);
        gesture.OnDragEnd({.Position = from + way, .PressedAt = from});
        return told;
    };
    EXPECT_EQ(stroke({-100, 0}, 0.5f), "left ");
    EXPECT_EQ(stroke({-99.9f, 0}, 0.5f), "");
    EXPECT_EQ(stroke({150, 120}, 0.5f), "right up ");
    EXPECT_EQ(stroke({0, -200}, 0.9f), "down ");
    EXPECT_EQ(stroke({-500, 0}, 1), "");
    Engine::EndProgram();
}
