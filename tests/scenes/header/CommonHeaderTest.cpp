#include "engine/draw/Renderer.h"
#include "engine/widgets/Button.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "scenes/header/CommonHeaderSceneView.h"
#include "tests/scenes/SceneWorld.h"

namespace Play {

using namespace Gui;

class ScreenWithHeader : public CommonHeaderSceneView {
    COMPONENT(ScreenWithHeader)
public:
    int StepsBack = 0;
    void BackToFromScene() override { ++StepsBack; }
};
COMPONENT_TYPE(ScreenWithHeader, CommonHeaderSceneView);

namespace {

std::vector<std::string> Loaded() {
    return Engine::Stage::Current().GetScenes().LoadedNames();
}

void FinishTutorial() {
    using CoreManager::User::UserManager;
    Core::LibraryManager::Instance().Regist(Engine::MakePtr<UserManager>());
    CoreManager::User::PlayerModel& player =
        Core::LibraryManager::Instance().GetLibrary<UserManager>()->GetPlayer();
    player.UserInfo = Engine::MakePtr<CoreManager::User::UserInfoModel>();
    player.UserInfo->IsFinishedTutorial = 1;
}

// A player on a screen that was opened from another one.
struct HeaderWorld : SceneWorld {
    explicit HeaderWorld(SceneLoadModel model = SceneLoadModel::Additive,
                         Engine::Window::Format format = Engine::Window::Formats[0])
        : SceneWorld(format) {
        LoadSceneHelper::Instance()->LoadScene("Gacha", SceneLoadType::Load, model);
        WaitForScene("Gacha");
        LoadSceneHelper::Instance()->LoadScene("Barrack", SceneLoadType::Load, SceneLoadModel::Additive);
        WaitForScene("Barrack");
        Wait(0.2f);
        Screen = Engine::Stage::Current().FindComponent<ScreenWithHeader>();
        Header = Engine::Stage::Current().FindComponent<CommonHeaderCanvasView>();
    }

    Engine::Ref<ScreenWithHeader> Screen;
    Engine::Ref<CommonHeaderCanvasView> Header;
};

} // namespace

TEST(CommonHeaderTest, FitsEveryWindowSize) {
    for (const Engine::Window::Format format : Engine::Window::Formats) {
        HeaderWorld player(SceneLoadModel::Additive, format);
        const std::string size = std::to_string(format.Width);
        player.Screen->SetHeaderInfo("キャラクター詳細");
        player.Wait(0.2f);
        player.SavePicture("Header-InTutorial-" + size);
        const auto home = player.Find("Header/Home")->GetComponent<Engine::Button>();
        EXPECT_FALSE(home->IsInteractable());

        FinishTutorial();
        player.Screen->SetHeaderInfo("キャラクター詳細");
        player.Wait(0.2f);
        player.SavePicture("Header-" + size);
        EXPECT_TRUE(home->IsInteractable());
        EXPECT_EQ(player.OverflowingTexts(), std::vector<std::string>{});
        EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
    }
}

TEST(CommonHeaderTest, HomeButtonClosesAllScreensInBetween) {
    HeaderWorld player;
    FinishTutorial();
    player.Screen->SetHeaderInfo("編成");
    EXPECT_TRUE(player.Header->DeactiveHomeContext());
    player.Tap("Header/Home");
    player.WaitUntil("only home is left", [] { return Loaded() == std::vector<std::string>{"Home"}; });
    player.Wait(0.5f);
    EXPECT_EQ(Engine::Stage::Current().FindComponent<HomeForTests>()->Returns, 1);
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST(CommonHeaderTest, HomeIsLoadedBeforeTheOtherScreensClose) {
    HeaderWorld player(SceneLoadModel::Single);
    FinishTutorial();
    player.Screen->SetHeaderInfo("編成");
    int calls = 0;
    EXPECT_FALSE(player.Header->DeactiveHomeContext([&] { ++calls; }));
    EXPECT_EQ(calls, 1);
    player.Tap("Header/Home");
    EXPECT_EQ(Loaded(), (std::vector<std::string>{"Gacha", "Barrack"}));
    player.WaitUntil("only home is left", [] { return Loaded() == std::vector<std::string>{"Home"}; });
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST(CommonHeaderTest, ButtonsRunTheScreensActions) {
    HeaderWorld player;
    FinishTutorial();
    player.Screen->SetHeaderInfo("編成");
    player.Tap("Header/Return");
    EXPECT_EQ(player.Screen->StepsBack, 1);
    int calls = 0;
    player.Screen->SetHeaderInfo("編成", [&] { ++calls; });
    player.Tap("Header/Return");
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(player.Screen->StepsBack, 1);

    player.Header->InitHeader("Barrack", "編成");
    player.Tap("Header/Home");
    player.WaitFor("Menu/Canvas/Mask");
    EXPECT_EQ(Loaded().size(), 3u);
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST(CommonHeaderTest, NextPageFadesInAfterALateReply) {
    HeaderWorld player;
    Engine::Renderer::Instance().SetDrawing(true);
    player.Screen->SetHeaderInfo("編成");
    player.Wait(0.5f);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    player.Wait(1);
    player.Screen->SetHeaderInfo("キャラクター詳細");
    EXPECT_TRUE(player.Sees("Afterglow/Canvas/Image"));
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
