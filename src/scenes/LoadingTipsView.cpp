#include "scenes/LoadingTipsView.h"

#include "engine/Random.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "framework/IAssetBundles.h"

namespace Gui {

COMPONENT_TYPE(LoadingTipsView, Core::BaseBehaviour, FIELD("group", m_tipsCG), FIELD("image", tipsImage));

void LoadingTipsView::OpenTipsView(const std::vector<std::string>& names) {
    ResetTipsView();
    Host().SetActive(true);
    const int32_t chosen = Engine::Random::Integer(0, static_cast<int32_t>(names.size()));
    LoadTipsImage(names.at(static_cast<size_t>(chosen)));
    m_fadeTween = m_tipsCG->FadeTo(1, m_fadeinTimer).SetEase(Engine::Ease::Linear);
}

void LoadingTipsView::LoadTipsImage(const std::string& name) {
    m_picture.Show(name, {}, [this](const auto& picture) {
        tipsImage->SetSprite(picture);
        tipsImage->SetAlpha(picture ? 1 : 0);
    });
}

void LoadingTipsView::CloseTipsView(float delay) {
    m_fadeTween.Kill();
    m_fadeTween = m_tipsCG->FadeTo(0, m_fadeoutTimer).SetDelay(delay).SetEase(Engine::Ease::Linear);
    m_fadeTween.OnComplete(this, [this] { ResetTipsView(); });
}

void LoadingTipsView::ResetTipsView() {
    m_fadeTween.Kill();
    m_tipsCG->SetAlpha(0);
    Host().SetActive(false);
}

} // namespace Gui
