#include "engine/time/Tween.h"

#include "engine/ProgramWide.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

class TweenTest : public testing::Test {
protected:
    ~TweenTest() override { EndProgram(); }
    SceneObject& Object = SceneObject::Make("target");
};

TEST_F(TweenTest, ALongStepRunsAllDueCallsInOrder) {
    std::string calls;
    Sequence sequence(&Object);
    sequence.Append(Tweens::MoveLocalX(Object, 1, 0.3f).OnComplete([&] { calls += "a"; }))
        .Append(Tweens::MoveLocalX(Object, 5, 0.2f).OnStart([&] { calls += "b"; }).OnComplete([&] {
            calls += "c";
        }))
        .AppendCall([&] { calls += "d"; });
    sequence.OnComplete([&] { calls += "e"; });
    Stage::Current().Step(0.7f);
    EXPECT_EQ(calls, "abcde");
    EXPECT_EQ(Object.LocalPosition().X, 5);
}

TEST_F(TweenTest, StartValueIsReadAfterTheDelay) {
    Tweens::MoveLocalX(Object, 20, 1).SetDelay(1).SetEase(Ease::Linear);
    Stage::Current().Step(0.5f);
    Object.SetLocalPosition({10, 0});
    Stage::Current().Step(0.5f);
    Stage::Current().Step(0.5f);
    EXPECT_FLOAT_EQ(Object.LocalPosition().X, 15);
}

TEST_F(TweenTest, RealTimeTweensRunWhileTheGameIsPaused) {
    int calls = 0;
    Tweens::To(
        &Object, [] { return Clock::TimeScale(); }, [](float scale) { Clock::SetTimeScale(scale); }, 0, 1)
        .UseRealTime()
        .OnComplete([&] { calls += 1; });
    Tweens::Call(&Object, 0.9f, [&] { calls += 10; });
    Tweens::Call(&Object, 3, [&] { calls += 100; }).UseRealTime();
    for (int frame = 0; frame < 40; ++frame) Stage::Current().Step(0.1f);
    EXPECT_EQ(calls, 101);
}

TEST_F(TweenTest, KilledTweensKeepTheValueAndSkipCallbacks) {
    bool isCalled = false;
    Tweens::MoveLocalX(Object, 10, 1).SetEase(Ease::Linear).OnComplete([&] { isCalled = true; });
    Stage::Current().Step(0.5f);
    Tweens::KillAll();
    Tweens::MoveLocalY(Object, 4, 0.5f);
    Stage::Current().Step(1);
    EXPECT_FALSE(isCalled);
    EXPECT_FLOAT_EQ(Object.LocalPosition().X, 5);
    EXPECT_EQ(Object.LocalPosition().Y, 4);
}

TEST_F(TweenTest, KilledTweensReleaseTheirCallbacks) {
    const auto held = std::make_shared<int>();
    Tween known, part = Tweens::MoveLocalX(Object, 1, 9).OnComplete([held] {});
    Sequence sequence(&Object);
    sequence.Append(part);
    Tweens::MoveLocalX(Object, 1, 0).OnComplete([&] {
        sequence.Kill();
        known = Tweens::MoveLocalY(Object, 1, 5).OnComplete([held] {});
        known.Kill(); // in the same frame in which it was created
    });
    Stage::Current().Step(0.1f);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(TweenTest, DestroyedListenersAreNotCalled) {
    SceneObject& listener = SceneObject::Make("listener");
    bool isCalled = false;
    Tweens::MoveLocalX(Object, 10, 1).OnComplete(&listener, [&] { isCalled = true; });
    listener.Destroy();
    Stage::Current().Step(0.1f);
    Stage::Current().Step(1);
    EXPECT_EQ(Object.LocalPosition().X, 10);
    EXPECT_FALSE(isCalled);
}

TEST_F(TweenTest, BackAndForthEndsWhereItBegan) {
    Tweens::MoveLocalX(Object, 8, 1).SetRepeats(2, Repeat::BackAndForth).SetEase(Ease::Linear);
    Stage::Current().Step(1.25f);
    EXPECT_FLOAT_EQ(Object.LocalPosition().X, 6);
    Stage::Current().Step(1);
    EXPECT_FLOAT_EQ(Object.LocalPosition().X, 0);
}

TEST_F(TweenTest, KeepsItsSpeedAfterRunningForDays) {
    Tweens::MoveLocalX(Object, 10, 10).SetEndless(Repeat::Restart).SetEase(Ease::Linear);
    Stage::Current().Step(4 * 24 * 3600);
    for (int frame = 0; frame < 45; ++frame) Stage::Current().Step(1.0f / 45);
    EXPECT_NEAR(Object.LocalPosition().X, 1, 0.01f);
}

} // namespace
