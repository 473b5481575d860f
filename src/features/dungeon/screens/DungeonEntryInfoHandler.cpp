#include "features/dungeon/screens/DungeonEntryInfoHandler.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "features/item/ItemManager.h"
#include "features/item/widgets/CommonItemModel.h"
#include "features/item/widgets/ItemIcon.h"
#include "framework/LibraryManager.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/NumberStringUtils.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonEntryInfoHandler, Core::BaseBehaviour, FIELD("icon", m_itemIcon),
               FIELD("cost", m_costValue), FIELD("owned", m_ownedValue));

using CoreManager::Item::ItemManager;

void DungeonEntryInfoHandler::SetItemData(int32_t itemId, int32_t cost) {
    Host().SetActive(itemId != 0);
    if (itemId == 0) return;
    const auto item = Core::Library<ItemManager>()->GetItemMaster(itemId);
    const int32_t owned = Core::Library<ItemManager>()->GetUserItemPossession(itemId);
    const std::string count = NumberStringUtils::ConvertCountToStringLimitDigits(owned, /*digits=*/4);
    m_costValue->SetText(std::to_string(cost));
    m_ownedValue->SetText(owned < cost ? "<color=#FF0000>" + count + "</color>" : count);
    const auto explain = [item] {
        if (item)
            AlertPopupManager::Show(item->ItemText,
                                    {.Title = item->ItemName, .Button = MessageConstants::Button_Close});
    };
    m_itemIcon->SetItemImage(item ? item->ItemKind : Core::ItemType::ExchangeItem, itemId, /*num=*/0,
                             explain);
}

} // namespace Gui::Dungeon
