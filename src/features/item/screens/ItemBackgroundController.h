#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class StandingCharacter;
}

namespace Gui::Item {

// What lies behind the lists: the player's own place, and from the first chosen tab on the exchange, with who
// keeps it.
class ItemBackgroundController : public Core::BaseBehaviour {
    COMPONENT(ItemBackgroundController)
public:
    void UpdateEffect();

private:
    Engine::Ref<Engine::SceneObject> m_backgroundMainImage, m_backgroundSellImage;
    Engine::Ref<StandingCharacter> m_sellNaviCharacter;
};

} // namespace Gui::Item
