#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/sound/SeType.h"

namespace Engine {
class Button;
}

namespace Gui {

// A window over a screen, closed by its close button or by a tap outside it. Scene files may omit the two
// buttons and baseGameObj.
class PopupWindowBase : public Core::BaseBehaviour {
    COMPONENT(PopupWindowBase)
public:
    void Open(Callback onOpen = {}, Callback onClose = {});

    virtual void InitializeEvents(); // makes both buttons call Close, and nothing else
    virtual void Close();
    // Closes the window but runs only the given callback, not onClosePopup. baseGameObj stays visible.
    void Cancel(Callback callback = {});
    void CloseImmediately(); // without sound or animation

protected:
    virtual void OnOpen();
    virtual void OnClose();
    // The sound of a tap that closes the window. The closing animation has its own sound as well.
    virtual Core::SeType CloseSound() const { return Core::SeType::Cancel; }

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> backMaskButton;
    Engine::Ref<Engine::SceneObject> baseGameObj; // shown with it, such as a shade
    Callback onOpenPopup, onClosePopup;
};

} // namespace Gui
