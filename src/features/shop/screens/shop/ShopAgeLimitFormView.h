#pragma once

#include "engine/Event.h"
#include "framework/BaseBehaviour.h"

#include <functional>
#include <string>

namespace Engine {
class Button;
class InputField;
class Label;
} // namespace Engine

namespace Gui::Shop {

// Asks for the year and month of birth before the first purchase, shows the monthly spending limit that
// follows from them, and asks for confirmation.
class ShopAgeLimitFormView : public Core::BaseBehaviour {
    COMPONENT(ShopAgeLimitFormView)
public:
    using BirthCallback = std::function<void(const std::string& year, const std::string& month)>;

    void OnCreated() override;
    void Open(BirthCallback confirmed);

private:
    void Refresh();
    void OpenConfirm();
    void Close(Engine::SceneObject& window, Callback then);
    void AddCloseButtons(Engine::SceneObject& window,
                         std::initializer_list<Engine::Ref<Engine::Button>> buttons);

    BirthCallback m_callback;
    Engine::Ref<Engine::Button> m_maskButton; // around both windows; closes them

    // The form
    Engine::Ref<Engine::SceneObject> m_form;
    Engine::Ref<Engine::Label> m_inputFormBasicInfo, m_inputFormAgeInfo, m_limits;
    Engine::Ref<Engine::InputField> m_inputYear, m_inputMonth;
    Engine::Ref<Engine::Button> m_confirmButton, m_cancelButton, m_closeButton;

    // The confirmation
    Engine::Ref<Engine::SceneObject> m_question;
    Engine::Ref<Engine::Label> m_inputted, m_inputtedInfo;
    Engine::Ref<Engine::Button> m_sure, m_notSure, m_closeQuestion;
    Engine::Subscription m_disposable; // enables m_sure after a delay, so that the player reads first
};

} // namespace Gui::Shop
