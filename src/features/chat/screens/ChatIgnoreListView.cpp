#include "features/chat/screens/ChatIgnoreListView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "framework/CommonConstants.h"
#include "framework/sound/SeType.h"
#include "texts/FriendMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Chat {

COMPONENT_TYPE(ChatIgnoreItemHandler, ScrollItemHandler, FIELD("button", m_button),
               FIELD("icon", m_iconImage), FIELD("name", m_userName));
COMPONENT_TYPE(ChatIgnoreListView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("empty", m_empty),
               FIELD("count", m_count), FIELD("close", m_closeButton));

void ChatIgnoreItemHandler::SetItemData(const CoreManager::Chat::ChatIgnoreModel& entry) {
    m_userName->SetText(entry.userName);
    m_icon.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon, entry.iconId),
                HomeContext::AddUnloadList, IntoImage(m_iconImage));
}

void ChatIgnoreListView::OnCreated() {
    Listen(m_closeButton, Core::SeType::Cancel, [this] { Closed(); });
}

void ChatIgnoreListView::UpdateIgnoreList() {
    m_ignored = HomeContext::Service()->Chat().GetIgnoreList();
    m_empty->SetActive(m_ignored.empty());
    m_count->SetText(Engine::Format(MessageConstants::IgnoreListNum, m_ignored.size(),
                                    Core::CommonConstants::MAX_CHAT_IGNORE));
    m_list->GoTo(0);
    m_list->Show<ChatIgnoreItemHandler>(m_ignored.size(),
                                        [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void ChatIgnoreListView::ShowRow(ChatIgnoreItemHandler& cell, size_t row) {
    const auto& entry = m_ignored[row];
    cell.SetItemData(*entry);
    Listen(cell.m_button, [this, entry] { Remove(entry); });
}

void ChatIgnoreListView::Remove(const Engine::Ptr<CoreManager::Chat::ChatIgnoreModel>& entry) {
    AlertPopupManager::Ask(
        Engine::Format(MessageConstants::RemoveIgnoreList, Engine::EscapeRichText(entry->userName)),
        {.Then = IfAlive([this, entry] {
             HomeContext::Service()->Chat().RemoveIgnoreList(entry);
             UpdateIgnoreList();
         })});
}

} // namespace Gui::Chat
