#pragma once

#include "engine/Event.h"
#include "engine/draw/Label.h"
#include "engine/input/Pointers.h"
#include "engine/widgets/Selectable.h"
#include "engine/widgets/TextCaret.h"

namespace Engine {

// A text that the player types.
class InputField : public Selectable, public ClickListener, public Pointers::TextTaker {
    COMPONENT(InputField)
public:
    const std::string& Text() const { return m_text; }
    // Through all filters and up to the limit, like typed text.
    void SetText(const std::string& text);

    // In UTF-16 units; 0 for none.
    int32_t LengthLimit() const { return m_lengthLimit; }
    void SetLengthLimit(int32_t limit) { m_lengthLimit = limit; }

    // Given the text so far, the position and a character, gives the character to take, or 0 to refuse it.
    // Several filters work one after the other.
    using Filter = std::function<char32_t(const std::string& text, size_t position, char32_t character)>;
    void AddFilter(Filter filter) { m_filters.push_back(std::move(filter)); }

    void Select();

    Event<const std::string&> Changed;   // not when the text is the same
    Event<const std::string&> Submitted; // by its key, not by a tap somewhere else
    Event<> Selected;

    void OnCreated() override;
    void OnDisabled() override;
    void OnClick(const Pointer& pointer) override;
    void OnText(const std::string& text) override;
    void OnComposing(const std::string& text, size_t caret, size_t phrase) override;
    void OnTextKey(Pointers::TextKey key, bool isMarking) override;
    void OnFocusLost() override;
    Rectangle CaretArea() const override;

private:
    std::string Filtered(const std::string& text) const;
    void Take(const std::string& text);
    void Show();

    size_t MarkStart() const { return std::min(m_caret, m_anchor); }
    size_t MarkEnd() const { return std::max(m_caret, m_anchor); }
    void MoveCaret(size_t to, bool isMarking);
    void EraseTo(size_t character); // or what is marked
    void Submit();
    void GoToNext(); // field of the same window

    std::string m_text;
    std::string m_composing;  // stands at the caret, but not yet in the text
    TextCaret::Span m_phrase; // of it, which is being changed
    std::string m_placeholder;
    int32_t m_lengthLimit = 0;
    bool m_hasLines = false;
    bool m_isSelected = false;
    size_t m_caret = 0, m_anchor = 0; // characters before them; what lies between is marked
    Ref<Label> m_label;
    Ref<TextCaret> m_mark;
    std::vector<Filter> m_filters;
};

} // namespace Engine
