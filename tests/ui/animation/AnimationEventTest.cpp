#include "ui/animation/AnimationEvent.h"

#include "engine/ProgramWide.h"
#include "engine/animation/Animator.h"
#include "ui/animation/CommonStateMachineBehaviour.h"

#include <gtest/gtest.h>

namespace AnimationEventTests {

using namespace Engine;

class View : public Component {
    COMPONENT(View)
public:
    std::string Heard;
    void Close() { Heard += "close "; }
    void getGachaAnimationData(int32_t step) { Heard += std::to_string(step) + " "; }
};
COMPONENT_TYPE(View, Component, OPERATION(Close), OPERATION(getGachaAnimationData));

class AnimationEventTest : public testing::Test {
protected:
    ~AnimationEventTest() override { EndProgram(); }

    static View& MakeView(const char* root, const char* name) {
        return SceneObject::Make(name, SceneObject::Make(root)).AddComponent<View>();
    }

    SceneObject& Window = SceneObject::Make("window");
    SceneObject& Object = SceneObject::Make("animation", Window);
    Animator& Motion = Object.AddComponent<Animator>();
    Gui::Utils::AnimationEvent& Events = Object.AddComponent<Gui::Utils::AnimationEvent>();
};

TEST_F(AnimationEventTest, StepsGoToTheGachaOrElseTheBuildingView) {
    Events.GetGachaAnimationData(); // counted even if there is no view
    Events.GetBaseGachaAnimationData();
    const View& building = MakeView("BuildingRoot", "BuildingView");
    Events.GetGachaAnimationData();
    const View& summoning = MakeView("GachaRoot", "GachaView");
    Events.GetGachaAnimationData();
    Events.GetBaseGachaAnimationData();
    Events.StartAnimation();
    Events.GetGachaAnimationData();
    EXPECT_EQ(building.Heard, "1 3 ");
    EXPECT_EQ(summoning.Heard, "2 0 ");
}

TEST_F(AnimationEventTest, OnlyTheLastAnimationClosesTheWindow) {
    const View& summoning = MakeView("GachaRoot", "GachaView");
    Events.Close();
    EXPECT_TRUE(Window.IsActive());
    Events.setBoolTrue("isLast");
    Events.Close();
    EXPECT_FALSE(Window.IsActive());
    Window.SetActive(true);
    Events.setBoolFalse("isLast");
    Events.Skip();
    EXPECT_FALSE(Window.IsActive());
    EXPECT_EQ(summoning.Heard, "close close ");
}

TEST_F(AnimationEventTest, ResetCollapsesTheRarityStars) {
    SceneObject& stars = SceneObject::Make("Rarety", Object);
    SceneObject& star = SceneObject::Make("star", stars);
    for (const char* name : {"Image_seiko", "Image_seiko (1)", "Image_seiko1"}) SceneObject::Make(name, star);
    Events.RaretyReset();
    EXPECT_EQ(star.LocalScale(), Vector3());
    EXPECT_EQ(star.Find("Image_seiko")->LocalScale(), Vector3(9, 0, 1));
    EXPECT_EQ(star.Find("Image_seiko (1)")->LocalScale(), Vector3(9, 0, 1));
    EXPECT_EQ(star.Find("Image_seiko1")->LocalScale(), Vector3(1, 1, 1));
}

TEST_F(AnimationEventTest, StateCallbacksRunOnce) {
    Motion.SetController(MakePtr<AnimatorController>(
        "test", R"({"start": "Idle", "states": {"Idle": {"alpha": "0 1"}, "Win": {"alpha": "0 1"}}})"));
    auto& waiting = Object.AddComponent<Gui::CommonStateMachineBehaviour>();
    std::string heard;
    waiting.PlayState(
        "Win", Motion, [&] { heard += '+'; }, [&] { heard += '-'; });
    EXPECT_EQ(heard, "+");
    for (const char* state : {"Idle", "Win", "Idle"}) Motion.Play(state);
    EXPECT_EQ(heard, "+-");
}

} // namespace AnimationEventTests
