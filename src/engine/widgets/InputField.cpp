#include "engine/widgets/InputField.h"

#include "engine/draw/Canvas.h"
#include "engine/platform/Platform.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Utf.h"

namespace Engine {
namespace {

constexpr Colour PlaceholderTint{0.55f, 0.5f, 0.45f, 1};
constexpr Colour TextTint{0.29f, 0.19f, 0.25f, 1};

// Counted in characters.
std::string Part(const std::string& text, size_t first, size_t end = std::string::npos) {
    return FromCharacters(std::u32string_view(ToCharacters(text)).substr(first, end - first));
}

} // namespace

COMPONENT_TYPE(InputField, Selectable, FIELD("label", m_label), FIELD("text", m_text),
               FIELD("placeholder", m_placeholder), FIELD("limit", m_lengthLimit),
               FIELD("lines", m_hasLines));

void InputField::OnCreated() {
    // Screens find the caret by this name.
    SceneObject& caret = SceneObject::Make(Host().Name() + " Input Caret", Host());
    m_caretView = caret.AddComponent<TextCaret>();
    if (m_label) m_caretView->Follow(*m_label);
    Show();
}

// A hidden field must lose the focus: otherwise it would still take typed text, and Enter would submit it.
void InputField::OnDisabled() {
    Selectable::OnDisabled();
    if (m_isSelected) InputDispatcher::Instance().Focus({}, nullptr);
}

std::string InputField::Filtered(const std::string& text) const {
    std::string taken;
    for (std::string_view rest = text; !rest.empty();) {
        char32_t character = TakeCharacter(rest);
        if (character < ' ' && !(character == '\n' && m_hasLines)) continue; // pasted control character
        for (const Filter& filter : m_filters)
            if (character) character = filter(taken, taken.size(), character); // 0 rejects it
        if (character) AppendCharacter(taken, character);
    }
    return taken;
}

void InputField::SetText(const std::string& text) {
    std::string taken = Filtered(text);
    if (m_lengthLimit > 0) taken = FirstUtf16Units(taken, static_cast<size_t>(m_lengthLimit));
    const bool wasAtEnd = m_caret == ToCharacters(m_text).size();
    const size_t end = ToCharacters(taken).size();
    m_caret = m_anchor = wasAtEnd ? end : std::min(m_caret, end);
    Take(taken);
}

void InputField::Take(const std::string& text) {
    const bool hasChanged = text != m_text;
    m_text = text;
    Show();
    if (hasChanged) Changed.Fire(m_text);
}

void InputField::Show() {
    if (!m_label) return;
    m_label->SetRich(false); // tags are shown as typed
    const bool showsPlaceholder = m_text.empty() && !m_isSelected;
    m_label->SetText(showsPlaceholder ? m_placeholder
                                      : Part(m_text, 0, m_caret) + m_composing + Part(m_text, m_caret));
    m_label->SetColour(showsPlaceholder ? PlaceholderTint : TextTint);
    if (!m_caretView) return; // fields of hidden screens are filled before OnCreated
    m_caretView->Host().SetActive(m_isSelected);
    if (m_composing.empty()) {
        m_caretView->Show(m_caret, {SelectionStart(), SelectionEnd()}, /*composed=*/{});
        return;
    }
    // While an input method composes text, the part that is being changed is marked like a selection.
    const TextCaret::Span phrase{m_caret + m_phrase.First, m_caret + m_phrase.End};
    const TextCaret::Span composed{m_caret, m_caret + ToCharacters(m_composing).size()};
    m_caretView->Show(phrase.First, phrase, composed);
}

void InputField::Select() {
    InputDispatcher::Instance().Focus(this, this);
    m_isSelected = true;
    m_caret = m_anchor = ToCharacters(m_text).size();
    Show();
    Selected.Fire();
}

void InputField::OnClick(const Pointer& pointer) {
    if (!Reacts()) return;
    if (!m_isSelected) return Select();
    const Vector2 point = Canvas::ScreenToLocal(pointer.Position, m_caretView->Host());
    const size_t shown = m_caretView->CharacterAt(point);
    // The label also shows what has been composed at the caret since the press and isn't part of m_text yet.
    const size_t composed = ToCharacters(m_composing).size();
    const size_t composedBefore = std::clamp(shown, m_caret, m_caret + composed) - m_caret;
    MoveCaret(shown - composedBefore, /*isSelecting=*/false);
}

void InputField::OnText(const std::string& text) {
    m_composing.clear();
    const std::string after = Part(m_text, SelectionEnd());
    // Together, because filters also look at what comes before a character.
    std::string front = Filtered(Part(m_text, 0, SelectionStart()) + text);
    if (m_lengthLimit > 0) {
        const size_t limit = static_cast<size_t>(m_lengthLimit), lengthAfter = Utf16Length(after);
        front = FirstUtf16Units(front, limit - std::min(limit, lengthAfter));
    }
    m_caret = m_anchor = ToCharacters(front).size();
    Take(front + after);
}

void InputField::OnComposing(const std::string& text, size_t caret, size_t phrase) {
    if (!text.empty() && SelectionStart() != SelectionEnd()) EraseTo(m_caret); // it replaces the selection
    m_composing = text;
    m_phrase = {caret, caret + phrase};
    Show();
}

void InputField::OnTextKey(InputDispatcher::TextKey key, bool isSelecting) {
    using enum InputDispatcher::TextKey;
    const size_t end = ToCharacters(m_text).size();
    const size_t previous = m_caret - std::min<size_t>(m_caret, 1), next = std::min(m_caret + 1, end);
    const std::string marked = Part(m_text, SelectionStart(), SelectionEnd());
    const bool leavesSelection = !marked.empty() && !isSelecting; // an arrow key then goes to its edge
    switch (key) {
    case Left:
        return MoveCaret(leavesSelection ? SelectionStart() : previous, isSelecting);
    case Right:
        return MoveCaret(leavesSelection ? SelectionEnd() : next, isSelecting);
    case Start:
        return MoveCaret(0, isSelecting);
    case End:
        return MoveCaret(end, isSelecting);
    case Erase:
        return EraseTo(previous);
    case EraseNext:
        return EraseTo(next);
    case SelectAll:
        m_anchor = 0;
        return MoveCaret(end, /*isSelecting=*/true);
    case Copy:
    case Cut:
        if (marked.empty()) return;
        Platform::Current().SetClipboard(marked);
        if (key == Cut) EraseTo(m_caret);
        return;
    case Paste:
        return OnText(Platform::Current().Clipboard());
    case Next:
        return GoToNext();
    case Submit:
        return this->Submit();
    }
}

void InputField::MoveCaret(size_t to, bool isSelecting) {
    m_caret = to;
    if (!isSelecting) m_anchor = to;
    Show();
}

void InputField::EraseTo(size_t character) {
    if (m_caret == m_anchor) m_anchor = character;
    const size_t first = SelectionStart(), end = SelectionEnd();
    m_caret = m_anchor = first;
    Take(Part(m_text, 0, first) + Part(m_text, end));
}

void InputField::Submit() {
    if (m_hasLines) return OnText("\n");
    InputDispatcher::Instance().Focus({}, nullptr);
    Submitted.Fire(m_text);
}

void InputField::GoToNext() {
    // The window is the nearest object around this one that has several fields.
    for (Ref<SceneObject> window = Host().Parent(); window; window = window->Parent()) {
        auto fields = window->GetComponentsBelow<InputField>();
        std::erase_if(fields, [](const auto& field) { return !field->Reacts(); });
        if (fields.size() < 2) continue;
        const auto own = std::ranges::find(fields, Ref<InputField>(*this));
        const bool isLast = own == fields.end() || own + 1 == fields.end();
        const Ref<InputField> next = isLast ? fields.front() : *(own + 1);
        return next->Select();
    }
}

void InputField::OnFocusLost() {
    m_isSelected = false;
    m_composing.clear();
    Show();
}

Rectangle InputField::CaretArea() const {
    const SceneObject& mark = m_caretView->Host();
    const Rectangle area = m_caretView->Area();
    const auto toScreen = [&](Vector2 point) {
        return Canvas::WorldToScreen(mark.WorldTransform().Apply(point), mark);
    };
    const Vector2 corner = toScreen({area.X, area.Y}), opposite = toScreen({area.Right(), area.Top()});
    return {corner.X, corner.Y, opposite.X - corner.X, opposite.Y - corner.Y};
}

} // namespace Engine
