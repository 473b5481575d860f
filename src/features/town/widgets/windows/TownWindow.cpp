#include "features/town/widgets/windows/TownWindow.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"

namespace Gui::Town {

COMPONENT_TYPE(TownWindow, Core::BaseBehaviour, FIELD("close", m_closeButton),
               OPTIONAL_FIELD("left", m_leftButton));

void TownWindow::OnCreated() {
    for (const auto& button : {m_closeButton, m_leftButton})
        if (button) Listen(button, Core::SeType::Cancel, [this] { Close(); });
}

void TownWindow::Open(Callback closed) {
    m_callback = std::move(closed);
    Host().Parent()->SetActive(true);
    Host().SetActive(true);
    // Input may still be locked by code that waits for the player to close this window.
    OpenPopupWindow(Host(), [] { EventSystemUtils::Instance()->OpenAllLocks(); });
}

void TownWindow::Close() {
    Leave([this] {
        if (m_callback) m_callback();
    });
}

void TownWindow::Leave(Callback then) {
    ClosePopupWindow(Host(), [this, then = std::move(then)] {
        Hide();
        then();
    });
}

void TownWindow::Hide() {
    Host().SetActive(false);
    Host().Parent()->SetActive(false);
}

} // namespace Gui::Town
