#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Gui::Expedition {

// Covers the change between the map and the deck.
class ExpeditionScreenMaskVIew : public Core::BaseBehaviour {
    COMPONENT(ExpeditionScreenMaskVIew)
public:
    // Runs `behindIt` once the screen is covered. Touches are off until the cover is gone.
    void Change(Callback behindIt);

private:
    void CloseMask();

    Engine::Ref<Engine::OpacityGroup> m_MaskCG;
    Engine::Tween m_ActiveMaskTweener;
    InputLock m_input;
};

} // namespace Gui::Expedition
