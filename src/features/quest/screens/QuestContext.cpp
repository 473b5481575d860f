#include "features/quest/screens/QuestContext.h"

#include "features/quest/screens/QuestView.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestContext, Core::BaseBehaviour, FIELD("view", m_view), OPERATION(ActiveScene));

QuestView& QuestContext::View() {
    return *Instance()->m_view;
}

void QuestContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view->InitiallizeFromService();
}

} // namespace Gui::Quest
