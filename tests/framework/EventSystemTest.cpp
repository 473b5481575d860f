#include "engine/input/InputDispatcher.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/EventSystemUtils.h"
#include "tests/scenes/SceneWorld.h"
#include "ui/AlertPopupManager.h"

namespace Play {

TEST(EventSystemTest, DetectsAnyFingerOverAWidget) {
    SceneWorld world;
    world.Find("Home/Picture")->SetActive(false); // it is a widget, too
    Gui::MoveSceneHelper::Instance()->Initialize();
    world.Wait(0.5f);
    Engine::InputDispatcher& fingers = Engine::InputDispatcher::Instance();
    const auto isOver = [&] {
        world.Wait(0.1f);
        return Gui::UiEventUtils::IsPointerOverObject();
    };
    fingers.Press(0, {1216, 650});
    EXPECT_FALSE(isOver());
    fingers.Press(1, {1216, 100}); // the menu's largest button
    EXPECT_TRUE(isOver());
    fingers.Release(0);
    EXPECT_TRUE(isOver());
    Gui::EventSystemUtils::Instance()->SetEventSystem(false);
    EXPECT_FALSE(isOver());
    EXPECT_EQ(world.TakeErrors(), std::vector<std::string>{});
}

TEST(EventSystemTest, AlertReleasesAllInputLocks) {
    SceneWorld world;
    const auto isOn = [] { return Gui::EventSystemUtils::Instance()->IsActiveEventSystem(); };
    Gui::InputLock lock = Gui::InputLock::Take();
    {
        const Gui::InputLock another = Gui::InputLock::Take();
        Gui::EventSystemUtils::Instance()->SetEventSystem(true);
        EXPECT_FALSE(isOn());
    }
    EXPECT_FALSE(isOn()) << "one lock is still held";
    lock.Release();
    EXPECT_TRUE(isOn());

    lock = Gui::InputLock::Take();
    const Gui::InputLock copy = lock; // for example, one kept by a callback
    lock.Release();
    EXPECT_TRUE(isOn());
    EXPECT_FALSE(copy.IsHeld());
    lock = Gui::InputLock::Take();
    Gui::AlertPopupManager::Show("?");
    world.Wait(1);
    EXPECT_TRUE(isOn()) << "the player must be able to answer";
}

} // namespace Play
