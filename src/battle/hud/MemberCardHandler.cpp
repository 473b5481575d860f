#include "battle/hud/MemberCardHandler.h"

#include "engine/widgets/LayoutGroup.h"

namespace Gui::Battle {

COMPONENT_TYPE(MemberCardHandler, Engine::Component, FIELD("content", m_childOffset),
               FIELD("entry", m_memberLayoutElement));

void MemberCardHandler::SetScale(float scale) {
    m_childOffset->SetLocalScale(scale);
    m_memberLayoutElement->Preferred = m_defaultSize * scale;
}

} // namespace Gui::Battle
