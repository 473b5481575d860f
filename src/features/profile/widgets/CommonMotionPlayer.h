#pragma once

#include "engine/Ref.h"

#include <functional>
#include <optional>
#include <string>

namespace Engine {
class ObjectTemplate;
class SceneObject;
} // namespace Engine

namespace Gui {

// Plays the celebration of a new player level over the current screen, one at a time.
class CommonMotionPlayer {
public:
    using Callback = std::function<void()>;

    // Calls back when it is over, or if it couldn't be loaded. Without a level, it shows the player's current
    // one; several new levels can be celebrated one by one.
    static void OpenPlayerLevelUpMotion(Callback callback = {}, std::optional<int32_t> level = {});
    static void MotionPlayFinished();

private:
    static void Play(const Engine::ObjectTemplate& motion, std::optional<int32_t> level);

    static inline Engine::Ref<Engine::SceneObject> m_motionRC;
    static inline std::string m_motionBundleName;
    static inline Callback m_actionCallback;
};

} // namespace Gui
