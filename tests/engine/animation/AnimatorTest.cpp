#include "engine/animation/Animator.h"

#include "engine/draw/Image.h"
#include "engine/stage/Stage.h"
#include "engine/text/Format.h"

#include <gtest/gtest.h>

namespace AnimatorTests {

using namespace Engine;

std::vector<std::string> s_calls;

class Witness : public Component, public AnimatorListener {
    COMPONENT(Witness)
public:
    void Hit() { s_calls.emplace_back("hit"); }
    void Count(int32_t number) { s_calls.push_back("count " + std::to_string(number)); }
    void Say(std::string text) { s_calls.push_back("say " + text); }
    void Restart() {
        s_calls.emplace_back("restart");
        Host().GetComponent<Animator>()->Play("Play");
    }
    void OnStateEnter(Animator&, const std::string& state) override { s_calls.push_back("+" + state); }
    void OnStateExit(Animator&, const std::string& state) override { s_calls.push_back("-" + state); }
};
COMPONENT_TYPE(Witness, Component, OPERATION(Hit), OPERATION(Count), OPERATION(Say), OPERATION(Restart));

class AnimatorTest : public testing::Test {
protected:
    ~AnimatorTest() override {
        EndProgram();
        Take();
    }

    Animator& Make(std::string_view json) {
        Root = SceneObject::Make("banner");
        SceneObject& text = SceneObject::Make("Text", Root);
        text.SetAnchoredPosition({50, 10});
        text.AddComponent<Image>();
        Root->AddComponent<Witness>();
        Animator& animator = Root->AddComponent<Animator>();
        animator.SetController(MakePtr<AnimatorController>("test", json));
        return animator;
    }
    static std::vector<std::string> Take() { return std::exchange(s_calls, {}); }
    static void Step(float seconds) { Stage::Current().Step(seconds); }
    using Calls = std::vector<std::string>;

    Ref<SceneObject> Root;
};

TEST_F(AnimatorTest, PlayAppliesAtOnceAndContinuesWithTheNextState) {
    Animator& animator = Make(R"({"start": "Stop", "states": {
        "Stop": {"alpha": "0 0"},
        "Play": {"Text.x": "0 -100 , 1 0 line", "Text.alpha": "0 0, 0.5 1", "Text.colour": "0 FF0000",
                 "calls": "0 Hit, 0.5 Count 7, 1 Say もう 一度", "then": "Stop"}}})");
    Step(0.1f);
    EXPECT_EQ(Take(), Calls{"+Stop"});
    const SceneObject& text = *Root->Find("Text");
    animator.Play("Play");
    EXPECT_TRUE(animator.IsIn("Play"));
    EXPECT_EQ(animator.NormalisedTime(), 0);
    EXPECT_EQ(text.AnchoredPosition(), (Vector2{-50, 10}));
    EXPECT_EQ(text.GetComponent<Image>()->GetColour(), (Colour{1, 0, 0, 0}));
    EXPECT_EQ(Take(), (Calls{"-Stop", "+Play"}));
    Step(0.25f);
    EXPECT_EQ(text.AnchoredPosition(), (Vector2{-25, 10}));
    EXPECT_FLOAT_EQ(text.GetComponent<Image>()->Alpha(), 0.5f);
    EXPECT_FLOAT_EQ(animator.NormalisedTime(), 0.25f);
    EXPECT_EQ(Take(), Calls{"hit"});
    Step(5);
    EXPECT_EQ(Take(), (Calls{"count 7", "say もう 一度", "-Play", "+Stop"}));
    EXPECT_EQ(text.AnchoredPosition(), (Vector2{50, 10}));
}

TEST_F(AnimatorTest, LoopsRepeatTheirCalls) {
    Animator& animator = Make(
        R"({"start": "Turn", "states": {"Turn": {"cycle": 1, "turn": "0 0, 0.5 90 line", "calls": "0.5 Hit"}}})");
    Step(0.25f);
    EXPECT_FLOAT_EQ(Root->LocalRotation().Z, 45);
    Step(3);
    EXPECT_EQ(Take(), (Calls{"+Turn", "hit", "hit", "hit"}));
    EXPECT_FLOAT_EQ(animator.NormalisedTime(), 3.25f);
    animator.SetSpeed(0);
    Step(3);
    EXPECT_EQ(Take(), Calls{});
}

TEST_F(AnimatorTest, RoundingNeverSkipsAStatesLastCall) {
    Make(R"({"start": "Play", "states": {"Play": {"calls": "0.03 Hit", "then": "Stop"}, "Stop": {}}})");
    Step(0.007f); // adding 0.03 - 0.007 then gives, after rounding, a little less than 0.03
    Step(0.1f);
    EXPECT_EQ(Take(), (Calls{"+Play", "hit", "-Play", "+Stop"}));
}

TEST_F(AnimatorTest, ParametersCauseTransitionsAndTriggersFireOnce) {
    Animator& animator = Make(R"({"start": "Wait", "ways": {"Blink": "Blink"}, "states": {
        "Wait": {"ways": {"Status=2": "Open", "isOpen": "Open"}},
        "Blink": {"length": 0.2, "then": "Wait"},
        "Open": {"length": 1, "ways": {"isOpen=0": "Wait"}}}})");
    animator.SetTrigger("Blink");
    Step(0.1f);
    EXPECT_TRUE(animator.IsIn("Blink"));
    Step(0.2f);
    EXPECT_TRUE(animator.IsIn("Wait"));
    animator.SetBool("isOpen", true);
    animator.Advance(0);
    EXPECT_TRUE(animator.IsIn("Open"));
    EXPECT_TRUE(animator.GetBool("isOpen"));
    animator.SetBool("isOpen", false);
    Step(0.1f);
    EXPECT_TRUE(animator.IsIn("Wait"));
    animator.SetInteger("Status", 2); // leads to "Open", but isOpen=0 leads back: the loop must end
    Step(0.1f);
}

TEST_F(AnimatorTest, PausesWhileDisabledAndRestartsWhenHidden) {
    Animator& animator =
        Make(R"({"start": "Wait", "states": {"Wait": {}, "Play": {"scale": "0 0, 1 1 line"}}})");
    animator.Play("Play");
    Step(0.5f);
    Take();
    animator.SetEnabled(false);
    Step(1);
    animator.SetEnabled(true);
    EXPECT_FLOAT_EQ(Root->LocalScale().X, 0.5f);
    EXPECT_TRUE(animator.IsIn("Play"));
    Root->SetActive(false);
    Root->SetActive(true);
    EXPECT_TRUE(animator.IsIn("Wait"));
    EXPECT_EQ(Take(), Calls{});
    animator.Play("Play");
    Step(0.25f);
    EXPECT_FLOAT_EQ(Root->LocalScale().X, 0.25f);
}

TEST_F(AnimatorTest, ObjectsShownByAnAnimationStartAtTheirFirstFrame) {
    Make(R"({"start": "Play", "states": {"Play": {"Text.show": "0 0, 0.5 1"}}})");
    SceneObject& text = *Root->Find("Text");
    SceneObject& star = SceneObject::Make("Star", text);
    star.SetActive(false);
    const auto animate = [](SceneObject& object, std::string_view json) {
        object.AddComponent<Animator>().SetController(MakePtr<AnimatorController>("flash", json));
    };
    animate(text,
            R"({"start": "Grow", "states": {"Grow": {"scale": "0 0.25, 1 1 line", "Star.show": "0 1"}}})");
    animate(star, R"({"start": "Grow", "states": {"Grow": {"scale": "0 0.5, 1 1 line"}}})");
    Step(0.25f);
    EXPECT_FALSE(text.IsActive());
    Step(0.5f);
    EXPECT_EQ(text.LocalScale().X, 0.25f); // never the scale from the scene, not even for one frame
    EXPECT_EQ(star.LocalScale().X, 0.5f);
}

TEST_F(AnimatorTest, CallsMayRestartOrHideTheAnimator) {
    Animator& animator = Make(R"({"start": "Play", "states": {
        "Play": {"length": 1, "calls": "0.5 Restart, 0.6 Hit"},
        "Gone": {"show": "0 1, 0.5 0", "calls": "0.5 Hit"}}})");
    Step(0.9f);
    EXPECT_EQ(Take(), (Calls{"+Play", "restart"}));
    EXPECT_EQ(animator.NormalisedTime(), 0);
    animator.Play("Gone");
    Step(0.9f);
    EXPECT_FALSE(Root->IsActive());
    EXPECT_EQ(Take(), (Calls{"-Play", "+Gone"}));
}

TEST_F(AnimatorTest, RefusesInvalidFiles) {
    for (const std::string json : {
             R"(no json)",
             R"({"start": "A", "states": {}})",
             R"({"start": "A", "states": {"A": {"then": "B"}}})",
             R"({"start": "A", "ways": {"go": "B"}, "states": {"A": {}}})",
             R"({"start": "A", "states": {"A": {"Text.colour": "0 red"}}})",
             R"({"start": "A", "states": {"A": {"Text.smell": "0 1"}}})",
             R"({"start": "A", "states": {"A": {"x": "0 1, 1"}}})",
             R"({"start": "A", "states": {"A": {"x": ""}}})",
             R"({"start": "A", "states": {"A": {"x": "1 1, 0 1"}}})",
             R"({"start": "A", "states": {"A": {"x": "0 1 sideways"}}})",
             R"({"start": "A", "states": {"A": {"cycle": 0}}})",
         })
        EXPECT_THROW(AnimatorController("broken", json), FormatError) << json;
}

} // namespace AnimatorTests
