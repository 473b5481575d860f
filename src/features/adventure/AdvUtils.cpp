#include "features/adventure/AdvUtils.h"

#include "engine/ProgramWide.h"
#include "framework/FirebaseUtils.h"
#include "framework/sound/SoundManager.h"
#include "network/settings/UserBuildSettingConst.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {
namespace {

struct Telling {
    int32_t Story = 0; // 0 while none is playing
    std::function<void()> EndCallback;
};

Telling& Present() {
    static Engine::ProgramWide<Telling> s_present;
    return s_present.Get();
}

// While a story plays, only its own sound is heard.
void SetMainGameActive(bool isActive) {
    Core::Sound::SoundManager::Instance()->StopBgm();
    Core::Sound::SoundManager::Instance()->SetAudioListenerActive(isActive);
}

} // namespace

void AdvUtils::StartScenario(int32_t advId, std::function<void()> endCallback) {
    if (IsPlaying()) return;
    Present().EndCallback = std::move(endCallback);
    if (advId < 1) return EndScenario();
    Present().Story = advId;
    if (!LoadingViewManager::Instance()->IsLoadingActived())
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading);
    SetMainGameActive(false);
    Engine::Stage::Current().GetScenes().Load(LoadSceneConst::STORY, Engine::SceneLoadMode::Additional);
    Core::FirebaseUtils::Instance().CrashlyticsLog(LoadSceneConst::STORY);
}

void AdvUtils::EndScenario() {
    Present().Story = 0;
    LoadSceneHelper& scenes = *LoadSceneHelper::Instance();
    if (scenes.IsValidScene(LoadSceneConst::STORY)) scenes.UnloadScene(LoadSceneConst::STORY);
    SetMainGameActive(true);
    // Cleared first, as the callback may start another story.
    if (const auto ended = std::exchange(Present().EndCallback, {})) ended();
}

bool AdvUtils::IsPlaying() {
    return Present().Story != 0;
}

void AdvUtils::Reset() {
    Present() = {};
    Core::Sound::SoundManager::Instance()->SetAudioListenerActive(true);
}

std::string AdvUtils::ServerUrl(int32_t advId) {
    return Core::Network::UserBuildSettingConst::Instance().GetScenarioBaseUrl() +
           std::to_string(advId / 1000) + "/";
}

std::string AdvUtils::ScenarioUrl() {
    return ServerUrl(Present().Story) + std::to_string(Present().Story) + ".txt";
}

} // namespace Gui
