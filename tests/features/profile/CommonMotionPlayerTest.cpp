#include "features/profile/widgets/CommonMotionPlayer.h"

#include "framework/EventSystemUtils.h"
#include "framework/IAssetBundles.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/BuiltBundles.h"
#include "tests/scenes/SceneWorld.h"

namespace Play {

using namespace Gui;

TEST(CommonMotionPlayerTest, CelebratesTheNewLevelThenContinues) {
    for (const Engine::Window::Format format : Engine::Window::Formats) {
        SceneWorld player(format);
        const auto users = Engine::MakePtr<CoreManager::User::UserManager>();
        users->GetPlayer().UserInfo = Engine::MakePtr<CoreManager::User::UserInfoModel>();
        users->GetPlayer().UserInfo->Level = 12;
        Core::LibraryManager::Instance().Regist(users);
        int calls = 0;
        CommonMotionPlayer::OpenPlayerLevelUpMotion([&] { ++calls; });
        player.Wait(1);
        EXPECT_TRUE(player.Sees("12"));
        EXPECT_FALSE(EventSystemUtils::Instance()->IsActiveEventSystem());
        EXPECT_EQ(calls, 0);
        player.WaitUntilGone("PlayerLevelUp/Window", 3);
        EXPECT_EQ(calls, 1);
        EXPECT_TRUE(EventSystemUtils::Instance()->IsActiveEventSystem());
        EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
    }
}

TEST(CommonMotionPlayerTest, ContinuesWithoutItsBundle) {
    struct NoBundles : BuiltBundles {
        void GetAsset(const std::string&, const std::string&, const Engine::AssetKind&, AssetDone,
                      Done error) override {
            error();
        }
    };
    SceneWorld player;
    Core::IAssetBundles::SetCurrent(Engine::MakePtr<NoBundles>());
    int calls = 0;
    CommonMotionPlayer::OpenPlayerLevelUpMotion([&] { ++calls; });
    player.Wait(0.5f);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(LoadingViewManager::Instance()->IsLoadingActived());
}

} // namespace Play
