#include "features/item/screens/ItemBackgroundController.h"

#include "engine/stage/SceneObject.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/item/screens/ItemContext.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemBackgroundController, Core::BaseBehaviour, FIELD("main", m_backgroundMainImage),
               FIELD("exchange", m_backgroundSellImage), FIELD("navigator", m_sellNaviCharacter));

// Replaces the home screen's picture by the exchange and its keeper, once the first tab has been chosen.
void ItemBackgroundController::UpdateEffect() {
    constexpr int32_t Brigid = 129; // the keeper of the exchange
    if (m_backgroundSellImage->IsActiveSelf()) return;
    m_backgroundMainImage->SetActive(false);
    m_backgroundSellImage->SetActive(true);
    m_sellNaviCharacter->Appear(Brigid, ItemContext::AddUnloadList);
}

} // namespace Gui::Item
