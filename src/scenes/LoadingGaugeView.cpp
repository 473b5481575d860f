#include "scenes/LoadingGaugeView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Slider.h"

namespace Gui {

COMPONENT_TYPE(LoadingGaugeView, Core::BaseBehaviour, FIELD("group", m_gaugeCG), FIELD("gauge", m_gauge),
               FIELD("process", m_processLabel), FIELD("assetSize", m_assetsizeLabel));

namespace {

// Returns 0 if the total is 0, to avoid dividing by it.
float Fraction(int32_t finishCount, int32_t totalCount) {
    return totalCount > 0 ? static_cast<float>(finishCount) / static_cast<float>(totalCount) : 0;
}

} // namespace

void LoadingGaugeView::OpenGaugeView() {
    ActiveGaugeView(true);
    ResetLoadGauge();
    m_fadeTween.Kill();
    m_gaugeCG->SetAlpha(0);
    m_fadeTween = m_gaugeCG->FadeTo(1, m_fadeinTimer).SetEase(Engine::Ease::Linear);
}

void LoadingGaugeView::CloseGaugeView() {
    m_fadeTween.Kill();
    m_fadeTween = m_gaugeCG->FadeTo(0, m_fadeoutTimer).SetEase(Engine::Ease::Linear);
    m_fadeTween.OnComplete(this, [this] { ActiveGaugeView(false); });
}

void LoadingGaugeView::ResetLoadGauge() {
    m_gauge->SetValue(0);
    m_processLabel->SetText("");
    m_assetsizeLabel->SetText("");
}

void LoadingGaugeView::SetTotalProgressPersent(float totalProgress, int32_t finishCount, int32_t totalCount) {
    m_gauge->SetValue(totalProgress);
    m_processLabel->SetText(Engine::Format("{0:F2}%", Fraction(finishCount * 100, totalCount)));
}

void LoadingGaugeView::SetTotalProgressCount(int32_t finishCount, int32_t totalCount) {
    SetSingleProgressCount(Fraction(finishCount, totalCount), finishCount, totalCount);
}

void LoadingGaugeView::SetSingleProgressCount(float progress, int32_t finishCount, int32_t totalCount) {
    m_gauge->SetValue(progress);
    m_processLabel->SetText(Engine::Format("{0}/{1}", finishCount, totalCount));
}

void LoadingGaugeView::SetProcess() {
    m_processLabel->SetText(Engine::Format("{0}%", static_cast<int32_t>(m_gauge->Value() * 100)));
}

void LoadingGaugeView::SetAssetSize(const std::string& downloaded, const std::string& total) {
    m_assetsizeLabel->SetText(Engine::Format("{0}/{1}", downloaded, total));
}

bool LoadingGaugeView::IsActive() const {
    return Host().IsActive();
}

void LoadingGaugeView::ActiveGaugeView(bool isActive) {
    if (!isActive) m_fadeTween.Kill();
    Host().SetActive(isActive);
}

} // namespace Gui
