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
    DataLoading,       // covers all with changing pictures, through the whole download
    SceneLoading,      // covers all, and shows a hint when it takes long
    ApiRequestLoading, // a shade while the server answers
    Simple,            // only keeps touches away
};

// What the player sees while the game is busy. There is one window at a time: a request for another restyles
// it, but nothing takes the place of the data-loading one until it is closed. All keep touches away at once.
// The lighter ones are seen only when the player has to wait; until then the last picture stands over a
// change of scenes, and blends into the new one.
//
//     LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, [] { ... });
//     LoadingViewManager::Instance()->CloseLoadingWindow([] { ... });
//
// Each callback comes exactly once: when the window covers the screen or is gone, at once when the request is
// refused, nothing is open or the next request cuts the fade short.
class LoadingViewManager : public Core::SimpleSingleTone<LoadingViewManager> {
    COMPONENT(LoadingViewManager)
public:
    using Callback = std::function<void()>;
    using TipsParam = CoreManager::Tips::TipsParam;

    void ActiveLoadingWindow(LoadingWindowType type, Callback callback = {});
    void ActiveLoadingWindowWithParams(LoadingWindowType type, TipsParam tipsParam, Callback callback = {});
    void ActiveSceneLoadingWindow(const std::string& sceneName, TipsParam tipsParam, Callback callback = {});

    void CloseLoadingWindow(Callback callback = {});
    void BattleCloseLoadingWindow(Callback callback = {}); // all but at once
    // For the return to the title: who waited has gone with the screens, and is not told.
    void Reset();
    bool IsLoadingActived() const;
    bool IsSeeThrough() const; // the player waits, but still sees the page
    bool HidesAll() const;     // or sees nothing of it

    // How long the hint must still stay.
    float tipsWaitKeepTime() const { return std::max(0.0f, m_tipsTimer); }
    bool isShowTips = true; // off during the tutorial

    // Progress
    void ActiveGauge(bool isActive);
    void ResetLoadGauge();
    void SetTotalProgressPersent(float totalProgress, int32_t finishCount, int32_t totalCount);
    void SetTotalProgressCount(int32_t finishCount, int32_t totalCount);
    void SetSingleProgressCount(float progress, int32_t finishCount, int32_t totalCount);
    void SetAssetSize(const std::string& downloaded, const std::string& total);

    void UnloadDataLoadingSpriteList();

    // A number that one caller leaves for the next; reading takes it off.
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
    void EndFade(); // jumps to its end and tells its caller
    void Hide();

    static Engine::Routine ShowTips(Engine::Ref<LoadingViewManager> self, std::string sceneName,
                                    TipsParam tipsParam);
    static std::vector<std::string> GetTipsNames(const std::string& sceneName, TipsParam tipsParam);
    void EndTips();

    Engine::Ref<Engine::OpacityGroup> m_loadingCanvas;
    Engine::Ref<Engine::OpacityGroup> m_loadingMotionPanel;
    Engine::Ref<Engine::SceneObject> m_dataLoading, m_sceneLoading; // one at a time
    Engine::Ref<Engine::Image> m_lastPicture;
    Engine::Ref<Engine::Image> m_loadDataBackground;
    Engine::Ref<Engine::OpacityGroup> m_loadDataBackgroundFaceCG;
    Engine::Ref<Engine::OpacityGroup> m_sceneLoadingMaskCG; // tells the three lighter windows apart
    Engine::Ref<Engine::SceneObject> m_sceneLoadingPicture; // of the one that covers all
    Engine::Ref<LoadingTipsView> m_tipsView;
    Engine::Ref<LoadingGaugeView> m_gaugeView;

    float m_patience = 0.3f; // before a lighter window is seen
    float m_fadeinTimer = 0.2f;
    float m_fadeoutTimer = 0.3f;
    float m_tipsSkipTime = 1; // a shorter wait shows no hint,
    float m_tipsKeepTime = 2; // and one that is shown can be read

    Engine::Tween m_fadeTween, m_backdropTween, m_motionTween;
    Callback m_onFadeEnd;
    bool m_isClosing = false;
    Engine::RoutineHandle m_closeRoutine, m_tipsRoutine;
    bool m_isTipsBreak = false;
    float m_tipsTimer = 0;

    std::vector<std::string> m_LoadingBackgrounds; // each is loaded when its turn comes
    size_t m_bgImageIndex = 0;
    Engine::Tween m_backgroundFadeTween;
    int32_t m_param = 0;
};

} // namespace Gui
