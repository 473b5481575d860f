#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/TextLayout.h"

#include <string>

namespace Engine {

// A text in a rectangle.
class Label : public Graphic {
    COMPONENT(Label)
public:
    const std::string& Text() const { return m_text; }
    void SetText(std::string text) { m_text = std::move(text); }
    int32_t FontSize() const { return m_fontSize; }
    void SetFontSize(int32_t size) { m_fontSize = size; }
    void SetAlignment(TextAlignment alignment) { m_alignment = alignment; }

    // When off, tags are shown as plain text, for example in players' names.
    bool IsRich() const { return m_isRich; }
    void SetRich(bool rich) { m_isRich = rich; }
    // When off, only a line feed begins a new line.
    bool Wraps() const { return m_wraps; }
    void SetWraps(bool wraps) { m_wraps = wraps; }
    // A transparent colour means none.
    void SetOutline(Colour colour, float width = 2);
    void SetShadow(Colour colour) { m_shadow = colour; }

    float PreferredWidth() const;  // without wrapping
    float PreferredHeight() const; // at the rectangle's current width
    bool Overflows() const;        // whether the text is larger than its rectangle

    // For carets: the lines and letters, and where each line begins in the object's coordinates.
    const TextLayout& Layout() const;
    Vector2 LineStart(const TextLayout::Line& line) const; // its left end, at the text's upper edge

    void DrawOn(Painter& painter) override;

private:
    TextStyle Style() const;
    const TextLayout& Update(TextLayout& layout, const TextStyle& style) const;
    Colour ColourOf(const TextLayout::Letter& letter) const;
    void DrawLetters(Painter& painter, Colour colour, Vector2 offset, int outline) const;

    std::string m_text;
    int32_t m_fontSize = 24;
    TextAlignment m_alignment = TextAlignment::MiddleCentre;
    bool m_isRich = true;
    bool m_wraps = true;
    bool m_isBold = false;
    bool m_fits = false; // shrinks the text to the rectangle's width, so that a long name stays in its place
    float m_lineSpacing = 1;
    float m_outlineWidth = 2;
    Colour m_outline{0, 0, 0, 0};
    Colour m_shadow{0, 0, 0, 0};
    mutable TextLayout m_layout, m_unwrapped; // made on first use
    float m_lastScale = 0;
    float m_letterScale = 1; // pixels per unit for which letters are rendered
};

} // namespace Engine
