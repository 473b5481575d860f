#include "features/settings/widgets/InquiryPopup.h"

#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui {

using Core::SeType;

COMPONENT_TYPE(InquiryPopup, Core::BaseBehaviour, FIELD("list", m_scrollrect), FIELD("mails", m_mailButtons),
               FIELD("close", m_closeButton));

void InquiryPopup::OpenWindow(MailAction mailButtonAction, Callback closeMask) {
    m_mailButtonAction = std::move(mailButtonAction);
    m_closeMask = std::move(closeMask);
    RemoveListeners();
    Host().SetActive(true);
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scrollrect, ScrollVerticalNormalizedPosition::Top);
    // The buttons are in the order of InquiryType.
    for (size_t index = 0; index < m_mailButtons.size(); ++index)
        Listen(m_mailButtons[index],
               [this, index] { m_mailButtonAction(static_cast<Core::InquiryType>(index)); });
    Listen(m_closeButton, SeType::Cancel, [this] { CloseWindow(); });
}

void InquiryPopup::CloseWindow() {
    if (m_closeMask) m_closeMask();
    Host().SetActive(false);
}

void InquiryPopup::RemoveListeners() {
    for (const auto& button : m_mailButtons) button->Clicked.RemoveAll();
    m_closeButton->Clicked.RemoveAll();
}

} // namespace Gui
