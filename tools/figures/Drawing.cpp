#include "tools/figures/Drawing.h"

#include "tools/figures/CairoImage.h"
#include "tools/pack/Files.h"

#include <cairo.h>
#include <librsvg/rsvg.h>

namespace Tools {
namespace {

constexpr const char* Outline = "#4A3140";
constexpr size_t ColourLength = std::string_view("#RRGGBB").size();

struct Tone {
    int Red, Green, Blue;

    static Tone Parse(std::string_view text) {
        if (text.size() != ColourLength || text[0] != '#')
            throw std::runtime_error("\"" + std::string(text) + "\" isn't a colour like #FFD400");
        const auto readHex = [&](size_t place) {
            return std::stoi(std::string(text.substr(place, 2)), nullptr, 16);
        };
        return {readHex(1), readHex(3), readHex(5)};
    }
    std::string Text() const {
        char text[ColourLength + 1];
        std::snprintf(text, sizeof text, "#%02X%02X%02X", Red, Green, Blue);
        return text;
    }
    // Shadows lean towards a warm violet.
    Tone Shade() const { return {Red * 84 / 100, Green * 72 / 100, Blue * 80 / 100}; }
    // Mixed with 45 % of a warm white.
    Tone Light() const {
        return {(Red * 55 + 255 * 45) / 100, (Green * 55 + 246 * 45) / 100, (Blue * 55 + 229 * 45) / 100};
    }
};

// Removes the attribute from the element and returns its value.
std::string Cut(std::string& element, const std::string& attribute) {
    const std::string opening = " " + attribute + "=\"";
    const size_t start = element.find(opening);
    if (start == std::string::npos) return {};
    const size_t valueStart = start + opening.size();
    const size_t valueEnd = element.find('"', valueStart);
    const std::string value = element.substr(valueStart, valueEnd - valueStart);
    element.erase(start, valueEnd + 1 - start);
    return value;
}

// Removes the word from the list and returns whether it was there.
bool Take(std::string& words, const std::string& word) {
    const size_t place = (" " + words + " ").find(" " + word + " ");
    if (place == std::string::npos) return false;
    words.erase(place, word.size() + 1);
    return true;
}

// Returns a shape of one colour with its lower right edge in the shade, or nothing if its classes don't ask
// for shading. Drawings can refer to the shape itself by its id: to "in-ID" as the clip path for patterns,
// and to "ID" for an outline drawn over them.
std::string AddShading(std::string shape, std::string classes, size_t number) {
    const bool isOutlined = Take(classes, "solid");
    if (!isOutlined && !Take(classes, "body")) return {};
    std::string id = Cut(shape, "id");
    if (id.empty()) id = "shape" + std::to_string(number);
    const std::string shift = Take(classes, "small") ? "-4 -3" : "-8 -5"; // to the upper left
    const std::string outline = Take(classes, "thin") ? "line thin" : "line";
    while (!classes.empty() && classes.back() == ' ') classes.pop_back(); // only the colour is left
    const std::string colour = classes;

    const auto use = [&](const std::string& style) {
        return "<use href=\"#" + id + "\" class=\"" + style + "\"/>";
    };
    // Behind the element's name.
    shape.insert(shape.find(' '), " id=\"" + id + "\"");
    // Paints the shape in the shade, and over it a shifted copy in its colour, clipped to the shape.
    return "<clipPath id=\"in-" + id + "\">" + shape + "</clipPath>" + use(colour + "-shade") +
           "<g clip-path=\"url(#in-" + id + ")\"><g transform=\"translate(" + shift + ")\">" + use(colour) +
           "</g></g>" + (isOutlined ? use(outline) : "");
}

std::string ShadeAll(const std::string& svg) {
    constexpr std::string_view closing = "/>";
    std::string result;
    size_t done = 0; // the text before it is in the result
    for (size_t end = svg.find(closing); end != std::string::npos; end = svg.find(closing, end)) {
        const size_t start = svg.rfind('<', end);
        end += closing.size();
        std::string shape = svg.substr(start, end - start);
        const std::string classes = Cut(shape, "class");
        const std::string shaded = AddShading(shape, classes, /*number=*/start); // unique in the drawing
        if (shaded.empty()) continue;
        result += svg.substr(done, start - done) + shaded;
        done = end;
    }
    return result + svg.substr(done);
}

std::vector<std::string> FindGroups(const std::string& svg) {
    constexpr std::string_view opening = "<g id=\"";
    std::vector<std::string> groups;
    for (size_t at = svg.find(opening); at != std::string::npos; at = svg.find(opening, at)) {
        at += opening.size();
        groups.push_back(svg.substr(at, svg.find('"', at) - at));
    }
    return groups;
}

[[noreturn]] void ThrowFault(const std::string& path, GError* fault) {
    const std::string reason = fault ? fault->message : "it can't be drawn";
    g_clear_error(&fault);
    throw std::runtime_error(path + ": " + reason);
}

} // namespace

void Paints::Set(const std::string& name, const std::string& colour) {
    Tone::Parse(std::string_view(colour).substr(0, ColourLength)); // throws if it isn't a colour
    m_colours[name] = colour;
}

std::string Paints::StyleSheet() const {
    const std::string round = "stroke-linejoin:round;stroke-linecap:round}";
    std::string sheet = std::string(".ink{fill:") + Outline +
                        "}.line{fill:none;stroke-width:6;stroke:" + Outline + ";" + round +
                        ".thin{stroke-width:4}";
    for (const auto& [name, colours] : m_colours) {
        // One or two colours, separated by a space.
        const Tone base = Tone::Parse(std::string_view(colours).substr(0, ColourLength));
        const bool hasShade = colours.size() > ColourLength + 1;
        const std::string shade = hasShade ? colours.substr(ColourLength + 1) : base.Shade().Text();
        sheet += "." + name + "{fill:" + base.Text() + "}." + name + "-shade{fill:" + shade + "}." + name +
                 "-light{fill:" + base.Light().Text() + "}." + name +
                 "-line{fill:none;stroke-width:4;stroke:" + shade + ";" + round;
    }
    return sheet;
}

Drawing::Drawing(const std::string& path, const Paints& paints)
    : m_path(path), m_handle(nullptr, [](RsvgHandle* handle) { g_object_unref(handle); }) {
    const std::string svg = ShadeAll(ReadFile(path));
    GError* fault = nullptr;
    m_handle.reset(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &fault));
    if (!m_handle) ThrowFault(path, fault);

    const std::string sheet = paints.StyleSheet();
    if (!rsvg_handle_set_stylesheet(m_handle.get(), reinterpret_cast<const guint8*>(sheet.data()),
                                    sheet.size(), &fault))
        ThrowFault(path, fault);

    gboolean hasBox{};
    RsvgRectangle box{};
    rsvg_handle_get_intrinsic_dimensions(m_handle.get(), nullptr, nullptr, nullptr, nullptr, &hasBox, &box);
    if (!hasBox) throw std::runtime_error(path + " has no viewBox");
    m_size = {static_cast<float>(box.width), static_cast<float>(box.height)};
    m_groups = FindGroups(svg);
}

Engine::Rectangle Drawing::BoundsOf(const std::string& group) const {
    const RsvgRectangle view{0, 0, m_size.X, m_size.Y};
    RsvgRectangle rough{}; // never too small, but far too large around straight lines
    GError* fault = nullptr;
    if (!rsvg_handle_get_geometry_for_layer(m_handle.get(), ("#" + group).c_str(), &view, &rough, nullptr,
                                            &fault))
        ThrowFault(m_path, fault);

    // Paints the group and looks for the outermost pixels.
    const int left = static_cast<int>(std::floor(rough.x)), top = static_cast<int>(std::floor(rough.y));
    constexpr int rounding = 2; // fractions at both edges
    const CairoImage image(static_cast<int>(rough.width) + rounding,
                           static_cast<int>(rough.height) + rounding);
    cairo_translate(image.Canvas(), -left, -top);
    Paint(image.Canvas(), group);

    const Engine::Pixels pixels = image.Result();
    int firstX = pixels.Width, lastX = -1, firstY = pixels.Height, lastY = -1;
    for (int y = 0; y < pixels.Height; ++y)
        for (int x = 0; x < pixels.Width; ++x) {
            if (pixels.At(x, y) == 0) continue;
            firstX = std::min(firstX, x);
            lastX = std::max(lastX, x);
            firstY = std::min(firstY, y);
            lastY = y;
        }
    if (lastX < 0) return {}; // nothing is painted
    return {static_cast<float>(left + firstX), static_cast<float>(top + firstY),
            static_cast<float>(lastX + 1 - firstX), static_cast<float>(lastY + 1 - firstY)};
}

void Drawing::Paint(cairo_t* canvas, const std::string& group) const {
    const RsvgRectangle view{0, 0, m_size.X, m_size.Y};
    GError* fault = nullptr;
    if (!rsvg_handle_render_layer(m_handle.get(), canvas, ("#" + group).c_str(), &view, &fault))
        ThrowFault(m_path, fault);
}

} // namespace Tools
