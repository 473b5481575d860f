#include "features/friend/screens/FriendSearchView.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/friend/screens/FriendView.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "texts/FriendMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(FriendSearchView, PopupWindowBase, FIELD("view", m_view), FIELD("ownId", m_displayId),
               FIELD("input", m_inputField), FIELD("search", m_yesButton));

namespace {

const std::string& OwnId() {
    return CoreManager::User::Player().UserInfo->DisplayId;
}

} // namespace

void FriendSearchView::InitializeEvents() {
    PopupWindowBase::InitializeEvents();
    m_displayId->SetText(OwnId());
    m_inputField->SetText("");
    Listen(m_yesButton, Core::SeType::None, [this] { OnSearch(); });
}

void FriendSearchView::OnSearch() {
    const std::string& displayId = m_inputField->Text();
    if (displayId.empty())
        AlertPopupManager::Show(MessageConstants::FriendEmptyID);
    else if (displayId == OwnId())
        AlertPopupManager::Show(MessageConstants::FriendMyID);
    else
        m_view->Search(displayId);
}

} // namespace Gui
