#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class InputField;
class Label;
} // namespace Engine

namespace Gui {

// Asks the player for a name.
class InputUserNameView : public Core::BaseBehaviour {
    COMPONENT(InputUserNameView)
public:
    // `nameInputAction` runs as soon as a valid name has been sent. If the server refuses it, the old name is
    // restored and `refusedAction` runs.
    void OpenWindow(Callback nameInputAction, Callback refusedAction = {});

private:
    void UpdateView();
    void OnValueChanged(const std::string& text);
    void OnClickOKButton();
    void CloseWindow();

    Engine::Ref<Engine::Label> m_mainName, m_textCount, m_okButtonText;
    Engine::Ref<Engine::InputField> m_inputName;
    Engine::Ref<Engine::Button> m_okButton, m_closeButton;
    Callback m_nameInputAction, m_refusedAction;
    Engine::Tween m_closing;
};

} // namespace Gui
