#include "scenes/Screens.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Scenes.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/EventSystemUtils.h"
#include "framework/GameBaseContext.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui {
namespace {

LoadSceneHelper& Loader() {
    return *LoadSceneHelper::Instance();
}

// Closes the loading window before calling `then`: the screen that `then` shows may open the window again
// while it gets new data from the server. This order also closes the window if `then` throws.
void CloseLoadingThen(InputLock input, const Screens::Callback& then) {
    LoadingViewManager::Instance()->CloseLoadingWindow([input]() mutable { input.Release(); });
    if (then) then();
}

} // namespace

ScreenName::ScreenName(MoveScenePoint point) : Scene(LoadSceneConst::SceneOf(point)) {}

void Screens::Open(const ScreenName& to, const ScreenName& from, Callback then) {
    if (!Loader().Exists(to.Scene)) return LoadSceneHelper::ShowUnavailable();
    // A screen may open itself again, for another of its pages. It then keeps its opener.
    const std::string opener = to.Scene == from.Scene ? OpenedFrom(from) : from.Scene;
    if (!opener.empty() && !Loader().IsValidScene(opener))
        Engine::Log::Error(to.Scene + " is opened from a screen that isn't loaded: " + opener);
    LoadingViewManager::Instance()->ActiveSceneLoadingWindow(
        to.Scene, CoreManager::Tips::TipsParam::None,
        [to, opener, then = std::move(then), input = InputLock::Take()] {
            Loader().LoadScene(to.Scene, SceneLoadType::LoadAsync, SceneLoadModel::Additive,
                               [opener, then, input]() mutable {
                                   Show(opener, /*isShown=*/false);
                                   input.Release();
                                   if (then) then();
                               });
            Loader().openers[to.Scene] = opener; // after LoadScene, which deletes the entry
        });
}

void Screens::Return(const ScreenName& screen, Callback then) {
    const std::string opener = OpenedFrom(screen);
    if (opener == LoadSceneConst::HOME || !Loader().IsValidScene(opener))
        return ReturnHome(screen, std::move(then));
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [screen, opener, then = std::move(then), input = InputLock::Take()] {
            CloseLoadingThen(input, [&] {
                Show(opener, /*isShown=*/true);
                Close(screen);
                if (then) then();
            });
        });
}

void Screens::ReturnHome(const ScreenName& screen, Callback then) {
    GoHome([screen, then = std::move(then)] {
        for (const std::string& left : BackStack(screen)) Close(left);
        if (then) then();
    });
}

std::vector<std::string> Screens::BackStack(const ScreenName& screen) {
    std::vector<std::string> screens;
    const auto isListed = [&screens](const std::string& scene) { // screens can open each other in a circle
        return std::ranges::find(screens, scene) != screens.end();
    };
    std::string next = screen.Scene;
    while (next != LoadSceneConst::HOME && Loader().IsValidScene(next) && !isListed(next)) {
        screens.push_back(next);
        next = OpenedFrom(next);
    }
    return screens;
}

void Screens::GoHome(Callback arrived) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [arrived = std::move(arrived), input = InputLock::Take()] {
            // A newly loaded home screen closes the loading window itself, once its town is ready.
            if (!Loader().IsValidScene(LoadSceneConst::HOME))
                return Loader().LoadScene(LoadSceneConst::HOME, SceneLoadType::LoadAsync,
                                          SceneLoadModel::Additive, [arrived, input]() mutable {
                                              input.Release();
                                              if (arrived) arrived();
                                          });
            CloseLoadingThen(input, [&] {
                Show(LoadSceneConst::HOME, /*isShown=*/true);
                if (arrived) arrived();
            });
        });
}

std::string Screens::OpenedFrom(const ScreenName& screen) {
    const auto opener = Loader().openers.find(screen.Scene);
    return opener == Loader().openers.end() ? "" : opener->second;
}

void Screens::Show(const ScreenName& screen, bool isShown) {
    if (!Loader().IsValidScene(screen.Scene)) return;
    for (Engine::SceneObject* root : Engine::Stage::Current().GetScenes().Get(screen.Scene).Roots())
        if (const auto context = root->GetComponent<Core::SceneRoot>()) context->ActiveScene(isShown);
}

void Screens::Close(const ScreenName& screen) {
    Loader().UnloadScene(std::vector<std::string>{screen.Scene}); // as a list: skips it if it isn't loaded
    UnloadAssetUtils::UnloadBundles(screen);
}

void Screens::UnloadLeftovers(const ScreenName& screen) {
    UnloadAssetUtils::Init(screen);
}

void Screens::AddUnloadList(const ScreenName& screen, const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(screen, bundleName);
}

std::function<void(const std::string& bundleName)> Screens::UnloadListOf(const Engine::Component& there) {
    return [screen = there.Host().GetScene().Name()](const std::string& bundleName) {
        AddUnloadList(screen, bundleName);
    };
}

void Screens::CloseOnMenuUse(const ScreenName& screen) {
    MoveSceneHelper::Instance()->SetMoveSceneAction([screen](const std::string&) { Close(screen); });
}

void Screens::CloseMenu() {
    MoveSceneHelper::Instance()->Close();
}

} // namespace Gui
