#include "tools/figures/CairoImage.h"

#include <cairo.h>

namespace Tools {

CairoImage::CairoImage(int width, int height) : m_canvas(nullptr, cairo_destroy) {
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
    m_canvas.reset(cairo_create(surface));
    cairo_surface_destroy(surface); // the canvas holds a reference to it
}

Engine::Pixels CairoImage::Result() const {
    cairo_surface_t* surface = cairo_get_target(m_canvas.get());
    cairo_surface_flush(surface);
    Engine::Pixels pixels(cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface));
    const unsigned char* data = cairo_image_surface_get_data(surface);
    const auto stride = static_cast<size_t>(cairo_image_surface_get_stride(surface)); // may include padding
    const size_t rowBytes = static_cast<size_t>(pixels.Width) * sizeof(uint32_t);
    for (size_t y = 0; y < static_cast<size_t>(pixels.Height); ++y)
        std::memcpy(&pixels.At(0, static_cast<int>(y)), data + y * stride, rowBytes);
    return pixels;
}

} // namespace Tools
