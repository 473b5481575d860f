#pragma once

#include "engine/Math.h"
#include "engine/Object.h"
#include "engine/Ref.h"

#include <functional>
#include <memory>

namespace Engine {

class SceneObject;
struct TweenState;

enum class Ease {
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    OutQuart,
    OutQuint,
    InOutQuint,
    InBack,
    OutBack,
    InBounce,
    OutBounce,
    OutCircular,
};
float ApplyEase(Ease ease, float progress);

enum class Repeat { Restart, BackAndForth };

// A running animation that moves its target from the value it has at the start to an end value. It ends
// silently when the target is destroyed, and continues while the target is hidden. This is only a handle: the
// animation keeps running without it. Options can only be set in the frame in which the tween was created.
class Tween {
public:
    Tween() = default;

    Tween& SetEase(Ease ease); // OutQuad by default
    Tween& SetDelay(float seconds);
    Tween& SetEndless(Repeat repeat);
    Tween& SetRepeats(int times, Repeat repeat);
    Tween& UseRealTime();                       // instead of game time
    Tween& OnStart(std::function<void()> call); // after the delay
    Tween& OnStep(std::function<void()> call);
    Tween& OnComplete(std::function<void()> call);
    Tween& OnComplete(Ref<Object> owner, std::function<void()> call); // not called once the owner is gone

    bool IsPlaying() const;
    // Leaves the value as it is; no more callbacks follow.
    void Kill();
    // Jumps to the end and calls all callbacks due by then. Does nothing to an endless tween.
    void Complete();

protected:
    friend class Sequence;
    friend class Tweens;
    explicit Tween(std::shared_ptr<TweenState> state) : m_state(std::move(state)) {}
    std::shared_ptr<TweenState> m_state;
};

// Tweens that run one after another or in parallel. Each part keeps its own delay and callbacks.
class Sequence : public Tween {
public:
    explicit Sequence(Ref<Object> owner);

    Sequence& Append(Tween part);
    Sequence& Join(Tween part); // starts together with the previous part
    Sequence& Insert(float atSeconds, Tween part);
    Sequence& AppendInterval(float seconds);
    Sequence& AppendCall(std::function<void()> call);
};

class Tweens {
public:
    static Tween Move(SceneObject& object, Vector3 worldPosition, float seconds);
    static Tween MoveLocal(SceneObject& object, Vector3 position, float seconds);
    static Tween MoveLocalX(SceneObject& object, float x, float seconds);
    static Tween MoveLocalY(SceneObject& object, float y, float seconds);
    static Tween MoveAnchored(SceneObject& object, Vector2 position, float seconds);
    static Tween Scale(SceneObject& object, float scale, float seconds);
    static Tween Scale(SceneObject& object, Vector3 scale, float seconds);
    static Tween Rotate(SceneObject& object, Vector3 degrees, float seconds);
    static Tween Resize(SceneObject& object, Vector2 sizeDelta, float seconds);

    // Animates anything with a getter and a setter. Widgets have shortcuts for these (FadeTo, FillTo …).
    static Tween To(Ref<Object> owner, std::function<float()> get, std::function<void(float)> set, float end,
                    float seconds);
    static Tween To(Ref<Object> owner, std::function<Vector3()> get, std::function<void(Vector3)> set,
                    Vector3 end, float seconds);
    static Tween To(Ref<Object> owner, std::function<Colour()> get, std::function<void(Colour)> set,
                    Colour end, float seconds);

    // Changes no value and only calls back after that many seconds, in game time unless UseRealTime is set.
    static Tween Call(Ref<Object> owner, float seconds, std::function<void()> call);

    static void KillAll(); // including pending Call()s
    static void KillOf(const Object& owner);
    static void Advance();
};

} // namespace Engine
