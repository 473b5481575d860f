#pragma once

#include "framework/SimpleSingleTone.h"

#include <functional>
#include <string>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {

// The window for fatal errors, which leads back to the title. It stops all sound, closes other windows and
// resets all managers. If there are several errors, it shows the first.
class ErrorCanvasmanager : public Core::SimpleSingleTone<ErrorCanvasmanager> {
    COMPONENT(ErrorCanvasmanager)
public:
    // The code is printed under the message; the callback runs when the player confirms.
    void OpenErrorPopup(const std::string& message, const std::string& title = {},
                        const std::string& errorCode = {}, Callback callback = {});
    void CloseErrorPopup();
    bool IsActivedErrorPopup() const;

    void OnCreated() override; // from then on, errors are shown to the player

private:
    void SetTitle(const std::string& title);
    void SetMessage(const std::string& message, const std::string& errorCode);
    void OpenPopupFinished();
    void OnClickConfirm();
    static Engine::Routine LoadTitleFinished(Engine::Ref<ErrorCanvasmanager> self);
    void CloseErrorPopupFinished();

    Engine::Ref<Engine::SceneObject> m_errorCanvas;
    Engine::Ref<Engine::SceneObject> m_errorWindow;
    Engine::Ref<Engine::SceneObject> m_titleFrame;
    Engine::Ref<Engine::Label> m_title, m_errorMessage;
    Engine::Ref<Engine::Button> m_confirmButton;
    Callback m_callback;
    bool _isOpening = false; // stays true until the window has closed
    Engine::Tween m_closeAnimation;
};

} // namespace Gui
