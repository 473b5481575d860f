#pragma once

#include "engine/Event.h"
#include "engine/draw/Label.h"
#include "engine/input/Pointers.h"
#include "engine/widgets/Selectable.h"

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
    Event<const std::string&> Submitted; // the player is done with it
    Event<> Selected;

    void OnCreated() override;
    void OnClick(const Pointer&) override;
    void OnText(const std::string& text) override;
    void OnErase() override;
    void OnSubmit() override;
    void OnFocusLost() override;

private:
    void Take(const std::string& text);
    void Show();

    std::string m_text;
    std::string m_placeholder;
    int32_t m_lengthLimit = 0;
    bool m_hasLines = false;
    bool m_isSelected = false;
    Ref<Label> m_label;
    std::vector<Filter> m_filters;
};

} // namespace Engine
