#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// The menu bar's way to the packs of the shop. A mark tells of one that the player hasn't looked at yet.
class HomeShopPurchaseLimitPackView : public Core::BaseBehaviour {
    COMPONENT(HomeShopPurchaseLimitPackView)
public:
    // Hidden during the tutorial. Call it whenever the menu opens.
    void SetParameter(bool isFinishedTutorial, Callback clicked);

private:
    Engine::Ref<Engine::Button> m_purchaseLimitedPackButton;
    Engine::Ref<Engine::SceneObject> m_purchaseLimitedPackButtonBalloon;
};

} // namespace Gui
