#pragma once

#include "engine/stage/SceneObject.h"

#include <string_view>

namespace Gui {

// Two characters are larger than life: they are drawn smaller, on a larger shadow. Characters go by the name
// of their asset, with or without the "u" before it.
struct SkeletonScaleUtils {
    static bool isScaleModifyAssetName(std::string_view assetName);

    static void ChangeSkeletonScale(Engine::SceneObject& character, std::string_view assetName);
    static void ChangeScale(Engine::SceneObject& character); // whoever it is
    static void ChangeMapShadowScale(Engine::SceneObject& shadow, std::string_view assetName);
    static void ChangeInfoShadowScale(Engine::SceneObject& shadow, std::string_view assetName,
                                      float defaultScale);
};

} // namespace Gui
