#include "ui/PopupWindowBase.h"

#include "engine/widgets/Button.h"
#include "framework/ComponentUtils.h"

namespace Gui {

COMPONENT_TYPE(PopupWindowBase, Core::BaseBehaviour, OPTIONAL_FIELD("closeButton", closeButton),
               OPTIONAL_FIELD("backMaskButton", backMaskButton), OPTIONAL_FIELD("baseGameObj", baseGameObj),
               OPERATION(Close));

void PopupWindowBase::Open(Callback onOpen, Callback onClose) {
    onOpenPopup = std::move(onOpen);
    onClosePopup = std::move(onClose);
    InitializeEvents();
    Core::ComponentUtils::SafeSetActive(baseGameObj, true);
    Host().SetActive(true);
    OpenPopupWindow(Host(), [this] { OnOpen(); });
}

void PopupWindowBase::InitializeEvents() {
    for (const Engine::Ref<Engine::Button>& button : {closeButton, backMaskButton})
        if (button) Listen(button, CloseSound(), [this] { Close(); });
}

void PopupWindowBase::Close() {
    ClosePopupWindow(Host(), [this] { OnClose(); });
}

void PopupWindowBase::Cancel(Callback callback) {
    ClosePopupWindow(Host(), [this, callback = std::move(callback)] {
        Host().SetActive(false);
        if (callback) callback();
    });
}

void PopupWindowBase::CloseImmediately() {
    Host().SetActive(false);
    OnClose();
}

void PopupWindowBase::OnOpen() {
    if (onOpenPopup) onOpenPopup();
}

void PopupWindowBase::OnClose() {
    Host().SetActive(false);
    Core::ComponentUtils::SafeSetActive(baseGameObj, false);
    for (const Engine::Ref<Engine::Button>& button : {closeButton, backMaskButton})
        if (button) button->Clicked.RemoveAll();
    if (onClosePopup) onClosePopup();
}

} // namespace Gui
