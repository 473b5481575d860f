#include "features/gacha/screens/menu/GachaMenuView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/gacha/screens/GachaContext.h"
#include "framework/sound/SeType.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaMenuView, Core::BaseBehaviour, FIELD("list", m_list));
COMPONENT_TYPE(GachaMenuButtonItemHandler, ScrollItemHandler, FIELD("button", m_button),
               FIELD("picture", m_image), FIELD("face", m_faceImage), FIELD("name", m_name),
               FIELD("words", m_words), FIELD("cursor", m_cursor));

void GachaMenuView::Init(const MenuItems& entries, SelectAction selectAction) {
    m_isInitComplete = false;
    m_entries = entries;
    m_currentGachaItem = {};
    m_selectAction = std::move(selectAction);
    InitBannerImage();
}

// Loads the banners and then fills the list. If a banner can't be loaded, its entry has no picture.
void GachaMenuView::InitBannerImage() {
    m_bannerImages.clear();
    const auto addBanner = [self = Engine::Ref(this)](const MenuItem& entry,
                                                      const Engine::Ptr<Engine::Picture>& picture) {
        if (!self) return;
        const bool isFromEarlierMenu = std::ranges::find(self->m_entries, entry) == self->m_entries.end();
        if (isFromEarlierMenu) return;
        self->m_bannerImages[entry.Get()] = picture;
        const bool isLast = self->m_bannerImages.size() == self->m_entries.size();
        if (isLast) self->StartRoutine(self->InitScrollItem());
    };
    for (const MenuItem& entry : m_entries) {
        const std::string name = BannerOf(*entry);
        GachaContext::AddUnloadList(name);
        Core::IAssetBundles::Current().GetAsset(
            name, name, Engine::Picture::Kind,
            [addBanner, entry](const Engine::Ptr<Engine::Object>& loaded) {
                addBanner(entry, std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared()));
            },
            [addBanner, entry] { addBanner(entry, nullptr); });
    }
}

std::string GachaMenuView::BannerOf(const UIGachaMenuItemModel& entry) {
    return entry.IsTicketGacha()
               ? Engine::Format(AssetBundleNameConst::AssetName_GachaTicketBanner, entry.TicketItemId)
               : entry.GachaData->GachaBanner;
}

Engine::Routine GachaMenuView::InitScrollItem() {
    co_await Engine::EndOfFrame();
    m_list->GoTo(0);
    m_list->Show<GachaMenuButtonItemHandler>(m_entries.size(), [this](auto& cell, size_t row) {
        const MenuItem& entry = m_entries[row];
        cell.Show(*entry, m_bannerImages[entry.Get()], entry == m_currentGachaItem,
                  [this, entry] { SelectItem(entry); });
    });
    SelectItem(m_entries.front());
    m_isInitComplete = true;
}

void GachaMenuView::SelectItem(const MenuItem& entry) {
    if (entry == m_currentGachaItem) return;
    m_currentGachaItem = entry;
    m_list->Refill();
    m_selectAction(entry);
}

void GachaMenuView::GoTo(int32_t index) {
    m_list->GoTo(index);
}

void GachaMenuButtonItemHandler::Show(const UIGachaMenuItemModel& entry,
                                      const Engine::Ptr<Engine::Picture>& banner, bool isChosen,
                                      Callback choose) {
    IntoImage(m_image)(banner);
    ShowFace(entry);
    m_name->SetText(entry.Name);
    m_words->SetText(entry.GachaData->GachaText);
    m_cursor->SetActive(isChosen);
    Listen(m_button, Core::SeType::MenuSelect, std::move(choose));
}

// Shows the first character featured on a banner, or nobody.
void GachaMenuButtonItemHandler::ShowFace(const UIGachaMenuItemModel& entry) {
    for (const auto& banner : entry.GachaData->Banners) {
        const std::vector<int32_t> characterIds = banner->Characters();
        if (characterIds.empty()) continue;
        const auto names = AssetBundleUtils::NamesOf(Core::ItemType::Character, characterIds.front());
        return m_face.ShowFrom(names.Bundle, names.Asset, GachaContext::AddUnloadList,
                               IntoImage(m_faceImage));
    }
    m_face.Forget();
    IntoImage(m_faceImage)(nullptr);
}

} // namespace Gui::Gacha
