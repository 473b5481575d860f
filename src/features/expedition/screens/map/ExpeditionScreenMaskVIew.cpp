#include "features/expedition/screens/map/ExpeditionScreenMaskVIew.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionScreenMaskVIew, Core::BaseBehaviour, FIELD("cover", m_MaskCG));

void ExpeditionScreenMaskVIew::Change(Callback behindIt) {
    m_input = InputLock::Take();
    m_ActiveMaskTweener.Kill();
    m_MaskCG->Host().SetActive(true);
    m_MaskCG->SetAlpha(0);
    m_ActiveMaskTweener = m_MaskCG->FadeTo(1, 0.3f).OnComplete(this, [this, behindIt = std::move(behindIt)] {
        CloseMask(); // only begins to fade, so the change still happens behind the full cover
        behindIt();
    });
}

void ExpeditionScreenMaskVIew::CloseMask() {
    m_ActiveMaskTweener = m_MaskCG->FadeTo(0, 0.2f).OnComplete(this, [this] {
        m_MaskCG->Host().SetActive(false);
        m_input.Release();
    });
}

} // namespace Gui::Expedition
