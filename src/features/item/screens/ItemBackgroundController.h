#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class StandingCharacter;
}

namespace Gui::Item {

// The background of the lists: the home screen's picture, replaced by the exchange and its keeper as soon as
// a tab has been chosen.
class ItemBackgroundController : public Core::BaseBehaviour {
    COMPONENT(ItemBackgroundController)
public:
    void UpdateEffect();

private:
    Engine::Ref<Engine::SceneObject> m_backgroundMainImage, m_backgroundSellImage;
    Engine::Ref<StandingCharacter> m_sellNaviCharacter;
};

} // namespace Gui::Item
