#pragma once

#include "engine/stage/SceneObject.h"

#include <array>
#include <string_view>

namespace Gui {

// Two characters are larger than life: they are drawn smaller, on a larger shadow. Characters go by the name
// of their asset, with or without the "u" before it, or by its number.
struct SkeletonScaleUtils {
    static constexpr float BigUnitScale = 0.8f, BigUnitShadowScale = 1.4f;
    static constexpr std::array<int32_t, 2> ScaleModifyAssetNames{1110001, 1110002};
    static constexpr std::array<int32_t, 0> DisableShadowAssetNames{}; // who throws none

    static bool isScaleModifyAssetName(std::string_view assetName);
    static bool isScaleModifyAssetName(int32_t assetName);
    static bool isDisableShadowAssetName(std::string_view assetName);
    static bool isDisableShadowAssetName(int32_t assetName);

    static void ChangeSkeletonScale(Engine::SceneObject& character, std::string_view assetName);
    static void ChangeSkeletonScale(Engine::SceneObject& character, int32_t assetName);
    static void ChangeScale(Engine::SceneObject& character); // whoever it is

    static void ChangeMapShadowScale(Engine::SceneObject& shadow, std::string_view assetName);
    static void ChangeInfoShadowScale(Engine::SceneObject& shadow, std::string_view assetName,
                                      float defaultScale);
    static void ChangeShadowScale(Engine::SceneObject& shadow, int32_t assetId, float defaultScale);
};

} // namespace Gui
