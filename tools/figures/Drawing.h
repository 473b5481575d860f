#pragma once

#include "engine/Math.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

typedef struct _cairo cairo_t;
typedef struct _RsvgHandle RsvgHandle;

namespace Tools {

// The colours that a drawing is painted in, by the names that its classes use. Each name stands for three
// tones: class="hair" is the colour itself, "hair-shade" lies away from the light and "hair-light" towards
// it; "hair-line" draws thin lines in the shade. "line" is the outline of all figures, "ink" its colour as a
// fill.
class Paints {
public:
    // As #RRGGBB, or two of them where the shade is not the usual one.
    void Set(const std::string& name, const std::string& colour);
    std::string StyleSheet() const;

private:
    std::map<std::string, std::string> m_colours;
};

// An SVG file whose groups with an id are pictures of their own. All are drawn where they sit when the figure
// stands still. Light falls from the upper left: a shape with class="hair solid" gets its shade and outline
// by itself, one with "hair body" its shade alone. "small" and "thin" suit both to little shapes.
class Drawing {
public:
    // Raises std::runtime_error for a broken file.
    Drawing(const std::string& path, const Paints& paints);

    const std::vector<std::string>& Groups() const { return m_groups; }
    // The rectangle that the group's ink fills, in the drawing's own units; y grows downwards.
    Engine::Rectangle InkOf(const std::string& group) const;
    // In the units of the drawing, on top of what is there.
    void Paint(cairo_t* canvas, const std::string& group) const;

private:
    std::string m_path;
    std::unique_ptr<RsvgHandle, void (*)(RsvgHandle*)> m_handle;
    Engine::Vector2 m_size;
    std::vector<std::string> m_groups;
};

} // namespace Tools
