#include "features/equipment/smith/BlacksmithBackgroundView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/equipment/smith/BlacksmithContext.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithBackgroundView, Core::BaseBehaviour, FIELD("guide", m_naviChara),
               FIELD("figure", m_figure));

void BlacksmithBackgroundView::OpenNavi() {
    constexpr int32_t Smith = 108;
    m_naviChara->Host().SetActive(true);
    m_figure->Show(Smith, BlacksmithContext::AddUnloadList);
    m_naviChara->SetAlpha(0);
    m_naviChara->FadeTo(1, 0.2f);
}

void BlacksmithBackgroundView::CloseNavi() {
    m_naviChara->Host().SetActive(false);
}

} // namespace Gui::Blacksmith
