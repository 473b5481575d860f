#pragma once

#include "framework/SimpleSingleTone.h"

#include <functional>
#include <string>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {

// The window from which there is no way but back to the title. It silences the game, closes every other
// window and resets all managers. Of several errors the first is shown.
class ErrorCanvasmanager : public Core::SimpleSingleTone<ErrorCanvasmanager> {
    COMPONENT(ErrorCanvasmanager)
public:
    // The code is printed under the message; the callback runs when the player confirms.
    void OpenErrorPopup(const std::string& message, const std::string& title = {},
                        const std::string& errorCode = {}, Callback callback = {});
    void CloseErrorPopup();
    bool IsActivedErrorPopup() const;

    void OnCreated() override; // from now on the player sees failures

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
    bool _isOpening = false; // until it has closed
    Engine::Tween m_closeAnimation;
};

} // namespace Gui
