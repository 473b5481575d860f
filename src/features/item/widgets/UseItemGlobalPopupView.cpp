#include "features/item/widgets/UseItemGlobalPopupView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "ui/AssetSlot.h"

namespace Gui {

COMPONENT_TYPE(UseItemGlobalPopupView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("picture", m_iconImage), FIELD("message", m_message), FIELD("owned", m_remainderLabel),
               FIELD("cancel", m_cancel), FIELD("ok", m_confirm), FIELD("details", m_transactionInfo));

void UseItemGlobalPopupView::OpenPopup(const Engine::Ptr<Engine::Picture>& sprite, const std::string& message,
                                       const std::string& remainderlabel, Callback callback,
                                       Callback transactionInfoCallback) {
    m_callback = std::move(callback);
    m_transactionInfoCallback = std::move(transactionInfoCallback);
    // The buttons don't work until the window is open.
    for (const auto& button : {m_cancel, m_confirm, m_transactionInfo}) button->Clicked.RemoveAll();
    m_transactionInfo->Host().SetActive(static_cast<bool>(m_transactionInfoCallback));
    IntoImage(m_iconImage)(sprite);
    m_message->SetText(message);
    m_remainderLabel->SetText(remainderlabel);
    ActivePopup(true);
    OpenPopupWindow(*m_window, [this] {
        Listen(m_cancel, Core::SeType::None, [this] { OnClickCancel(); });
        Listen(m_confirm, [this] { OnClickConfirm(); });
        Listen(m_transactionInfo, [this] { OnClickTransactionInfo(); });
    });
}

void UseItemGlobalPopupView::OnClickConfirm() {
    ClosePopup();
    if (const Callback agreed = std::exchange(m_callback, {})) agreed();
}

void UseItemGlobalPopupView::OnClickTransactionInfo() {
    if (m_transactionInfoCallback) m_transactionInfoCallback();
}

void UseItemGlobalPopupView::ClosePopup() {
    ClosePopupWindow(*m_window, [this] { ActivePopup(false); });
}

void UseItemGlobalPopupView::ActivePopup(bool isActive) {
    Host().SetActive(isActive);
}

} // namespace Gui
