#include "scenes/LoadingViewManager.h"

#include "bundles/AssetbundleHelper.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/Random.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/draw/Renderer.h"
#include "engine/time/Clock.h"
#include "features/tips/TipsManager.h"
#include "features/tips/records/TipsBind.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingGaugeView.h"
#include "scenes/LoadingTipsView.h"
#include "ui/effects/Afterglow.h"
#include "ui/effects/Darkness.h"
#include "ui/effects/Shade.h"

namespace Gui {

COMPONENT_TYPE(LoadingViewManager, Core::BaseBehaviour, FIELD("canvas", m_loadingCanvas),
               FIELD("motionPanel", m_loadingMotionPanel), FIELD("dataLoading", m_dataLoading),
               FIELD("background", m_loadDataBackground), FIELD("backgroundFace", m_loadDataBackgroundFaceCG),
               FIELD("sceneLoading", m_sceneLoading), FIELD("sceneLoadingMask", m_sceneLoadingMaskCG),
               FIELD("sceneLoadingPicture", m_sceneLoadingPicture), FIELD("lastPicture", m_lastPicture),
               FIELD("tips", m_tipsView), FIELD("gauge", m_gaugeView),
               OPTIONAL_FIELD("tipsSkipTime", m_tipsSkipTime),
               OPTIONAL_FIELD("tipsKeepTime", m_tipsKeepTime));

namespace {

void Call(const LoadingViewManager::Callback& callback) {
    if (callback) callback();
}

} // namespace

void LoadingViewManager::ActiveLoadingWindow(LoadingWindowType type, Callback callback) {
    ActiveLoadingWindowWithParams(type, TipsParam::None, std::move(callback));
}

void LoadingViewManager::ActiveLoadingWindowWithParams(LoadingWindowType type, TipsParam tipsParam,
                                                       Callback callback) {
    switch (type) {
    case LoadingWindowType::DataLoading:
        return ShowDataLoadingWindow(std::move(callback));
    case LoadingWindowType::SceneLoading:
        return ShowSceneLoadingWindow("", tipsParam, std::move(callback));
    case LoadingWindowType::ApiRequestLoading:
        return ShowCover(/*backdropAlpha=*/0.5f, std::move(callback));
    case LoadingWindowType::Simple:
        return ShowCover(/*backdropAlpha=*/0, std::move(callback));
    }
}

void LoadingViewManager::ActiveSceneLoadingWindow(const std::string& sceneName, TipsParam tipsParam,
                                                  Callback callback) {
    ShowSceneLoadingWindow(sceneName, tipsParam, std::move(callback));
}

void LoadingViewManager::ShowDataLoadingWindow(Callback callback) {
    if (m_dataLoading->IsActive() && !m_isClosing) return Call(callback);
    EndFade();
    EndTips();
    ClearCover();
    m_loadingCanvas->Host().SetActive(true);
    m_loadingCanvas->SetAlpha(0);
    m_loadDataBackgroundFaceCG->SetAlpha(0);
    m_dataLoading->SetActive(true);
    m_sceneLoading->SetActive(false);
    m_loadingMotionPanel->Host().SetActive(false);

    m_LoadingBackgrounds =
        Engine::Resources::NamesIn<Engine::Picture>(ImageResourcesPathConstants::LoadingBG_Path);
    for (size_t left = m_LoadingBackgrounds.size(); left > 1; --left) { // shuffles them
        const int32_t chosen = Engine::Random::Integer(0, static_cast<int32_t>(left));
        std::swap(m_LoadingBackgrounds[left - 1], m_LoadingBackgrounds[static_cast<size_t>(chosen)]);
    }
    m_onFadeEnd = std::move(callback);
    Fade(1, m_fadeinTimer, [this] { LoopLoadingBackground(); });
}

void LoadingViewManager::LoopLoadingBackground() {
    m_backgroundFadeTween.Kill();
    if (m_LoadingBackgrounds.empty()) return;
    ShowBackground();
    constexpr float SlideTime = 8, FadeTime = 0.3f;
    const auto fadeTo = [this](float alpha) {
        return m_loadDataBackgroundFaceCG->FadeTo(alpha, FadeTime).SetEase(Engine::Ease::Linear);
    };
    Engine::Sequence slides(this);
    slides.Insert(0, fadeTo(1));
    slides.Insert(SlideTime, fadeTo(0).OnComplete(this, [this] {
        ++m_bgImageIndex;
        ShowBackground();
    }));
    slides.SetEndless(Engine::Repeat::Restart);
    m_backgroundFadeTween = slides;
}

void LoadingViewManager::ShowBackground() {
    if (m_bgImageIndex >= m_LoadingBackgrounds.size()) m_bgImageIndex = 0;
    m_loadDataBackground->SetSprite(
        Engine::Resources::Load<Engine::Picture>(m_LoadingBackgrounds.at(m_bgImageIndex)));
}

void LoadingViewManager::ShowSceneLoadingWindow(const std::string& sceneName, TipsParam tipsParam,
                                                Callback callback) {
    ShowCover(/*backdropAlpha=*/1, [this, sceneName, tipsParam, callback = std::move(callback)] {
        // If the window for downloads is open, it stays in place of this one, but this runs all the same.
        const bool isShown = m_sceneLoading->IsActive() && !m_isClosing;
        if (isShowTips && isShown) m_tipsRoutine = StartRoutine(ShowTips(this, sceneName, tipsParam));
        Call(callback);
    });
}

void LoadingViewManager::ShowCover(float backdropAlpha, Callback callback) {
    const bool isDownloading = m_dataLoading->IsActive() && !m_isClosing;
    if (isDownloading) return Call(callback); // that window stays until it is closed
    EndFade();
    EndTips();
    const bool coversAll = backdropAlpha == 1;
    if (!coversAll)
        m_lastPicture->Host().SetActive(false);
    else if (!m_lastPicture->Host().IsActive())
        ShowLastPicture();
    m_sceneLoadingMaskCG->Host().GetComponent<Shade>()->SetEnabled(!coversAll);
    m_loadingCanvas->Host().SetActive(true);
    m_loadingCanvas->SetAlpha(1);
    m_sceneLoadingPicture->SetActive(coversAll);
    m_sceneLoading->SetActive(true);
    m_loadingMotionPanel->Host().SetActive(true);

    m_backdropTween.Kill();
    m_motionTween.Kill();
    const auto appear = [this](Engine::OpacityGroup& group, float alpha) {
        return group.FadeTo(alpha, m_fadeinTimer).SetEase(Engine::Ease::Linear).SetDelay(m_showDelay);
    };
    m_backdropTween = appear(*m_sceneLoadingMaskCG, backdropAlpha);
    m_motionTween = appear(*m_loadingMotionPanel, 1);
    // The window itself needs no fade: it blocks touches from now on, and its parts appear by themselves.
    m_onFadeEnd = std::move(callback);
    Fade(/*alpha=*/1, /*seconds=*/0, /*atEnd=*/{});
}

void LoadingViewManager::ShowLastPicture() {
    const Engine::Renderer& screen = Engine::Renderer::Instance();
    if (!screen.IsDrawing() || screen.Frame().Data.empty()) return;
    m_lastPicture->SetSprite(Engine::MakePtr<Engine::Picture>(screen.Frame()));
    m_lastPicture->SetAlpha(1);
    m_lastPicture->Host().SetActive(true);
    m_sceneLoadingMaskCG->SetAlpha(0); // the last frame is already darkened
    // Hidden by the picture, the page can change its brightness at once.
    if (const Engine::Ref<Darkness> darkness = Darkness::Instance()) darkness->SkipTransition();
}

void LoadingViewManager::CloseLoadingWindow(Callback callback) {
    if (!m_isClosing) return Close(m_fadeoutTimer, std::move(callback));
    // Closing it again doesn't cut the fade short.
    m_onFadeEnd = [before = std::move(m_onFadeEnd), callback = std::move(callback)] {
        Call(before);
        Call(callback);
    };
}

void LoadingViewManager::BattleCloseLoadingWindow(Callback callback) {
    Close(/*fadeoutTimer=*/0.01f, std::move(callback));
}

void LoadingViewManager::Close(float fadeoutTimer, Callback callback) {
    EndFade();
    if (!IsLoadingActived()) return Call(callback);
    m_isClosing = true;
    m_onFadeEnd = std::move(callback);
    if (m_gaugeView->IsActive()) m_gaugeView->CloseGaugeView();
    if (m_dataLoading->IsActive())
        Fade(0, fadeoutTimer, [this] { Hide(); });
    else
        m_closeRoutine = StartRoutine(CloseAfterTips(this, fadeoutTimer));
}

Engine::Routine LoadingViewManager::CloseAfterTips(Engine::Ref<LoadingViewManager> self, float fadeoutTimer) {
    while (self->m_tipsTimer > 0) co_await Engine::NextFrame(); // gives the player time to read the hint
    self->m_tipsRoutine.Stop(); // a hint that isn't visible yet is no longer needed
    self->m_backdropTween.Kill();
    self->m_motionTween.Kill();
    self->m_tipsView->CloseTipsView(/*delay=*/0);
    const bool isVisible = self->m_lastPicture->Host().IsActive() || self->m_loadingMotionPanel->Alpha() > 0;
    // If the backdrop already hides the last frame, fade that out quickly, or it would show through again.
    constexpr float HidingAlpha = 0.3f, QuickFadeTime = 0.1f;
    if (self->m_sceneLoadingMaskCG->Alpha() > HidingAlpha)
        self->m_backdropTween = self->m_lastPicture->FadeTo(0, QuickFadeTime).SetEase(Engine::Ease::Linear);
    self->Fade(0, isVisible ? fadeoutTimer : 0, [self] { self->Hide(); });
}

void LoadingViewManager::Fade(float alpha, float seconds, const Callback& atEnd) {
    m_fadeTween = m_loadingCanvas->FadeTo(alpha, seconds).SetEase(Engine::Ease::Linear);
    m_fadeTween.OnComplete(this, [this, atEnd] {
        Call(atEnd);
        Call(std::exchange(m_onFadeEnd, {}));
    });
}

void LoadingViewManager::EndFade() {
    m_closeRoutine.Stop();
    m_fadeTween.Kill();
    if (m_isClosing) {
        Afterglow::FadeOutLastFrame(); // or the window would vanish abruptly
        Hide();
    }
    Call(std::exchange(m_onFadeEnd, {}));
}

void LoadingViewManager::Reset() {
    m_onFadeEnd = {};
    m_closeRoutine.Stop();
    m_fadeTween.Kill();
    Hide();
    isShowTips = true;
}

void LoadingViewManager::ClearCover() {
    m_backdropTween.Kill();
    m_motionTween.Kill();
    m_sceneLoadingMaskCG->SetAlpha(0);
    m_loadingMotionPanel->SetAlpha(0);
    m_lastPicture->Host().SetActive(false);
    m_lastPicture->SetSprite(nullptr);
}

void LoadingViewManager::Hide() {
    m_isClosing = false;
    ClearCover();
    m_backgroundFadeTween.Kill();
    EndTips();
    m_gaugeView->ActiveGaugeView(false);
    if (m_dataLoading->IsActive()) UnloadDataLoadingSpriteList();
    m_dataLoading->SetActive(false);
    m_sceneLoading->SetActive(false);
    m_loadingCanvas->Host().SetActive(false);
}

bool LoadingViewManager::IsLoadingActived() const {
    return m_loadingCanvas->Host().IsActive();
}

bool LoadingViewManager::IsSeeThrough() const {
    if (m_isClosing || !IsLoadingActived()) return false;
    return m_dataLoading->IsActive() ? m_loadingCanvas->Alpha() < 1 : !m_sceneLoadingPicture->IsActive();
}

bool LoadingViewManager::IsOpaque() const {
    return IsLoadingActived() && !m_isClosing && !IsSeeThrough();
}

Engine::Routine LoadingViewManager::ShowTips(Engine::Ref<LoadingViewManager> self, std::string sceneName,
                                             TipsParam tipsParam) {
    // Remember which scene is loading, as it may be ready before the hint appears.
    const bool isNamed = !sceneName.empty();
    const auto updateSceneName = [&sceneName, isNamed] {
        const std::string& target = LoadSceneHelper::Instance()->loadTargetSceneName;
        if (!isNamed && !target.empty()) sceneName = target;
    };
    for (float elapsed = 0; elapsed < self->m_tipsSkipTime + self->m_fadeoutTimer;
         elapsed += Engine::Clock::GameStep()) {
        co_await Engine::NextFrame();
        updateSceneName();
    }
    // Hints depend on the scene, so wait until one is being loaded.
    while (sceneName.empty()) {
        co_await Engine::NextFrame();
        updateSceneName();
    }
    const std::vector<std::string> names = GetTipsNames(sceneName, tipsParam);
    if (names.empty()) co_return;
    // The backdrop may not be fully visible yet.
    self->m_backdropTween = self->m_sceneLoadingMaskCG->FadeTo(1, self->m_fadeinTimer);
    self->m_tipsView->OpenTipsView(names);
    self->m_tipsTimer = self->m_tipsKeepTime + self->m_fadeoutTimer;
    while (self->m_tipsTimer > 0) {
        co_await Engine::NextFrame();
        self->m_tipsTimer -= Engine::Clock::GameStep();
    }
}

std::vector<std::string> LoadingViewManager::GetTipsNames(const std::string& sceneName, TipsParam tipsParam) {
    using CoreManager::Tips::TipsBind;
    using CoreManager::Tips::TipsType;
    const auto tips = Core::Library<CoreManager::Tips::TipsManager>();
    if (!tips) return {};
    const std::vector<std::string> names =
        tips->GetTips(TipsBind::GetTipsIdFromSceneName(sceneName, tipsParam));
    const bool hasOwnTips = !names.empty() && !names.front().empty();
    return hasOwnTips ? names : tips->GetTips(TipsType::ALL);
}

void LoadingViewManager::EndTips() {
    m_tipsRoutine.Stop();
    m_tipsTimer = 0;
    m_tipsView->ResetTipsView();
}

// The gauge takes the place of the loading animation.
void LoadingViewManager::ActiveGauge(bool isActive) {
    m_loadingMotionPanel->Host().SetActive(!isActive);
    if (m_dataLoading->IsActive()) m_loadingMotionPanel->SetAlpha(1); // only the other windows fade it in
    if (isActive)
        m_gaugeView->OpenGaugeView();
    else
        m_gaugeView->ActiveGaugeView(false);
}

void LoadingViewManager::ResetLoadGauge() {
    m_gaugeView->ResetLoadGauge();
}
void LoadingViewManager::SetTotalProgressPersent(float totalProgress, int32_t finishCount,
                                                 int32_t totalCount) {
    m_gaugeView->SetTotalProgressPersent(totalProgress, finishCount, totalCount);
}
void LoadingViewManager::SetTotalProgressCount(int32_t finishCount, int32_t totalCount) {
    m_gaugeView->SetTotalProgressCount(finishCount, totalCount);
}
void LoadingViewManager::SetSingleProgressCount(float progress, int32_t finishCount, int32_t totalCount) {
    m_gaugeView->SetSingleProgressCount(progress, finishCount, totalCount);
}
void LoadingViewManager::SetAssetSize(const std::string& downloaded, const std::string& total) {
    m_gaugeView->SetAssetSize(downloaded, total);
}

void LoadingViewManager::UnloadDataLoadingSpriteList() {
    m_loadDataBackground->SetSprite(nullptr);
    m_LoadingBackgrounds.clear();
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

} // namespace Gui
