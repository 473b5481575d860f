#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// The menu bar's button for the shop's packs. A badge appears if the shop has offers for real money that are
// newer than the player's last click.
class HomeShopPurchaseLimitPackView : public Core::BaseBehaviour {
    COMPONENT(HomeShopPurchaseLimitPackView)
public:
    // Hides the button during the tutorial. Call this whenever the menu opens.
    void SetParameter(bool isFinishedTutorial, Callback clicked);

private:
    Engine::Ref<Engine::Button> m_purchaseLimitedPackButton;
    Engine::Ref<Engine::SceneObject> m_purchaseLimitedPackButtonBalloon;
};

} // namespace Gui
