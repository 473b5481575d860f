#include "engine/draw/Picture.h"

namespace Engine {

std::vector<std::byte> Picture::Pack(const Pixels& pixels, PictureBorder border) {
    ByteWriter writer;
    writer.Number<uint16_t>(static_cast<uint16_t>(pixels.Width));
    writer.Number<uint16_t>(static_cast<uint16_t>(pixels.Height));
    for (const float edge : {border.Left, border.Bottom, border.Right, border.Top})
        writer.Number<float>(edge);
    writer.Bytes(std::as_bytes(std::span(pixels.Data)));
    return writer.Take();
}

const AssetKind Picture::Kind{
    "picture", [](const std::string& name, SharedBytes bytes) -> AssetMaker {
        constexpr float WidestBorder = 65535; // as wide as a picture can be
        ByteReader reader(bytes.View);
        const int width = reader.Number<uint16_t>(), height = reader.Number<uint16_t>();
        PictureBorder border;
        for (float* edge : {&border.Left, &border.Bottom, &border.Right, &border.Top}) {
            *edge = reader.Number<float>();
            if (!(*edge >= 0 && *edge <= WidestBorder)) throw BrokenBytes("its border is out of bounds");
        }
        const size_t size = sizeof(uint32_t) * static_cast<size_t>(width) * static_cast<size_t>(height);
        if (size != reader.Left()) throw BrokenBytes("its size doesn't match its pixels");
        const auto picture = std::make_shared<Pixels>(width, height);
        if (size) std::memcpy(picture->Data.data(), reader.Take(size).data(), size);
        return
            [name, picture, border](Bundle&) { return MakePtr<Picture>(std::move(*picture), border, name); };
    }};

} // namespace Engine
