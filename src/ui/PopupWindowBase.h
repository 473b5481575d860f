#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/sound/SeType.h"

namespace Engine {
class Button;
}

namespace Gui {

// A window over a screen that a close button or a tap beside it closes. What a scene file leaves out of the
// three objects is not there.
class PopupWindowBase : public Core::BaseBehaviour {
    COMPONENT(PopupWindowBase)
public:
    void Open(Callback onOpen = {}, Callback onClose = {});

    virtual void InitializeEvents(); // gives both buttons their one action: Close
    virtual void Close();
    // Shrinks it away and tells the callback alone: nobody hears that it has closed, and what stands behind
    // stays.
    void Cancel(Callback callback = {});
    void CloseImmediately(); // without sound and movement

protected:
    virtual void OnOpen();
    virtual void OnClose();
    // Of the tap that closes it; the window's own movement is heard as well.
    virtual Core::SeType CloseSound() const { return Core::SeType::Cancel; }

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> backMaskButton;
    Engine::Ref<Engine::SceneObject> baseGameObj; // shown with it, such as a shade
    Callback onOpenPopup, onClosePopup;
};

} // namespace Gui
