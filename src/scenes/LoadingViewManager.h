#pragma once

#include "engine/draw/Picture.h"
#include "features/tips/records/TipsParam.h"
#include "framework/SimpleSingleTone.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {
class Image;
class OpacityGroup;
} // namespace Engine

namespace Gui {

class LoadingGaugeView;
class LoadingTipsView;

enum class LoadingWindowType {
    DataLoading,       // covers the screen with changing pictures during a download
    SceneLoading,      // covers the screen, with a hint if loading takes long
    ApiRequestLoading, // dims the screen while waiting for the server
    Simple,            // like ApiRequestLoading, without dimming the screen
};

// The window that the player sees while the game is busy. There is only one: opening it again changes its
// type, except that DataLoading stays until it is closed. It blocks touches immediately, but all types except
// DataLoading only become visible after a short wait. Until then, SceneLoading shows the last frame, which
// blends into the new scene.
//
//     LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, [] { ... });
//     LoadingViewManager::Instance()->CloseLoadingWindow([] { ... });
//
// Each callback runs exactly once: when the window is open, even if it isn't visible yet, or closed. It runs
// immediately if there is nothing to do or the next call cuts the fade short.
class LoadingViewManager : public Core::SimpleSingleTone<LoadingViewManager> {
    COMPONENT(LoadingViewManager)
public:
    using Callback = std::function<void()>;
    using TipsParam = CoreManager::Tips::TipsParam;

    void ActiveLoadingWindow(LoadingWindowType type, Callback callback = {});
    void ActiveLoadingWindowWithParams(LoadingWindowType type, TipsParam tipsParam, Callback callback = {});
    void ActiveSceneLoadingWindow(const std::string& sceneName, TipsParam tipsParam, Callback callback = {});

    void CloseLoadingWindow(Callback callback = {});
    void BattleCloseLoadingWindow(Callback callback = {}); // almost without a fade
    // For the return to the title: closes the window at once and drops the callbacks of the old screens.
    void Reset();
    bool IsLoadingActived() const;
    bool IsSeeThrough() const; // open, with the screen behind it visible
    bool IsOpaque() const;     // open, with the screen behind it hidden

    // Seconds for which the hint must remain visible.
    float tipsWaitKeepTime() const { return std::max(0.0f, m_tipsTimer); }
    bool isShowTips = true; // off during the tutorial

    void ActiveGauge(bool isActive);
    void ResetLoadGauge();
    void SetTotalProgressPersent(float totalProgress, int32_t finishCount, int32_t totalCount);
    void SetTotalProgressCount(int32_t finishCount, int32_t totalCount);
    void SetSingleProgressCount(float progress, int32_t finishCount, int32_t totalCount);
    void SetAssetSize(const std::string& downloaded, const std::string& total);

    void UnloadDataLoadingSpriteList();

    // A number that one caller leaves for another. Taking it resets it to 0.
    void SetParam(int32_t param) { m_param = param; }
    int32_t TakeParam() { return std::exchange(m_param, 0); }

private:
    void ShowDataLoadingWindow(Callback callback);
    void ShowSceneLoadingWindow(const std::string& sceneName, TipsParam tipsParam, Callback callback);
    void ShowCover(float backdropAlpha, Callback callback);
    void ShowLastPicture();
    void ClearCover();
    void LoopLoadingBackground();
    void ShowBackground();

    void Close(float fadeoutTimer, Callback callback);
    static Engine::Routine CloseAfterTips(Engine::Ref<LoadingViewManager> self, float fadeoutTimer);
    void Fade(float alpha, float seconds, const Callback& atEnd);
    void EndFade(); // skips to the end and runs its callback
    void Hide();

    static Engine::Routine ShowTips(Engine::Ref<LoadingViewManager> self, std::string sceneName,
                                    TipsParam tipsParam);
    static std::vector<std::string> GetTipsNames(const std::string& sceneName, TipsParam tipsParam);
    void EndTips();

    Engine::Ref<Engine::OpacityGroup> m_loadingCanvas;
    Engine::Ref<Engine::OpacityGroup> m_loadingMotionPanel;
    Engine::Ref<Engine::SceneObject> m_dataLoading, m_sceneLoading; // one is active at a time
    Engine::Ref<Engine::Image> m_lastPicture;
    Engine::Ref<Engine::Image> m_loadDataBackground;
    Engine::Ref<Engine::OpacityGroup> m_loadDataBackgroundFaceCG;
    Engine::Ref<Engine::OpacityGroup> m_sceneLoadingMaskCG; // its opacity depends on the window's type
    Engine::Ref<Engine::SceneObject> m_sceneLoadingPicture; // only for SceneLoading
    Engine::Ref<LoadingTipsView> m_tipsView;
    Engine::Ref<LoadingGaugeView> m_gaugeView;

    float m_showDelay = 0.3f; // wait before the window becomes visible
    float m_fadeinTimer = 0.2f;
    float m_fadeoutTimer = 0.3f;
    float m_tipsSkipTime = 1; // shorter waits show no hint
    float m_tipsKeepTime = 2; // a hint stays at least this long, to be readable

    Engine::Tween m_fadeTween, m_backdropTween, m_motionTween;
    Callback m_onFadeEnd;
    bool m_isClosing = false;
    Engine::RoutineHandle m_closeRoutine, m_tipsRoutine;
    float m_tipsTimer = 0;

    std::vector<std::string> m_LoadingBackgrounds; // names; each picture is loaded when its turn comes
    size_t m_bgImageIndex = 0;
    Engine::Tween m_backgroundFadeTween;
    int32_t m_param = 0;
};

} // namespace Gui
