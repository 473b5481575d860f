#include "features/quest/screens/special/DailyQuestSortieHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/quest/records/QuestRows.h"
#include "framework/LibraryManager.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/NumberStringUtils.h"

namespace Gui::Quest {

COMPONENT_TYPE(DailyQuestSortieHandler, Core::BaseBehaviour, FIELD("icon", m_itemIcon),
               FIELD("button", m_itemIconButton), FIELD("needed", m_costValue), FIELD("owned", m_ownedValue));

void DailyQuestSortieHandler::SetItemData(const CoreManager::Quest::QuestDataModel& quest) {
    const bool needsTickets = quest.SortieItemId != 0 && quest.SortieItemCount > 0;
    Host().SetActive(needsTickets);
    if (!needsTickets) return;
    const auto items = Core::Library<CoreManager::Item::ItemManager>();
    const int32_t owned = items->GetUserItemPossession(quest.SortieItemId);
    const std::string text = NumberStringUtils::ConvertCountToStringLimitDigits(owned, /*digits=*/4);
    m_ownedValue->SetText(owned < quest.SortieItemCount ? Engine::Format("<color=#FF0000>{0}</color>", text)
                                                        : text);
    m_costValue->SetText(std::to_string(quest.SortieItemCount));
    m_picture.ShowFrom(AssetBundleNameConst::BundleName_Item,
                       Engine::Format(AssetBundleNameConst::AssetName_Item, quest.SortieItemId), {},
                       IntoImage(m_itemIcon));
    m_itemIconButton->Clicked.RemoveAll();
    if (const auto ticket = items->GetItemMaster(quest.SortieItemId))
        Listen(m_itemIconButton, [ticket] {
            AlertPopupManager::Show(ticket->ItemText,
                                    {.Title = ticket->ItemName, .Button = MessageConstants::Button_Close});
        });
}

} // namespace Gui::Quest
