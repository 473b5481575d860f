#pragma once

#include "engine/stage/BoundCall.h"
#include "framework/BaseBehaviour.h"

namespace Gui::Adventure {

// The buttons on top of a story. The scene file binds what they do.
class AdvButtonClickHandler : public Core::BaseBehaviour {
    COMPONENT(AdvButtonClickHandler)
public:
    void OnClickSkipButton(); // asks for confirmation first
    void OnClickOpenBackLogButton();
    void OnClickCloseBackLogButton();
    void OnClickAutoButton();

private:
    using Calls = std::vector<Engine::BoundCall>;
    Calls m_clickSkipButton, m_clickOpenBackLogButton, m_clickCloseBackLogButton, m_clickAutoButton;
};

} // namespace Gui::Adventure
