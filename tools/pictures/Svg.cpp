#include "tools/pictures/Svg.h"

#include "tools/figures/CairoImage.h"
#include "tools/pack/YamlText.h"

#include <librsvg/rsvg.h>

#include <stdexcept>

namespace Tools {
namespace {

constexpr int LargestSide = 4096;

// librsvg says "... on line 3 column 1 of data: reason".
[[noreturn]] void Refuse(const std::filesystem::path& file, GError* error) {
    const std::string message = error ? error->message : "it can't be drawn";
    g_clear_error(&error);
    constexpr std::string_view beforeLine = "on line ", beforeReason = ": ";
    const size_t line = message.find(beforeLine), reason = message.find(beforeReason, line);
    if (line == std::string::npos || reason == std::string::npos) throw SourceError(file, 1, message);
    throw SourceError(file, std::atoi(message.c_str() + line + beforeLine.size()),
                      message.substr(reason + beforeReason.size()));
}

} // namespace

Engine::Pixels DrawSvg(const std::filesystem::path& file, std::string_view text) {
    GError* error = nullptr;
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> drawing(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error),
        g_object_unref);
    if (!drawing) Refuse(file, error);
    double width = 0, height = 0;
    const bool hasSize = rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &width, &height) != 0;
    if (!hasSize || std::min(width, height) < 1 || std::max(width, height) > LargestSide)
        throw SourceError(file, 1, "it needs a width and a height from 1 to " + std::to_string(LargestSide));
    const CairoImage image(static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height)));
    const RsvgRectangle area{0, 0, width, height};
    if (!rsvg_handle_render_document(drawing.get(), image.Canvas(), &area, &error)) Refuse(file, error);
    return image.Result();
}

} // namespace Tools
