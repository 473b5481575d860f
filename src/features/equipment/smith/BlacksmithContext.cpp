#include "features/equipment/smith/BlacksmithContext.h"

#include "features/equipment/smith/BlacksmithView.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithContext, Core::BaseBehaviour, FIELD("view", m_view));

BlacksmithView& BlacksmithContext::View() {
    return *Instance()->m_view;
}

void BlacksmithContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitiallizeFromService();
}

void BlacksmithContext::OpenDevelopment(MoveScenePoint from) {
    Open(from, [from] { View().OpenBlacksmithDevelopmentView(from); });
}
void BlacksmithContext::OpenLevelupList(MoveScenePoint from) {
    Open(from, [from] { View().OpneBlacksmithLevelupListView(from); });
}
void BlacksmithContext::OpenSell(MoveScenePoint from) {
    Open(from, [from] { View().OpenBlacksmithEquipmentSellView(from); });
}

} // namespace Gui::Blacksmith
