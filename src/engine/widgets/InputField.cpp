#include "engine/widgets/InputField.h"

#include "engine/stage/SceneObject.h"
#include "engine/text/Utf.h"

namespace Engine {
namespace {

constexpr Colour PlaceholderTint{0.55f, 0.5f, 0.45f, 1};
constexpr Colour TextTint{0.29f, 0.19f, 0.25f, 1};

} // namespace

COMPONENT_TYPE(InputField, Selectable, FIELD("label", m_label), FIELD("text", m_text),
               FIELD("placeholder", m_placeholder), FIELD("limit", m_lengthLimit),
               FIELD("lines", m_hasLines));

void InputField::OnCreated() {
    // Screens find the caret by this name.
    SceneObject::Make(Host().Name() + " Input Caret", Host());
    Show();
}

void InputField::SetText(const std::string& text) {
    std::string taken;
    for (std::string_view rest = text; !rest.empty();) {
        char32_t character = TakeCharacter(rest);
        if (character == '\n' && !m_hasLines) continue;
        for (const Filter& filter : m_filters)
            if (character) character = filter(taken, taken.size(), character);
        if (character) AppendCharacter(taken, character);
    }
    if (m_lengthLimit > 0) taken = FirstUtf16Units(taken, static_cast<size_t>(m_lengthLimit));
    Take(taken);
}

void InputField::Take(const std::string& text) {
    if (text == m_text) return;
    m_text = text;
    Show();
    Changed.Fire(m_text);
}

void InputField::Show() {
    if (!m_label) return;
    const bool isEmpty = m_text.empty() && !m_isSelected;
    m_label->SetRich(false);
    m_label->SetText(isEmpty ? m_placeholder : m_isSelected ? m_text + "|" : m_text);
    m_label->SetColour(isEmpty ? PlaceholderTint : TextTint);
}

void InputField::Select() {
    Pointers::Instance().Focus(this, this);
    m_isSelected = true;
    Show();
    Selected.Fire();
}

void InputField::OnClick(const Pointer&) {
    if (Reacts() && !m_isSelected) Select();
}

void InputField::OnText(const std::string& text) {
    SetText(m_text + text);
}

void InputField::OnErase() {
    std::u32string characters = ToCharacters(m_text);
    if (characters.empty()) return;
    characters.pop_back();
    Take(FromCharacters(characters));
}

void InputField::OnSubmit() {
    if (m_hasLines)
        OnText("\n");
    else
        Pointers::Instance().Focus({}, nullptr);
}

void InputField::OnFocusLost() {
    m_isSelected = false;
    Show();
    Submitted.Fire(m_text);
}

} // namespace Engine
