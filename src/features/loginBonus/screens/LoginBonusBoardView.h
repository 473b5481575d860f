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

// A page for each sheet. Nothing is stamped here: today counts as received.
class LoginBonusBoardView : public Core::GameBaseView {
    COMPONENT(LoginBonusBoardView)
public:
    void InitiallizeFromService();

private:
    Engine::Routine ShowPages();

    Engine::Ref<LoginBonusListViewController> m_listViewController;
    Engine::Ref<CommonItemDetailPopup> m_itemDetailPopup;
    Engine::Ref<Engine::SceneObject> m_windowOffset;
    Engine::Ref<Engine::Button> m_getButton; // the next page, or back
    Engine::Ref<Engine::Label> m_getButtonText;
};

} // namespace Gui::Loginbonus
