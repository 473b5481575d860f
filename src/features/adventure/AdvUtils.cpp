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

constexpr int32_t StoriesPerFolder = 1000;

struct PlayingStory {
    int32_t AdvId = 0; // 0 while none is playing
    std::function<void()> EndCallback;
};

PlayingStory& CurrentStory() {
    static Engine::ProgramWide<PlayingStory> s_story;
    return s_story.Get();
}

// While a story plays, only its own sound is heard.
void SetMainGameActive(bool isActive) {
    Core::Sound::SoundManager::Instance()->StopBgm();
    Core::Sound::SoundManager::Instance()->SetAudioListenerActive(isActive);
}

} // namespace

void AdvUtils::StartScenario(int32_t advId, std::function<void()> endCallback) {
    if (IsPlaying()) return; // one at a time; this callback never runs
    CurrentStory().EndCallback = std::move(endCallback);
    if (advId < 1) return EndScenario(); // there is no story: calls back at once
    CurrentStory().AdvId = advId;
    if (!LoadingViewManager::Instance()->IsLoadingActived())
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading);
    SetMainGameActive(false);
    Engine::Stage::Current().GetScenes().Load(LoadSceneConst::STORY, Engine::SceneLoadMode::Additional);
    Core::FirebaseUtils::Instance().CrashlyticsLog(LoadSceneConst::STORY);
}

void AdvUtils::EndScenario() {
    CurrentStory().AdvId = 0;
    LoadSceneHelper& scenes = *LoadSceneHelper::Instance();
    if (scenes.IsValidScene(LoadSceneConst::STORY)) scenes.UnloadScene(LoadSceneConst::STORY);
    SetMainGameActive(true);
    // Cleared first, as the callback may start another story.
    if (const auto ended = std::exchange(CurrentStory().EndCallback, {})) ended();
}

bool AdvUtils::IsPlaying() {
    return CurrentStory().AdvId != 0;
}

void AdvUtils::Reset() {
    CurrentStory() = {};
    Core::Sound::SoundManager::Instance()->SetAudioListenerActive(true);
}

std::string AdvUtils::ServerUrl(int32_t advId) {
    return Core::Network::UserBuildSettingConst::Instance().GetScenarioBaseUrl() +
           std::to_string(advId / StoriesPerFolder) + "/";
}

std::string AdvUtils::ScenarioUrl() {
    const int32_t advId = CurrentStory().AdvId;
    return ServerUrl(advId) + std::to_string(advId) + ".txt";
}

} // namespace Gui
