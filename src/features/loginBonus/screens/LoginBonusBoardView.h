#pragma once

#include "engine/time/Routine.h"
#include "features/loginBonus/widgets/LoginBonusListViewController.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}
namespace Gui {
class CommonItemDetailPopup;
}

namespace Gui::Loginbonus {

// Shows a page for each sheet. Nothing is stamped here, as today's reward is already marked as received.
class LoginBonusBoardView : public Core::GameBaseView {
    COMPONENT(LoginBonusBoardView)
public:
    void InitiallizeFromService();

private:
    Engine::Routine ShowPages();

    Engine::Ref<LoginBonusListViewController> m_listViewController;
    Engine::Ref<CommonItemDetailPopup> m_itemDetailPopup;
    Engine::Ref<Engine::SceneObject> m_windowOffset;
    Engine::Ref<Engine::Button> m_getButton; // opens the next page; closes the board after the last
    Engine::Ref<Engine::Label> m_getButtonText;
};

} // namespace Gui::Loginbonus
