#include "engine/time/Shake.h"

#include "engine/Random.h"
#include "engine/stage/SceneObject.h"

#include <numbers>

namespace Engine {

Tween Shake(SceneObject& object, float seconds, float strength, int pushes, Ease ease) {
    constexpr float HalfTurn = std::numbers::pi_v<float>;
    const Vector3 rest = object.LocalPosition();
    const float step = 1 / static_cast<float>(pushes);
    float direction = Random::Float(0, 2 * HalfTurn);
    float reach = strength;
    Sequence shake(&object);
    for (int push = 1; push <= pushes; ++push) {
        const Vector3 pushed = rest + Vector3{std::cos(direction), std::sin(direction)} * reach;
        const Vector3 target = push == pushes ? rest : pushed;
        shake.Append(Tweens::MoveLocal(object, target, seconds * step).SetEase(ease));
        reach -= strength * step;
        direction += HalfTurn + Random::Float(-HalfTurn / 2, HalfTurn / 2); // roughly back
    }
    return shake;
}

} // namespace Engine
