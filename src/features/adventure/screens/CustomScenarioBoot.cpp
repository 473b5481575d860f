#include "features/adventure/screens/CustomScenarioBoot.h"

#include "engine/Log.h"
#include "features/adventure/AdvUtils.h"
#include "features/adventure/screens/CustomScenarioMainGame.h"
#include "features/adventure/story/StoryPlayer.h"
#include "framework/Finished.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Adventure {

COMPONENT_TYPE(CustomScenarioBoot, Core::GameBaseView, FIELD("engine", engine), FIELD("mainGame", mainGame));

void CustomScenarioBoot::StartView() {
    engine->Load(AdvUtils::ScenarioUrl(), [] {
        Engine::Log::Warning("<color=yellow>[CustomScenarioBoot] Adv load error</color>");
        AdvUtils::EndScenario();
    });
    StartRoutine(CoUpdate());
}

Engine::Routine CustomScenarioBoot::CoUpdate() {
    while (engine->IsWaitBootLoading()) co_await Engine::NextFrame();
    // The window stays open until the player has had time to read the hint on it.
    co_await Core::Finished([](auto done) { LoadingViewManager::Instance()->CloseLoadingWindow(done); });
    mainGame->OpenStartGame([this] { OnCloseMainGame(); });
}

void CustomScenarioBoot::OnCloseMainGame() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading,
                                                        [] { AdvUtils::EndScenario(); });
}

} // namespace Gui::Adventure
