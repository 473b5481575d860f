#pragma once

#include "engine/Event.h"
#include "engine/draw/Label.h"
#include "engine/input/InputDispatcher.h"
#include "engine/widgets/Selectable.h"
#include "engine/widgets/TextCaret.h"

namespace Engine {

// A text field for the player to type in.
class InputField : public Selectable, public ClickListener, public InputDispatcher::TextListener {
    COMPONENT(InputField)
public:
    const std::string& Text() const { return m_text; }
    // The filters and the length limit apply, as for typed text.
    void SetText(const std::string& text);

    // In UTF-16 units; 0 means no limit.
    int32_t LengthLimit() const { return m_lengthLimit; }
    void SetLengthLimit(int32_t limit) { m_lengthLimit = limit; }

    // Gets the text so far, the position and a new character; returns the character to insert, or 0 to reject
    // it. Several filters run one after another.
    using Filter = std::function<char32_t(const std::string& text, size_t position, char32_t character)>;
    void AddFilter(Filter filter) { m_filters.push_back(std::move(filter)); }

    void Select();

    Event<const std::string&> Changed;   // not fired when the text stays the same
    Event<const std::string&> Submitted; // by the Enter key, not by a tap elsewhere
    Event<> Selected;

    void OnCreated() override;
    void OnDisabled() override;
    void OnClick(const Pointer& pointer) override;
    void OnText(const std::string& text) override;
    void OnComposing(const std::string& text, size_t caret, size_t phrase) override;
    void OnTextKey(InputDispatcher::TextKey key, bool isSelecting) override;
    void OnFocusLost() override;
    Rectangle CaretArea() const override;

private:
    std::string Filtered(const std::string& text) const;
    void Take(const std::string& text);
    void Show();

    size_t SelectionStart() const { return std::min(m_caret, m_anchor); }
    size_t SelectionEnd() const { return std::max(m_caret, m_anchor); }
    void MoveCaret(size_t to, bool isSelecting);
    void EraseTo(size_t character); // erases the selection instead, if there is one
    void Submit();
    void GoToNext(); // selects the next field in the same window

    std::string m_text;
    std::string m_composing;  // input method text at the caret, not yet part of m_text
    TextCaret::Span m_phrase; // the part of m_composing that is being changed
    std::string m_placeholder;
    int32_t m_lengthLimit = 0;
    bool m_hasLines = false;
    bool m_isSelected = false;
    size_t m_caret = 0, m_anchor = 0; // in characters; the text between them is selected
    Ref<Label> m_label;
    Ref<TextCaret> m_caretView;
    std::vector<Filter> m_filters;
};

} // namespace Engine
