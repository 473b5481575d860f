#include "ui/SkeletonScaleUtils.h"

#include <algorithm>

namespace Gui {
namespace {

constexpr float BigUnitShadowScale = 1.4f;
constexpr std::string_view ScaleModifyAssetNames[] = {"1110001", "1110002"};

} // namespace

bool SkeletonScaleUtils::isScaleModifyAssetName(std::string_view assetName) {
    if (assetName.starts_with('u')) assetName.remove_prefix(1);
    return std::ranges::find(ScaleModifyAssetNames, assetName) != std::end(ScaleModifyAssetNames);
}

void SkeletonScaleUtils::ChangeSkeletonScale(Engine::SceneObject& character, std::string_view assetName) {
    if (isScaleModifyAssetName(assetName)) ChangeScale(character);
}

void SkeletonScaleUtils::ChangeScale(Engine::SceneObject& character) {
    character.SetLocalScale({0.8f, 0.8f, 1});
}

void SkeletonScaleUtils::ChangeMapShadowScale(Engine::SceneObject& shadow, std::string_view assetName) {
    ChangeInfoShadowScale(shadow, assetName, 1);
}

void SkeletonScaleUtils::ChangeInfoShadowScale(Engine::SceneObject& shadow, std::string_view assetName,
                                               float defaultScale) {
    const float grown = isScaleModifyAssetName(assetName) ? BigUnitShadowScale : 1;
    shadow.SetLocalScale({defaultScale * grown, defaultScale * grown, grown});
}

} // namespace Gui
