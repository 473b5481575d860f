#include "startup/splash/SplashView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "network/requests/ConnectRoutine.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "startup/splash/SplashContext.h"
#include "startup/splash/SplashUiView.h"

namespace Gui {

COMPONENT_TYPE(SplashView, Core::GameBaseView, FIELD("attention", m_attentionCanvas),
               FIELD("screenButton", m_screenButton));

void SplashView::Init() {
    m_attentionCanvas->SetAlpha(0);
    m_screenButton->Clicked.RemoveAll();
}

void SplashView::InitiallizeFromService() {
    Core::Network::ConnectRoutine::Instance()->StartAuth();
    SplashContext::Instance()->uiView->InitUI();
}

void SplashView::OpenAttention() {
    constexpr float FadeInTime = 0.5f, FadeOutTime = 0.3f;
    constexpr float FadeOutStart = 4.5f; // seconds after the fade-in has begun
    Engine::Tween appear = m_attentionCanvas->FadeTo(1, FadeInTime);
    appear.SetEase(Engine::Ease::Linear).OnComplete(this, [this] {
        Listen(m_screenButton, Core::SeType::None, [this] { GotoNextScene(); });
    });
    Engine::Tween vanish = m_attentionCanvas->FadeTo(0, FadeOutTime);
    vanish.SetEase(Engine::Ease::Linear).OnComplete(this, [this] { GotoNextScene(); });
    m_attentionTweenSequence = Engine::Sequence(this).Append(appear).Insert(FadeOutStart, vanish);
}

void SplashView::GotoNextScene() {
    m_screenButton->Clicked.RemoveAll();
    m_attentionTweenSequence.Kill();
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::RETURN_TITLE, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Single);
}

void SplashView::NotifyDestroy() {
    Engine::Tweens::KillAll();
}

} // namespace Gui
