#pragma once

#include "engine/stage/SceneObject.h"

#include <array>
#include <string_view>

namespace Gui {

// Two characters have oversized figures: these are drawn smaller, with a larger shadow. Characters are
// identified by the name of their asset, with or without its leading "u", or by its number.
struct SkeletonScaleUtils {
    static constexpr float BigUnitScale = 0.8f, BigUnitShadowScale = 1.4f;
    static constexpr std::array<int32_t, 2> ScaleModifyAssetNames{1110001, 1110002};
    static constexpr std::array<int32_t, 0> DisableShadowAssetNames{}; // characters without a shadow

    static bool isScaleModifyAssetName(std::string_view assetName);
    static bool isScaleModifyAssetName(int32_t assetName);
    static bool isDisableShadowAssetName(std::string_view assetName);
    static bool isDisableShadowAssetName(int32_t assetName);

    static void ChangeSkeletonScale(Engine::SceneObject& character, std::string_view assetName);
    static void ChangeSkeletonScale(Engine::SceneObject& character, int32_t assetName);
    static void ChangeScale(Engine::SceneObject& character); // for any character

    static void ChangeMapShadowScale(Engine::SceneObject& shadow, std::string_view assetName);
    static void ChangeInfoShadowScale(Engine::SceneObject& shadow, std::string_view assetName,
                                      float defaultScale);
    static void ChangeShadowScale(Engine::SceneObject& shadow, int32_t assetId, float defaultScale);
};

} // namespace Gui
