#include "ui/ConvertImageUtils.h"

#include "engine/draw/PictureFile.h"

namespace Gui {

Engine::Ptr<const Engine::Pixels> ConvertImageUtils::ConvertTexture(std::span<const std::byte> bytes) {
    *tempTexture = Engine::ReadPictureFile(bytes);
    return tempTexture;
}

Engine::Ptr<Engine::Picture> ConvertImageUtils::ConvertSprite(std::span<const std::byte> bytes) {
    tempSprite = Engine::MakePtr<Engine::Picture>(*ConvertTexture(bytes));
    tempSprite->SetPivot({0, 0});
    return tempSprite;
}

void ConvertImageUtils::Dispose() {
    if (tempSprite) tempSprite->Release();
    tempSprite = nullptr;
    tempTexture = nullptr;
}

} // namespace Gui
