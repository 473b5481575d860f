#include "ui/animation/CommonStateMachineBehaviour.h"

namespace Gui {

COMPONENT_TYPE(CommonStateMachineBehaviour, Engine::Component);

void CommonStateMachineBehaviour::RegisterCallbacks(const std::string& stateName, Callback enter,
                                                    Callback exit) {
    m_stateName = stateName;
    m_stateEnter = std::move(enter);
    m_stateExit = std::move(exit);
}

void CommonStateMachineBehaviour::Run(Callback& callback, const std::string& state) {
    if (state != m_stateName) return;
    const Callback once = std::exchange(callback, nullptr);
    if (once) once();
}

} // namespace Gui
