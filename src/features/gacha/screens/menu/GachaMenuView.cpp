#include "features/gacha/screens/menu/GachaMenuView.h"

#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "features/gacha/screens/GachaContext.h"
#include "ui/lists/ItemControllerLimited.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaMenuView, Core::BaseBehaviour, FIELD("list", m_InfiniteScroll),
               FIELD("rows", m_ItemControllerLimited), FIELD("scroll", m_scrollRect));
COMPONENT_TYPE(GachaMenuButtonItemHandler, ScrollItemHandler, FIELD("menu", m_menu),
               FIELD("button", m_button), FIELD("picture", m_image), FIELD("cursor", m_cursor));

void GachaMenuView::Init(const MenuItems& entries, SelectAction selectAction) {
    m_isInitComplete = false;
    m_entries = entries;
    m_currentGachaItem = {};
    m_selectAction = std::move(selectAction);
    InitBannerImage();
}

// One that doesn't come leaves its entry without a picture.
void GachaMenuView::InitBannerImage() {
    m_bannerImages.clear();
    const auto add = [here = Engine::Ref(this)](const MenuItem& entry,
                                                const Engine::Ptr<Engine::Picture>& picture) {
        if (!here || std::ranges::find(here->m_entries, entry) == here->m_entries.end()) return;
        here->m_bannerImages[entry.Get()] = picture;
        if (here->m_bannerImages.size() == here->m_entries.size()) here->StartRoutine(here->InitScrollItem());
    };
    for (const MenuItem& entry : m_entries) {
        const std::string name = BannerOf(*entry);
        GachaContext::AddUnloadList(name);
        Core::IAssetBundles::Current().GetAsset(
            name, name, Engine::Picture::Kind,
            [add, entry](const Engine::Ptr<Engine::Object>& loaded) {
                add(entry, std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared()));
            },
            [add, entry] { add(entry, nullptr); });
    }
}

std::string GachaMenuView::BannerOf(const UIGachaMenuItemModel& entry) {
    return entry.IsTicketGacha() ? Engine::Format("gacha_ticket_banner_{0}", entry.TicketItemId)
                                 : entry.GachaData->GachaBanner;
}

Engine::Routine GachaMenuView::InitScrollItem() {
    co_await Engine::EndOfFrame();
    m_ItemControllerLimited->SetMaxItemCount(static_cast<int32_t>(m_entries.size()));
    m_InfiniteScroll->InitInfiniteScroll();
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scrollRect, ScrollVerticalNormalizedPosition::Top);
    SelectItem(m_entries.front());
    m_isInitComplete = true;
}

void GachaMenuView::SelectItem(const MenuItem& entry) {
    if (IsCurrentItem(entry)) return;
    m_currentGachaItem = entry;
    for (const auto& cell : m_scrollRect->Host().GetComponentsBelow<GachaMenuButtonItemHandler>())
        cell->SetCursorVisible(IsCurrentItem(cell->MenuItemModel));
    m_selectAction(entry);
}

void GachaMenuView::AdjustScrollPosition(int32_t index) {
    constexpr float Margin = 15, Duration = 0.2f;
    const float view = m_scrollRect->Host().Size().Y, pitch = m_InfiniteScroll->ItemScale();
    const float length = pitch * static_cast<float>(m_entries.size());
    const float hidden = std::min(pitch * static_cast<float>(index) + Margin, length - view);
    if (hidden <= 0) return;
    Engine::Tweens::To(
        this, [scroll = m_scrollRect] { return scroll->VerticalPosition(); },
        [scroll = m_scrollRect](float place) { scroll->SetVerticalPosition(place); },
        1 - hidden / (length - view), Duration);
}

GachaMenuView::MenuItem GachaMenuView::ItemAt(int32_t index) const {
    const auto place = static_cast<size_t>(index);
    return place < m_entries.size() ? m_entries[place] : nullptr;
}

Engine::Ptr<Engine::Picture> GachaMenuView::GetBannerImage(const MenuItem& entry) const {
    const auto found = m_bannerImages.find(entry.Get());
    return found == m_bannerImages.end() ? nullptr : found->second;
}

void GachaMenuButtonItemHandler::UpdateItemData(int32_t index) {
    UpdateItem(index);
    MenuItemModel = m_menu->ItemAt(index);
    if (!MenuItemModel) return;
    Onto(m_image)(m_menu->GetBannerImage(MenuItemModel));
    SetCursorVisible(m_menu->IsCurrentItem(MenuItemModel));
    Listen(
        m_button, [this] { m_menu->SelectItem(MenuItemModel); }, Core::SeType::MenuSelect);
}

void GachaMenuButtonItemHandler::SetCursorVisible(bool isVisible) {
    m_cursor->SetActive(isVisible);
}

} // namespace Gui::Gacha
