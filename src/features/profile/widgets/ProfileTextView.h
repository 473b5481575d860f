#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class InputField;
class Label;
} // namespace Engine

namespace Gui {

// A window for editing a text that other players can see.
class ProfileTextView : public Core::BaseBehaviour {
    COMPONENT(ProfileTextView)
public:
    void OpenWindow(const std::string& text);

    void OnCreated() override;

protected:
    virtual bool MayBeEmpty() const = 0;
    virtual void Save(const std::string& text) = 0;
    virtual void OnRefused() {}
    virtual void OnClosed() {}

    Engine::Ref<Engine::Label> m_profileLabel; // the profile's label for this text
    Engine::Ref<Engine::InputField> m_input;

private:
    void OnValueChanged(const std::string& text);
    void OnClickOKButton();
    void CloseWindow();

    Engine::Ref<Engine::SceneObject> m_popupCanvas;
    Engine::Ref<Engine::Button> m_disableButton; // covers everything beside the window; optional
    Engine::Ref<Engine::Label> m_textCount, m_okButtonText;
    Engine::Ref<Engine::Button> m_backButton, m_okButton;
};

class ChangeNameView : public ProfileTextView {
    COMPONENT(ChangeNameView)
public:
    Callback CloseCallback; // called whenever the window has closed, even without a new name

protected:
    bool MayBeEmpty() const override { return false; }
    void Save(const std::string& name) override;
    void OnRefused() override;
    void OnClosed() override;

private:
    void Show(const std::string& name);
};

class EditMessageView : public ProfileTextView {
    COMPONENT(EditMessageView)
protected:
    bool MayBeEmpty() const override { return true; }
    void Save(const std::string& message) override;

private:
    void Show(const std::string& message);
};

} // namespace Gui
