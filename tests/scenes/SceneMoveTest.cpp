#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/EventSystemUtils.h"
#include "framework/FirebaseUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "tests/scenes/SceneWorld.h"

namespace Play {

using namespace Gui;

class SceneMoveTest : public testing::Test {
protected:
    void TearDown() override { EXPECT_EQ(World.TakeErrors(), std::vector<std::string>{}); }

    static std::vector<std::string> Loaded() { return Engine::Stage::Current().GetScenes().LoadedNames(); }
    static Engine::Ref<Engine::SceneObject> RootOf(const std::string& scene) {
        return Engine::Stage::Current().GetScenes().Get(scene).Roots().at(0);
    }

    SceneWorld World;
    LoadSceneHelper& Scenes = *LoadSceneHelper::Instance();
    MoveSceneHelper& Menu = *MoveSceneHelper::Instance();
};

TEST_F(SceneMoveTest, ReopeningAScreenReloadsItAndKeepsHome) {
    Scenes.LoadScene("Gacha", SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    World.WaitForScene("Gacha");
    World.Wait(0.2f);
    const auto home = RootOf("Home"), gacha = RootOf("Gacha");
    Menu.SetMoveSceneAction([&](const std::string&) { Scenes.UnloadScene("Gacha"); });
    Menu.MoveToScene("Gacha");
    World.WaitUntil("the old screen is gone", [&] { return !gacha; });
    World.WaitUntil("the new screen is loaded", [&] { return Scenes.loadTargetSceneName.empty(); });
    EXPECT_EQ(Loaded(), (std::vector<std::string>{"Home", "Gacha"}));
    EXPECT_EQ(RootOf("Home"), home);
    EXPECT_TRUE(Scenes.IsUnloadComplete());
    EXPECT_TRUE(EventSystemUtils::Instance()->IsActiveEventSystem());
}

TEST_F(SceneMoveTest, LateSceneLoadDoesNotOverrideReturnToTitle) {
    LoadSceneHelper::ReturnToTitle();
    Scenes.LoadScene("Gacha", SceneLoadType::LoadAsync, SceneLoadModel::Single); // as a late reply might do
    World.WaitForScene("ReturnTitle");
    World.Wait(1);
    EXPECT_EQ(Loaded(), std::vector<std::string>{"ReturnTitle"});
}

TEST_F(SceneMoveTest, ReturningHomeReusesTheLoadedScene) {
    Scenes.LoadScene("Gacha", SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    World.WaitForScene("Gacha");
    const auto home = RootOf("Home");
    Menu.MoveToHomeScene("Home");
    World.Wait(1);
    EXPECT_EQ(Loaded(), std::vector<std::string>{"Home"});
    EXPECT_EQ(RootOf("Home"), home);
    EXPECT_EQ(home->GetComponent<HomeForTests>()->Returns, 1);

    Scenes.LoadScene("Gacha", SceneLoadType::Load, SceneLoadModel::Single);
    World.WaitUntil("home is gone", [&] { return !home; });
    Menu.MoveToHomeScene("Home");
    World.WaitForScene("Home");
    EXPECT_EQ(Loaded(), std::vector<std::string>{"Home"});
}

TEST_F(SceneMoveTest, MissingScreenShowsAMessageAndStays) {
    Menu.MoveToScene("Help");
    World.Tap("戻る");
    World.WaitUntil("the window is closed",
                    [] { return !LoadingViewManager::Instance()->IsLoadingActived(); });
    EXPECT_EQ(Loaded(), std::vector<std::string>{"Home"});
}

TEST_F(SceneMoveTest, CrashReportsIncludeTheCurrentScene) {
    std::vector<std::string> log;
    Engine::Log::SetListener(
        [](Engine::LogLevel, std::string_view line, void* lines) {
            static_cast<std::vector<std::string>*>(lines)->emplace_back(line);
        },
        &log);
    Core::FirebaseUtils::Instance().Initialize();
    Scenes.LoadScene("Gacha", SceneLoadType::LoadAsync, SceneLoadModel::Additive);
    World.WaitForScene("Gacha");
    Engine::Log::SetListener(nullptr, nullptr);
    EXPECT_EQ(std::ranges::count(log, "for crash reports: at Gacha"), 1);
}

TEST_F(SceneMoveTest, MovingUnloadsAllMenuScreens) {
    const std::vector<std::string> names = MoveSceneHelper::GetUnloadSceneNames();
    for (size_t point = 1; point < Engine::EnumNames<MoveScenePoint>.size(); ++point) {
        const std::string scene = LoadSceneConst::SceneOf(static_cast<MoveScenePoint>(point));
        if (scene.empty() || scene == "Home") continue;
        EXPECT_EQ(std::count(names.begin(), names.end(), scene), 1) << scene;
    }
    for (const char* name : {"Friend", "FriendTown", "GachaResult", "LoginBonusBoard", "BattlePass"})
        EXPECT_EQ(std::count(names.begin(), names.end(), name), 1) << name;
    EXPECT_EQ(std::count(names.begin(), names.end(), "Home"), 0);
}

} // namespace Play
