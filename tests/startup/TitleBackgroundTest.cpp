#include "startup/title/ChristmasTitleBackgroundMotionView.h"
#include "tests/startup/SceneWorld.h"

namespace Play {

// Hears when a background has made its entry.
class TitleForTests : public Engine::Component {
    COMPONENT(TitleForTests)
public:
    int Openings = 0;
    void OpenTitleUiCanvas() { ++Openings; }
};
COMPONENT_TYPE(TitleForTests, Engine::Component, OPERATION(OpenTitleUiCanvas));

TEST(TitleBackgroundTest, AroundChristmasTheWispOpensTheTitleAndShakesWhenTouched) {
    SceneWorld world;
    Gui::LoadSceneHelper::Instance()->LoadScene("ChristmasTitle", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Additive);
    world.WaitForScene("ChristmasTitle");
    const auto background = Engine::Stage::Current().FindComponent<Gui::ChristmasTitleBackgroundMotionView>();
    background->OpenWisp();
    world.Wait(1.2f);
    EXPECT_EQ(Engine::Stage::Current().FindComponent<TitleForTests>()->Openings, 1);

    background->WaitingMotionStart();
    const Engine::Ref<Engine::SceneObject> wisp = world.Find("Floating/Wisp");
    const Engine::Vector3 rest = wisp->LocalPosition();
    world.Tap("Floating/Wisp");
    world.Wait(0.3f);
    EXPECT_FALSE(wisp->LocalPosition() == rest);
    world.Wait(1);
    EXPECT_EQ(wisp->LocalPosition(), rest);
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
