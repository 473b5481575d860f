#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Math.h"
#include "engine/Ref.h"
#include "engine/time/Routine.h"

namespace Engine {
class SceneObject;
}

namespace Gui::Battle {

class CharacterBase;

// Routines that move units and effects; the caller starts them on the unit. A walk that is interrupted by
// another animation still ends on time.
class MoveUtils {
public:
    static Engine::Routine MoveToTargeBySpeed(CharacterBase& unit);
    static Engine::Routine WaveInCharaMove(CharacterBase& unit, Engine::Vector3 target);
    static Engine::Routine WaveOutCharaMove(CharacterBase& unit, Engine::Vector2 target, float seconds);
    static Engine::Routine SupportMoveAwayByTime(CharacterBase& unit, Engine::Vector2 target, float seconds);
    static Engine::Routine EffectMoveAwayByTime(Engine::Ref<Engine::SceneObject> effect,
                                                Engine::Vector2 target, float seconds);
    static Engine::Vector2 MoveLerp(Engine::Vector2 start, Engine::Vector2 target, float seconds,
                                    float elapsed);
    // Turns a unit towards its target, or with SuportOut back to the right. Has no caller yet: units face
    // their opponents from the start.
    static void SetMoveTargetDirection(CharacterBase& unit, SupportMoveType moveType);
};

} // namespace Gui::Battle
