#pragma once

#include "engine/time/Routine.h"
#include "features/loginBonus/screens/LoginBonusBoardContext.h"
#include "features/loginBonus/widgets/LoginBonusListViewController.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}
namespace Gui {
class CommonItemDetailPopup;
}

namespace Gui::Loginbonus {

// Shows a page for each login bonus. Nothing is stamped here, as today's reward is already marked as
// received.
class LoginBonusBoardView : public Core::GameBaseView {
    COMPONENT(LoginBonusBoardView)
public:
    using Bonuses = LoginBonusBoardContext::Bonuses;

    void SetLoginBonusModels(const Bonuses& bonuses);

private:
    Engine::Routine ShowPages(Bonuses bonuses);

    Engine::Ref<LoginBonusListViewController> m_listViewController;
    Engine::Ref<CommonItemDetailPopup> m_itemDetailPopup;
    Engine::Ref<Engine::SceneObject> m_windowOffset;
    Engine::Ref<Engine::Button> m_getButton; // opens the next page; closes the board after the last
    Engine::Ref<Engine::Label> m_getButtonText;
};

} // namespace Gui::Loginbonus
