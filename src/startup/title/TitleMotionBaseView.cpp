#include "startup/title/TitleMotionBaseView.h"

#include "engine/draw/OpacityGroup.h"
#include "startup/title/TitleVideoPlayView.h"

namespace Gui {

COMPONENT_TYPE(TitleMotionBaseView, Core::BaseBehaviour, FIELD("logo", m_logo), FIELD("makers", m_incCG),
               OPERATION(ResetMotion));

void TitleMotionBaseView::OpenTitleVideo(const Callback& next) {
    const Engine::Ref<TitleVideoPlayView> film = Host().GetComponent<TitleVideoPlayView>();
    if (film)
        film->Play(next);
    else
        next();
}

void TitleMotionBaseView::ResetLogo() {
    m_logo->SetLocalScale(0);
}

void TitleMotionBaseView::ResetInc() {
    m_incCG->SetAlpha(0);
}

void TitleMotionBaseView::LogoAppear() {
    Engine::Tweens::Scale(*m_logo, 1, 0.3f).SetEase(Engine::Ease::OutBounce);
}

void TitleMotionBaseView::OpenInc() {
    m_incCG->FadeTo(1, 0.3f);
}

void TitleMotionBaseView::Follow(Engine::SceneObject& layer, Engine::Vector2 target, float part) {
    const Engine::Vector3 place = layer.LocalPosition();
    layer.SetLocalPosition({place.X + (target.X - place.X) * part, place.Y + (target.Y - place.Y) * part, 0});
}

} // namespace Gui
