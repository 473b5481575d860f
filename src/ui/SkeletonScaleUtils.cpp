#include "ui/SkeletonScaleUtils.h"

#include "framework/ComponentUtils.h"

#include <algorithm>
#include <span>

namespace Gui {
namespace {

bool IsAmong(std::span<const int32_t> numbers, std::string_view assetName) {
    if (assetName.starts_with('u')) assetName.remove_prefix(1);
    return std::ranges::any_of(numbers, [&](int32_t number) { return std::to_string(number) == assetName; });
}

} // namespace

bool SkeletonScaleUtils::isScaleModifyAssetName(std::string_view assetName) {
    return IsAmong(ScaleModifyAssetNames, assetName);
}
bool SkeletonScaleUtils::isScaleModifyAssetName(int32_t assetName) {
    return isScaleModifyAssetName(std::to_string(assetName));
}

bool SkeletonScaleUtils::isDisableShadowAssetName(std::string_view assetName) {
    return IsAmong(DisableShadowAssetNames, assetName);
}
bool SkeletonScaleUtils::isDisableShadowAssetName(int32_t assetName) {
    return isDisableShadowAssetName(std::to_string(assetName));
}

void SkeletonScaleUtils::ChangeSkeletonScale(Engine::SceneObject& character, std::string_view assetName) {
    if (isScaleModifyAssetName(assetName)) ChangeScale(character);
}
void SkeletonScaleUtils::ChangeSkeletonScale(Engine::SceneObject& character, int32_t assetName) {
    ChangeSkeletonScale(character, std::to_string(assetName));
}

void SkeletonScaleUtils::ChangeScale(Engine::SceneObject& character) {
    character.SetLocalScale({BigUnitScale, BigUnitScale, 1});
}

void SkeletonScaleUtils::ChangeMapShadowScale(Engine::SceneObject& shadow, std::string_view assetName) {
    ChangeInfoShadowScale(shadow, assetName, /*defaultScale=*/1);
}

void SkeletonScaleUtils::ChangeInfoShadowScale(Engine::SceneObject& shadow, std::string_view assetName,
                                               float defaultScale) {
    const bool isBig = isScaleModifyAssetName(assetName);
    const float factor = isBig ? BigUnitShadowScale : 1;
    shadow.SetLocalScale({defaultScale * factor, defaultScale * factor, factor});
    if (!isBig && isDisableShadowAssetName(assetName))
        Core::ComponentUtils::SetActiveTransform(shadow, false);
}

void SkeletonScaleUtils::ChangeShadowScale(Engine::SceneObject& shadow, int32_t assetId, float defaultScale) {
    ChangeInfoShadowScale(shadow, std::to_string(assetId), defaultScale);
}

} // namespace Gui
