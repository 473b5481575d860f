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

// The colours of a drawing, by the class names that it uses. Each has three tones: class="hair" is the colour
// itself, "hair-shade" is for parts in the shade and "hair-light" for parts in the light. "hair-line" draws
// thin lines in the tone of the shade. "line" draws the outline that all figures have, and "ink" fills with
// its colour.
class Paints {
public:
    // The colour is "#RRGGBB", or "#RRGGBB #RRGGBB" to choose the tone of the shade as well.
    void Set(const std::string& name, const std::string& colour);
    std::string StyleSheet() const;

private:
    std::map<std::string, std::string> m_colours;
};

// An SVG file in which each group with an id is a picture of its own. All are drawn where they belong on a
// figure that stands still. Light falls from the upper left: a shape with class="hair solid" gets its shading
// and outline automatically, one with "hair body" only the shading. On small shapes, "small" narrows the
// shading and "thin" the outline.
class Drawing {
public:
    // Throws std::runtime_error if the file is invalid.
    Drawing(const std::string& path, const Paints& paints);

    const std::vector<std::string>& Groups() const { return m_groups; }
    // Returns the bounds of what the group paints, in the drawing's own units; y points down.
    Engine::Rectangle BoundsOf(const std::string& group) const;
    // Paints the group over whatever is on the canvas, in the drawing's units.
    void Paint(cairo_t* canvas, const std::string& group) const;

private:
    std::string m_path;
    std::unique_ptr<RsvgHandle, void (*)(RsvgHandle*)> m_handle;
    Engine::Vector2 m_size;
    std::vector<std::string> m_groups;
};

} // namespace Tools
