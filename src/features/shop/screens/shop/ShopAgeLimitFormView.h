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

// Asks for the year and month of birth before the first purchase, tells how much may be spent in a month, and
// makes sure.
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
    void LetClose(Engine::SceneObject& window, std::initializer_list<Engine::Ref<Engine::Button>> buttons);

    BirthCallback m_callback;
    Engine::Ref<Engine::Button> m_maskButton; // beside both windows

    // The form
    Engine::Ref<Engine::SceneObject> m_form;
    Engine::Ref<Engine::Label> m_inputFormBasicInfo, m_inputFormAgeInfo, m_limits;
    Engine::Ref<Engine::InputField> m_inputYear, m_inputMonth;
    Engine::Ref<Engine::Button> m_confirmButton, m_cancelButton, m_closeButton;

    // What it means, and whether it is true
    Engine::Ref<Engine::SceneObject> m_question;
    Engine::Ref<Engine::Label> m_inputted, m_inputtedInfo;
    Engine::Ref<Engine::Button> m_sure, m_notSure, m_closeQuestion;
    Engine::Subscription m_disposable; // nobody says yes without reading
};

} // namespace Gui::Shop
