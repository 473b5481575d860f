#pragma once

#include "engine/draw/Label.h"

namespace Engine {

// The caret of a text field, together with the selection and the underline of text that an input method is
// composing. Its object covers the label's.
class TextCaret : public Graphic {
    COMPONENT(TextCaret)
public:
    struct Span {
        size_t First = 0, End = 0; // characters of the label's text
        bool IsEmpty() const { return First == End; }
    };

    void OnCreated() override { SetCatchesTouches(false); }
    void Follow(Label& label);
    // Restarts the blinking, with the caret visible.
    void Show(size_t caret, Span marked, Span composed);

    Rectangle Area() const; // the caret's, in this object's coordinates
    size_t CharacterAt(Vector2 point) const;

    void DrawOn(Painter& painter) override;

private:
    const TextLayout::Line& LineOf(size_t character) const;
    float LeftOf(const TextLayout::Line& line, size_t character) const;
    void FillSpan(Painter& painter, Span span, float shareOfHeight, Colour colour) const;

    Ref<Label> m_label;
    size_t m_caret = 0;
    Span m_selection, m_composed;
    double m_blinkStart = 0;
};

} // namespace Engine
