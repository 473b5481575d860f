#include "features/chat/screens/ChatIgnoreListView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"

namespace Gui::Chat {

COMPONENT_TYPE(ChatIgnoreItemHandler, ScrollItemHandler, FIELD("button", m_button),
               FIELD("icon", m_iconImage), FIELD("name", m_userName));
COMPONENT_TYPE(ChatIgnoreListView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("empty", m_empty),
               FIELD("count", m_count), FIELD("close", m_closeButton));

void ChatIgnoreItemHandler::SetItemData(const CoreManager::Chat::ChatIgnoreModel& entry, Callback tapped) {
    m_userName->SetText(entry.userName);
    m_icon.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon, entry.iconId),
                HomeContext::AddUnloadList, Onto(m_iconImage));
    Listen(m_button, std::move(tapped));
}

void ChatIgnoreListView::OnCreated() {
    Listen(
        m_closeButton, [this] { Closed(); }, Core::SeType::Cancel);
}

void ChatIgnoreListView::UpdateIgnoreList() {
    const auto hidden = HomeContext::Service()->Chat().GetIgnoreList();
    m_empty->SetActive(hidden.empty());
    m_count->SetText(Engine::Format("非表示リスト ({0} / {1})", hidden.size(), 30));
    m_list->Show<ChatIgnoreItemHandler>(hidden.size(), [this, hidden](auto& cell, int32_t row) {
        const auto& entry = hidden.at(static_cast<size_t>(row));
        cell.SetItemData(*entry, [this, entry] { Remove(entry); });
    });
}

void ChatIgnoreListView::Remove(const Engine::Ptr<CoreManager::Chat::ChatIgnoreModel>& entry) {
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton,
        Engine::Format("{0}の\n非表示設定を解除します。\nよろしいですか？",
                       Engine::PlainInRichText(entry->userName)),
        "", MessageConstants::Button_Yes, WhileHere([this, entry] {
            HomeContext::Service()->Chat().RemoveIgnoreList(entry);
            UpdateIgnoreList();
        }),
        MessageConstants::Button_No);
}

} // namespace Gui::Chat
