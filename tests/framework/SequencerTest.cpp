#include "engine/stage/Stage.h"
#include "framework/ActionSequence.h"
#include "framework/WaterfallSequencer.h"
#include "framework/WithTimeout.h"

#include <gtest/gtest.h>

namespace {

using WaterfallSequence::WaterfallSequencer;
using Next = std::function<void()>;

TEST(SequencerTest, StepsRunInOrder) {
    std::string calls;
    Next next;
    WaterfallSequencer<> sequencer;
    sequencer.Register([&](Next go) { calls += "a", next = go; }).Register(nullptr).Register([&](Next go) {
        calls += "b", go();
    });
    sequencer.Run([&] {
        calls += "!";
        sequencer.Run([&] { calls += "never"; });
    });
    sequencer.Register([&](Next) { calls += "late"; });
    sequencer.Run([&] { calls += "never"; });
    EXPECT_EQ(calls, "a");
    next();
    EXPECT_EQ(calls, "ab!");
    std::exchange(next, {})(); // one call too many: starts over at the first step
    EXPECT_EQ(calls, "ab!a");
}

TEST(SequencerTest, CallbackRunsOnceAndWithinTenSeconds) {
    Engine::Object window;
    int prompt = 0, late = 0;
    const std::function<void()> hasCome = Core::WithTimeout(&window, [&] { ++prompt; });
    Core::WithTimeout(&window, [&] { ++late; });
    hasCome();
    EXPECT_EQ(prompt, 1);
    for (int second = 0; second < 9; ++second) Engine::Stage::Current().Step(1);
    EXPECT_EQ(late, 0);
    for (int second = 0; second < 9; ++second) Engine::Stage::Current().Step(1);
    EXPECT_EQ(late, 1);
    EXPECT_EQ(prompt, 1);
}

TEST(SequencerTest, ChainOutlivesItsSequencer) {
    Next next;
    bool isCompleted = false;
    WaterfallSequencer<>().Register([&](Next go) { next = std::move(go); }).Run([&] { isCompleted = true; });
    next();
    EXPECT_TRUE(isCompleted);
}

TEST(SequencerTest, RepeatedNextCallsAdvanceTheChain) {
    std::vector<Next> nexts;
    int completed = 0;
    WaterfallSequencer<> sequencer;
    for (int step = 0; step < 3; ++step) sequencer.Register([&](Next go) { nexts.push_back(go); });
    sequencer.Run([&] { ++completed; });
    nexts[0]();
    nexts[0]();
    EXPECT_EQ(nexts.size(), 3u);
    nexts[0]();
    EXPECT_EQ(completed, 1);
    sequencer.Run({});
    EXPECT_EQ(nexts.size(), 4u);
}

TEST(SequencerTest, PassesAValueFromStepToStep) {
    int result = 0;
    WaterfallSequencer<int> sequencer;
    sequencer.Run(4, [&](int value) { result = value; });
    EXPECT_EQ(result, 4);
    sequencer.Regist([](int value, auto next) { next(value * 10); }).Regist({});
    sequencer.Run(5, [&](int value) { result = value; });
    EXPECT_EQ(result, 50);
}

TEST(SequencerTest, CompletesAfterTheLastAction) {
    std::vector<Next> nexts;
    int completed = 0;
    Core::ActionSequence actions;
    actions.RunAsync([&] { ++completed; });
    EXPECT_EQ(completed, 1);
    const auto step = [&](int, Next next) { nexts.push_back(std::move(next)); };
    actions.Add(step, 1).Add(step, 2).Add(nullptr);
    actions.RunAsync([&] { ++completed; });
    ASSERT_EQ(nexts.size(), 2u);
    nexts[1]();
    EXPECT_EQ(completed, 1);
    nexts[0]();
    EXPECT_EQ(completed, 2);
    nexts.clear();
    actions.RunSync([&] { completed = 100; });
    ASSERT_EQ(nexts.size(), 1u);
    nexts[0]();
    nexts[1]();
    EXPECT_EQ(completed, 100);
}

} // namespace
