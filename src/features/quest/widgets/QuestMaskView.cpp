#include "features/quest/widgets/QuestMaskView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestMaskView, Core::BaseBehaviour, FIELD("mask", m_mask));

namespace {

constexpr float FadeDuration = 0.3f;

} // namespace

void QuestMaskView::OpenMask(Callback callback) {
    m_fadeTweener.Kill();
    m_mask->Host().SetActive(true);
    m_mask->SetAlpha(0);
    m_fadeTweener =
        m_mask->FadeTo(1, FadeDuration).SetEase(Engine::Ease::InQuad).OnComplete(this, [callback] {
            if (callback) callback();
        });
}

void QuestMaskView::CloseMask(Callback callback) {
    m_fadeTweener.Kill();
    m_mask->Host().SetActive(true);
    m_mask->SetAlpha(1);
    m_fadeTweener =
        m_mask->FadeTo(0, FadeDuration).SetEase(Engine::Ease::OutQuad).OnComplete(this, [this, callback] {
            if (callback) callback();
            m_mask->Host().SetActive(false);
        });
}

} // namespace Gui::Quest
