#include "engine/draw/Image.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "tests/scenes/SceneWorld.h"
#include "ui/PopupWindowBase.h"

namespace Play {

// Only closes when asked a second time.
class CarefulWindow : public Gui::PopupWindowBase {
    COMPONENT(CarefulWindow)
public:
    int Asked = 0;
    void Close() override {
        if (++Asked > 1) PopupWindowBase::Close();
    }
};
COMPONENT_TYPE(CarefulWindow, Gui::PopupWindowBase);

TEST(PopupWindowTest, ButtonAndShadeUseTheWindowsOwnClose) {
    SceneWorld world;
    Gui::LoadSceneHelper::Instance()->LoadScene("Popup", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Additive);
    world.WaitForScene("Popup");
    const Engine::Ref<CarefulWindow> window = Engine::Stage::Current().FindComponent<CarefulWindow>();
    std::string told;
    const auto open = [&] {
        window->Open([&] { told += "open "; }, [&] { told += "closed "; });
        world.Wait(0.5f);
    };
    open();
    open(); // opened twice, its buttons must still respond only once
    world.TapAt({20, 20});
    EXPECT_EQ(window->Asked, 1);
    // Two taps at the same time close it only once.
    const auto button = world.Find("Window/Close")->GetComponent<Engine::Button>(),
               shade = world.Find("Popup/Shade")->GetComponent<Engine::Button>();
    for (const auto& touched : {button, shade}) touched->Press();
    world.WaitUntilGone("Popup/Shade");
    EXPECT_EQ(told, "open open closed ");

    open();
    window->Cancel([&] { told += "cancelled "; });
    world.Wait(0.5f);
    EXPECT_TRUE(world.Sees("Popup/Shade"));
    window->CloseImmediately();
    EXPECT_FALSE(world.Sees("Popup/Shade"));
    EXPECT_EQ(told, "open open closed open cancelled closed ");

    // The shade fades out even if all other tweens are stopped.
    const auto left = world.Find("Darkness/Canvas/Image")->GetComponent<Engine::Image>();
    EXPECT_GT(left->Alpha(), 0);
    Engine::Tweens::KillAll();
    world.Wait(0.5f);
    EXPECT_EQ(left->Alpha(), 0);
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
