#pragma once

#include "engine/time/Routine.h"
#include "features/loginBonus/widgets/LoginBonusListViewController.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}
namespace Gui {
class CommonItemDetailPopup;
class StandingCharacter;
} // namespace Gui

namespace Gui::Loginbonus {

class BonusDescriptionViewController;

// Shows the sheets one by one: stamps today's cell, describes the reward, and waits until it is taken.
class LoginBonusView : public Core::GameBaseView {
    COMPONENT(LoginBonusView)
public:
    void InitializeFromService();

private:
    Engine::Routine StartFlow();
    Engine::Routine Show(UILoginBonusModel sheet);

    Engine::Ref<LoginBonusListViewController> m_listViewController;
    Engine::Ref<BonusDescriptionViewController> m_discriptionViewController;
    Engine::Ref<CommonItemDetailPopup> m_itemDetailPopup;
    Engine::Ref<Engine::SceneObject> m_windowOffset; // the part that pops up
    Engine::Ref<Engine::Button> m_getButton;
    Engine::Ref<StandingCharacter> m_navigator;
    int32_t m_navigatorAsset = 0;
};

} // namespace Gui::Loginbonus
