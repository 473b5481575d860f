#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Core {

struct CommonConstants {
    static constexpr int64_t TICKS_PER_MSEC = 10'000;
    static constexpr int64_t TICKS_PER_SEC = 10'000'000;
    static constexpr int32_t MAX_STAMINA = 999;
    static constexpr int32_t MAX_CHAT_IGNORE = 30;
};

// The layers of scene objects: they decide which cameras draw an object, and in which order.
struct LayerConfig {
    static constexpr std::string_view LayerName_Town = "Town";
    static constexpr std::string_view LayerName_TownMapUnit =
        "TownMapUnit"; // figures and buildings on the maps
    static constexpr std::string_view LayerName_TownHUD = "TownHUD";
    static constexpr std::string_view LayerName_TapParticle = "TapParticle";
    static constexpr std::string_view LayerName_Default = "Default";
    static constexpr std::string_view LayerName_CompSkill =
        "Skill"; // a character using a special skill, and its effects
    static constexpr std::string_view LayerName_MotionPlay = "MotionPlay"; // figures in the growth animations
    static constexpr std::string_view Layer_SkeletonCharacterSkill = "Skill"; // drawn by the skill camera
    static constexpr std::string_view Layer_Default = "Default";
};

// The kinds of objects that can be tapped on the town map.
struct TagConfig {
    static constexpr std::string_view Tag_TownFacility = "TownFacility";
    static constexpr std::string_view Tag_TownCharacter = "TownCharacter";
    static constexpr std::string_view Tag_TownFence = "TownFence";
    static constexpr std::string_view Tag_TownTreasure = "TownTreasure";
};

} // namespace Core

namespace Gui::Utils {

enum class GameBuildTarget : int32_t { WebPlayer = 1, WebGL = 2, Android = 3 };

struct GameBuildTargetExtensions {
    static std::string ToString(GameBuildTarget target) {
        switch (target) {
        case GameBuildTarget::WebPlayer:
            return "WebPlayer";
        case GameBuildTarget::WebGL:
            return "WebGL";
        case GameBuildTarget::Android:
            return "Android";
        }
        return std::to_string(static_cast<int32_t>(target));
    }
};

} // namespace Gui::Utils
