#include "features/equipment/smith/BlacksmithBackgroundView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/equipment/smith/BlacksmithContext.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithBackgroundView, Core::BaseBehaviour, FIELD("guide", m_naviChara),
               FIELD("figure", m_figure));

void BlacksmithBackgroundView::OpenNavi() {
    if (m_naviChara->Host().IsActiveSelf()) return;
    m_naviChara->Host().SetActive(true);
    ShowSmith(*m_figure);
    m_naviChara->SetAlpha(0);
    m_naviChara->FadeTo(1, 0.2f);
}

void BlacksmithBackgroundView::CloseNavi() {
    m_naviChara->Host().SetActive(false);
}

void BlacksmithBackgroundView::ShowSmith(StandingCharacter& place) {
    constexpr int32_t Donga = 108; // the blacksmith's figure
    place.Show(Donga, BlacksmithContext::AddUnloadList);
}

} // namespace Gui::Blacksmith
