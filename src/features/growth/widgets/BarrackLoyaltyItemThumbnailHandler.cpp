#include "features/growth/widgets/BarrackLoyaltyItemThumbnailHandler.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "features/item/widgets/ItemIcon.h"
#include "records/ItemTypeExtension.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackLoyaltyItemThumbnailHandler, Core::BaseBehaviour, FIELD("item", m_item),
               FIELD("loyalty", m_loyaltyItem), FIELD("worth", m_loyaltyEffect),
               FIELD("limitBreak", m_evolutionItem), FIELD("selected", m_selectMask));

using Core::ItemTypeExtension;

void BarrackLoyaltyItemThumbnailHandler::SetItemInfo(Core::ItemType kind, int32_t itemId, int32_t count,
                                                     const std::string& worth, Callback tapped) {
    m_item->SetItemImage(kind, itemId, count, std::move(tapped));
    m_loyaltyItem->SetActive(ItemTypeExtension::IsFriendPointUpItem(kind));
    m_loyaltyEffect->SetText(worth);
    m_evolutionItem->SetActive(ItemTypeExtension::IsExceedLimitItem(kind));
}

void BarrackLoyaltyItemThumbnailHandler::IsSelected(bool isSelected) {
    m_selectMask->SetActive(isSelected);
}

} // namespace Gui::Barrack
