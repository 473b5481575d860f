#include "features/gacha/screens/menu/GachaTopView.h"

#include "features/gacha/screens/menu/GachaMenuView.h"
#include "features/gacha/screens/menu/GachaPageView.h"
#include "features/item/ItemManager.h"
#include "framework/LibraryManager.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaTopView, Core::BaseBehaviour, FIELD("menu", gachaMenuView), FIELD("page", gachaPageView));

void GachaTopView::Init(const CoreManager::Gacha::GachaManager::Gachas& gachas) {
    m_menuItems = MakeEntries(gachas);
    gachaMenuView->Init(m_menuItems, [this](const MenuItem& entry) { gachaPageView->Init(entry); });
}

GachaTopView::MenuItems GachaTopView::MakeEntries(const CoreManager::Gacha::GachaManager::Gachas& gachas) {
    const auto manager = Core::Library<CoreManager::Gacha::GachaManager>();
    MenuItems entries;
    for (const auto& gacha : gachas) {
        const auto limit = manager->GetUserGachaLimitModel(gacha->GachaId);
        const auto addEntry = [&](int32_t ticketItemId) {
            const auto ticket = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(ticketItemId);
            entries.push_back(Engine::MakePtr<UIGachaMenuItemModel>(UIGachaMenuItemModel{
                gacha, ticketItemId, limit, ticket ? ticket->ItemName : gacha->GachaName}));
        };
        if (!gacha->IsTicketGacha())
            addEntry(/*ticketItemId=*/0);
        else
            for (const auto& button : gacha->Buttons) addEntry(button->CostItemId); // one for each ticket
    }
    return entries;
}

bool GachaTopView::IsInitComplete() const {
    return gachaMenuView->IsInitComplete() && gachaPageView->IsInitComplete();
}

void GachaTopView::SelectById(int32_t id) {
    const auto found = std::ranges::find(m_menuItems, id, [](const MenuItem& entry) { return entry->Key(); });
    if (found == m_menuItems.end()) return;
    gachaMenuView->SelectItem(*found);
    gachaMenuView->GoTo(static_cast<int32_t>(found - m_menuItems.begin()));
}

} // namespace Gui::Gacha
