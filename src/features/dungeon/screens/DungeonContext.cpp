#include "features/dungeon/screens/DungeonContext.h"

#include "features/dungeon/screens/DungeonView.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonContext, Core::BaseBehaviour, FIELD("view", m_view));

DungeonView& DungeonContext::View() {
    return *Instance()->m_view;
}

void DungeonContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitializeFromService();
}

} // namespace Gui::Dungeon
