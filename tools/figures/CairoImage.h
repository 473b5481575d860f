#pragma once

#include "engine/draw/Picture.h"

#include <memory>

typedef struct _cairo cairo_t;

namespace Tools {

// A Cairo canvas, and the picture painted on it.
class CairoImage {
public:
    CairoImage(int width, int height);
    cairo_t* Canvas() const { return m_canvas.get(); }
    Engine::Pixels Result() const;

private:
    std::unique_ptr<cairo_t, void (*)(cairo_t*)> m_canvas;
};

} // namespace Tools
