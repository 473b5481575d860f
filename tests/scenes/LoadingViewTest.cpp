#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/time/Clock.h"
#include "features/tips/TipsManager.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/BuiltBundles.h"
#include "tests/scenes/SceneWorld.h"

namespace Play {

using namespace Gui;
using CoreManager::Tips::TipsParam;

class LoadingViewTest : public testing::Test {
protected:
    LoadingViewTest() {
        const auto tips = Engine::MakePtr<CoreManager::Tips::TipsManager>();
        const auto master = Engine::MakePtr<CoreManager::Tips::TipsMasterModel>();
        master->TipsMainMasters = {{999, "tips_all_1,tips_all_2", "", ""}, {600, "tips_gacha", "", ""}};
        tips->TipsMaster = master;
        Core::LibraryManager::Instance().Regist(tips);
    }
    void TearDown() override { EXPECT_EQ(World.TakeErrors(), std::vector<std::string>{}); }

    std::function<void()> Tell(const char* what) {
        return [this, what] { Told += what; };
    }

    SceneWorld World;
    LoadingViewManager& Loading = *LoadingViewManager::Instance();
    std::string Told;
};

// Times count from when the window is fully shown. A hint appears after 1.3 s and stays for 2.3 s.
TEST_F(LoadingViewTest, HintKeepsTheWindowOpenUntilItCanBeRead) {
    struct Case {
        TipsParam Param;
        float ClosedAt;
        bool HasTip;
        float GoneAt, LoadedAt;
    };
    for (const Case& test : {
             Case{TipsParam::None, 0.5f, false, 0.8f, 0.5f},
             Case{TipsParam::None, 1.5f, true, 3.9f, 3.6f},
             Case{TipsParam::None, 5, true, 5.3f, 5},
             Case{TipsParam::Win, 0.5f, false, 0.8f, 0.5f},
             Case{TipsParam::Win, 1.5f, true, 3.9f, 3.6f},
         }) {
        SCOPED_TRACE(test.GoneAt);
        float shownAt = 0, loadedAt = 0;
        Loading.ActiveSceneLoadingWindow("Gacha", test.Param,
                                         [&] { shownAt = Engine::Clock::RealSeconds(); });
        World.WaitUntil("the window is shown", [&] { return shownAt > 0; });
        const auto now = [&] { return Engine::Clock::RealSeconds() - shownAt; };
        World.Wait(test.ClosedAt - 0.1f);
        LoadSceneHelper::Instance()->LoadScene("Gacha", SceneLoadType::LoadAsync, SceneLoadModel::Additive,
                                               [&] { loadedAt = now(); });
        World.Wait(test.ClosedAt - now());
        bool hasTip = false;
        Loading.CloseLoadingWindow(Tell("closed "));
        World.WaitUntil("the window is gone", [&] {
            hasTip |= World.Sees("Scene/Tips");
            return !Loading.IsLoadingActived();
        });
        EXPECT_EQ(hasTip, test.HasTip);
        EXPECT_NEAR(now(), test.GoneAt, 0.1f);
        World.WaitUntil("the scene is loaded", [&] { return loadedAt > 0; });
        EXPECT_NEAR(loadedAt, test.LoadedAt, 0.1f);
    }
    EXPECT_EQ(Told, "closed closed closed closed closed ");
}

// After a battle, the window isn't told which scene follows. The hint must match that scene, even if it has
// finished loading before the hint appears.
TEST_F(LoadingViewTest, HintMatchesASceneThatHasAlreadyLoaded) {
    struct Asked : BuiltBundles {
        std::string Hint;
        void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                      AssetDone success, Done error) override {
            if (bundle.starts_with("tips_")) Hint = bundle;
            BuiltBundles::GetAsset(bundle, asset, kind, std::move(success), std::move(error));
        }
    };
    const auto bundles = Engine::MakePtr<Asked>();
    Core::IAssetBundles::SetCurrent(bundles);
    Loading.ActiveLoadingWindowWithParams(LoadingWindowType::SceneLoading, TipsParam::Win, [&] {
        LoadSceneHelper::Instance()->LoadScene("Gacha", SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    });
    World.WaitUntil("a hint is shown", [&] { return !bundles->Hint.empty(); });
    Loading.CloseLoadingWindow();
    World.WaitUntil("the window is gone", [&] { return !Loading.IsLoadingActived(); });
    EXPECT_EQ(bundles->Hint, "tips_gacha");
}

TEST_F(LoadingViewTest, CallbacksRunOnceDespiteInterruptions) {
    using Type = LoadingWindowType;
    Loading.CloseLoadingWindow(Tell("nothing open, "));
    EXPECT_EQ(Told, "nothing open, ");

    Loading.ActiveLoadingWindow(Type::ApiRequestLoading, Tell("shown, "));
    Loading.CloseLoadingWindow(Tell("closed, "));
    World.Wait(0.1f);
    Loading.ActiveLoadingWindow(Type::Simple, Tell("next, "));
    EXPECT_EQ(Told, "nothing open, shown, closed, ");
    World.Wait(0.5f);
    EXPECT_TRUE(Loading.IsLoadingActived()); // the old fade does not hide it

    Loading.ActiveLoadingWindow(Type::DataLoading, Tell("data, "));
    Loading.ActiveLoadingWindow(Type::SceneLoading, Tell("refused, "));
    World.Wait(0.5f);
    EXPECT_EQ(Told, "nothing open, shown, closed, next, refused, data, ");
    EXPECT_TRUE(World.Sees("Loading/Canvas/Data"));
    Loading.BattleCloseLoadingWindow();
    World.Wait(0.05f);
    EXPECT_FALSE(Loading.IsLoadingActived());
}

TEST_F(LoadingViewTest, ShortWaitsDoNotFlashTheWindow) {
    Engine::Renderer& screen = Engine::Renderer::Instance();
    screen.SetDrawing(true);
    for (int request = 0; request < 2; ++request) // must leave no trace on the screen
        Loading.ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Loading.CloseLoadingWindow();
    World.Wait(1);
    const Engine::Pixels before = screen.Frame();
    const auto isAsBefore = [&] {
        size_t same = 0;
        for (size_t i = 0; i < before.Data.size(); ++i) same += before.Data[i] == screen.Frame().Data.at(i);
        return static_cast<double>(same) > 0.99 * static_cast<double>(before.Data.size());
    };
    bool isCovered = false;
    Loading.ActiveLoadingWindow(LoadingWindowType::SceneLoading, [&] {
        isCovered = true;
        Engine::Stage::Current().GetScenes().Get("Home").Roots().at(0)->SetActive(false);
    });
    World.Wait(0.2f);
    EXPECT_TRUE(isCovered);
    EXPECT_TRUE(isAsBefore()); // home is hidden, but its last frame is still shown
    World.Wait(0.5f);
    EXPECT_FALSE(isAsBefore());
    World.SavePicture("Loading");
}

// The previous page must not flash up again, whenever the reply arrives.
TEST_F(LoadingViewTest, PreviousPageOnlyFadesOut) {
    Engine::SceneObject& page = Engine::SceneObject::Make("RedPage");
    page.AddComponent<Engine::Canvas>();
    page.AddComponent<Engine::Image>().SetColour({1, 0, 0});
    page.SetSize({2000, 1000});
    Engine::Renderer::Instance().SetDrawing(true);
    const auto redness = [] {
        const uint32_t pixel = Engine::Renderer::Instance().Frame().At(3, 300);
        return static_cast<int>(pixel >> 16 & 255) - static_cast<int>(pixel >> 8 & 255);
    };
    for (const float answer : {0.1f, 0.38f, 0.42f, 0.46f, 0.5f, 0.6f}) {
        SCOPED_TRACE(answer);
        page.SetActive(true);
        World.Wait(0.1f);
        int faintest = redness();
        EXPECT_GT(faintest, 250);
        Loading.ActiveLoadingWindow(LoadingWindowType::SceneLoading, [&] { page.SetActive(false); });
        World.Wait(answer);
        Loading.CloseLoadingWindow();
        while (Loading.IsLoadingActived()) {
            World.Wait(0.02f);
            EXPECT_LT(redness(), faintest + 8);
            faintest = std::min(faintest, redness());
        }
    }
}

TEST_F(LoadingViewTest, GaugeShowsTheProgress) {
    Loading.ActiveLoadingWindow(LoadingWindowType::DataLoading);
    Loading.ActiveGauge(true);
    Loading.SetTotalProgressPersent(0.5f, 1, 3);
    World.WaitFor("33.33%");
    Loading.SetTotalProgressCount(0, 0);
    World.WaitFor("0/0");
}

} // namespace Play
