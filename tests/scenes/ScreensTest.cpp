#include "scenes/Screens.h"

#include "Places.h"
#include "framework/EnumUtils.h"
#include "framework/EventSystemUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "tests/scenes/SceneWorld.h"

#include <filesystem>

namespace Play {

using namespace Gui;

class ScreensTest : public testing::Test {
protected:
    using Names = std::vector<std::string>;

    void TearDown() override { EXPECT_EQ(World.TakeErrors(), Names{}); }

    static Names Loaded() { return Engine::Stage::Current().GetScenes().LoadedNames(); }
    static bool IsShown(const std::string& scene) {
        return Engine::Stage::Current().GetScenes().Get(scene).Roots().at(0)->IsActive();
    }
    void WaitUntilPlayerCanGoOn() {
        World.WaitUntil("the player can go on", [] {
            return EventSystemUtils::Instance()->IsActiveEventSystem() &&
                   !LoadingViewManager::Instance()->IsLoadingActived();
        });
    }
    void Open(const ScreenName& to, const ScreenName& from) {
        Screens::Open(to, from, [] { LoadingViewManager::Instance()->CloseLoadingWindow(); });
        WaitUntilPlayerCanGoOn();
    }

    SceneWorld World;
};

TEST_F(ScreensTest, ReturnLeadsBackToTheOpeningScreen) {
    Open(MoveScenePoint::Gacha, MoveScenePoint::Home);
    Open(MoveScenePoint::Shop, MoveScenePoint::Gacha);
    EXPECT_EQ(Loaded(), (Names{"Home", "Gacha", "Shop"}));
    EXPECT_FALSE(IsShown("Gacha"));

    bool isShownByThen = false;
    Screens::Return(MoveScenePoint::ShopPurchase, [&] { isShownByThen = IsShown("Gacha"); });
    WaitUntilPlayerCanGoOn();
    EXPECT_TRUE(isShownByThen);
    EXPECT_EQ(Loaded(), (Names{"Home", "Gacha"}));

    Screens::Return(MoveScenePoint::Gacha);
    WaitUntilPlayerCanGoOn();
    EXPECT_EQ(Loaded(), Names{"Home"});
    EXPECT_TRUE(IsShown("Home"));
}

TEST_F(ScreensTest, ReturnLeadsHomeWithoutAnOpeningScreen) {
    Open(MoveScenePoint::Gacha, MoveScenePoint::Home);
    Open(MoveScenePoint::Shop, MoveScenePoint::Gacha);
    Screens::Close("Gacha");
    World.Wait(0.1f);
    Screens::Return("Shop");
    WaitUntilPlayerCanGoOn();
    EXPECT_EQ(Loaded(), Names{"Home"});

    // A screen opened by the menu bar doesn't remember who opened it the last time.
    LoadSceneHelper::Instance()->LoadScene("Shop", SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    World.WaitForScene("Shop");
    EXPECT_EQ(Screens::OpenedFrom("Shop"), "");
    Open(MoveScenePoint::Gacha, MoveScenePoint::Shop);
    Screens::ReturnHome("Gacha");
    WaitUntilPlayerCanGoOn();
    EXPECT_EQ(Loaded(), Names{"Home"});
}

TEST_F(ScreensTest, OpeningLocksInputAndAMissingScreenUnlocksIt) {
    Open(MoveScenePoint::Gacha, MoveScenePoint::Home);
    Screens::Open(MoveScenePoint::Shop, MoveScenePoint::Gacha);
    EXPECT_FALSE(EventSystemUtils::Instance()->IsActiveEventSystem());
    World.WaitForScene("Shop");
    Screens::Return(MoveScenePoint::Shop);
    WaitUntilPlayerCanGoOn();

    Screens::Open(std::string(LoadSceneConst::HELP), MoveScenePoint::Gacha);
    World.Tap("戻る");
    WaitUntilPlayerCanGoOn();
    EXPECT_TRUE(IsShown("Gacha"));
    EXPECT_EQ(Loaded(), (Names{"Home", "Gacha"}));
}

// If a point has no scene, the player is told that the feature isn't available.
TEST(MoveScenePointTest, EachPointHasANameAndAScene) {
    constexpr auto& names = Engine::EnumNames<MoveScenePoint>;
    size_t count = 0;
    for (std::string_view name;
         !(name = Core::EnumUtils::GetName(static_cast<MoveScenePoint>(count))).empty(); ++count) {
        SCOPED_TRACE(name);
        ASSERT_LT(count, names.size()) << "MoveScenePoint.h has no name for this point";
        EXPECT_EQ(names[count], name);
        const auto point = static_cast<MoveScenePoint>(count);
        if (point == MoveScenePoint::None || point == MoveScenePoint::OpenBrowser) continue;
        if (point == MoveScenePoint::ArenaTop) continue; // a popup over the current screen
        const std::string scene = LoadSceneConst::SceneOf(point);
        EXPECT_TRUE(std::filesystem::exists(VELMORA_SOURCE_DIR "/content/scenes/" + scene + ".yaml"))
            << "LoadSceneConst::SceneOf says \"" << scene << '"';
    }
    EXPECT_EQ(count, names.size());
}

} // namespace Play
