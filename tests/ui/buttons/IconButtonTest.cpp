#include "ui/buttons/IconButton.h"

#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

class IconButtonTest : public testing::Test {
protected:
    IconButtonTest() {
        Icon.OnPressed.Add(Icon, [this] { ++LongPresses; });
    }
    ~IconButtonTest() override { EndProgram(); }

    void Wait(float seconds) {
        for (float left = seconds; left > 0; left -= 0.1f) Stage::Current().Step(0.1f);
    }

    Gui::IconButton& Icon = SceneObject::Make("icon").AddComponent<Gui::IconButton>();
    int LongPresses = 0;
};

TEST_F(IconButtonTest, LongPressIsReportedOnce) {
    Icon.OnPress({});
    Wait(0.5f);
    EXPECT_EQ(LongPresses, 0);
    Wait(1);
    EXPECT_EQ(LongPresses, 1);
}

TEST_F(IconButtonTest, InterruptedPressIsNotALongPress) {
    Icon.OnPress({});
    Icon.SetInteractable(false); // e.g. because the press has opened a window
    Icon.OnRelease({});
    Icon.SetInteractable(true);
    Wait(1);
    EXPECT_EQ(LongPresses, 0);

    Icon.OnPress({});
    Icon.Host().SetActive(false);
    Icon.Host().SetActive(true);
    Wait(1);
    EXPECT_EQ(LongPresses, 0);
}

} // namespace
