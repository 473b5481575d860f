#include "ui/animation/AnimatorEventReceiver.h"

#include "engine/ProgramWide.h"

#include <gtest/gtest.h>

namespace {

TEST(AnimatorEventReceiverTest, AnyStateCallbacksRunFirstAndOneShotsOnce) {
    Engine::SceneObject& object = Engine::SceneObject::Make("banner");
    Engine::Animator& animator = object.AddComponent<Engine::Animator>();
    auto& events = object.AddComponent<Gui::Utils::AnimatorEventReceiver>();
    std::string heard;
    const auto note = [&](char sign) { return [&heard, sign] { heard += sign; }; };
    events.AddExitEvent("Win", true, &object, note('1'));
    events.AddExitEvent("Win", false, &object, note('w'));
    events.AddExitEvent("", false, &object, note('*'));
    events.AddEnterEvent("Win", false, &object, note('>'));
    for (const char* state : {"Win", "Lose", "Win"}) {
        events.OnStateEnter(animator, state);
        events.OnStateExit(animator, state);
    }
    EXPECT_EQ(heard, ">*1w*>*w");
    events.ClearExitEvent("");
    events.OnStateExit(animator, "Win");
    events.ClearAllExitEvent();
    events.OnStateExit(animator, "Win");
    EXPECT_EQ(heard, ">*1w*>*ww");
    Engine::EndProgram();
}

} // namespace
