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

// Plays the celebration of the player's new level over whatever screen is open, one at a time.
class CommonMotionPlayer {
public:
    using Callback = std::function<void()>;

    // Calls back when it is over, also when it could not be loaded. Of several new levels, each can have its
    // own.
    static void OpenPlayerLevelUpMotion(Callback callback = {}, std::optional<int32_t> level = {});
    static void MotionPlayFinished();

private:
    static void Play(const Engine::ObjectTemplate& motion, std::optional<int32_t> level);

    static inline Engine::Ref<Engine::SceneObject> m_motionRC;
    static inline std::string m_motionBundleName;
    static inline Callback m_actionCallback;
};

} // namespace Gui
