#include "startup/splash/SplashUiView.h"

#include "engine/draw/OpacityGroup.h"
#include "startup/splash/SplashContext.h"
#include "startup/splash/SplashView.h"

namespace Gui {

COMPONENT_TYPE(SplashUiView, Core::GameBaseView, FIELD("logos", m_logoParent),
               FIELD("oneAfterTheOther", m_IsFullLogView));

void SplashUiView::Init() {
    m_logoCanvasGroups = m_logoParent->GetComponentsBelow<Engine::OpacityGroup>(/*withHidden=*/true);
}

void SplashUiView::InitUI() {
    if (m_IsFullLogView)
        StartFullLogoView();
    else
        StartRoutine(StartLogoView());
}

Engine::Tween SplashUiView::FadeLogo(size_t index, float alpha) const {
    return m_logoCanvasGroups.at(index)
        ->FadeTo(alpha, FadeInCoutTimeInterval)
        .SetEase(Engine::Ease::Linear)
        .SetDelay(static_cast<float>(index) * LogoAppearDelay);
}

// Shows the next logo alone, and then the others in the same way.
void SplashUiView::StartFullLogoView() {
    m_logoViewTweenSequence.Kill();
    if (m_logoPlayIndex >= m_logoCanvasGroups.size()) return;
    m_logoViewTweenSequence = Engine::Sequence(this)
                                  .Append(FadeLogo(m_logoPlayIndex, /*alpha=*/1))
                                  .Insert(LogoViewWaitTime, FadeLogo(m_logoPlayIndex, /*alpha=*/0))
                                  .OnComplete(this, [this] {
                                      LogoViewFinished();
                                      StartFullLogoView();
                                  });
}

// Shows all logos together. FadeLogo delays each a little more than the one before.
Engine::Routine SplashUiView::StartLogoView() {
    co_await Engine::NextFrame();
    const size_t count = m_logoCanvasGroups.size();
    for (size_t index = 0; index < count; ++index) FadeLogo(index, /*alpha=*/1);
    co_await Engine::Seconds(LogoViewWaitTime);
    for (size_t index = 0; index < count; ++index)
        FadeLogo(index, /*alpha=*/0).OnComplete(this, [this] { LogoViewFinished(); });
}

void SplashUiView::LogoViewFinished() {
    if (++m_logoPlayIndex == m_logoCanvasGroups.size()) SplashContext::Instance()->view->OpenAttention();
}

} // namespace Gui
