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

// A change over time that has been set going: moves from where its target is when it begins to an end value.
// It dies silently with its target and runs on while that is hidden. This is a handle: dropping it changes
// nothing. All options are given in the frame in which it was made.
class Tween {
public:
    Tween() = default;

    Tween& SetEase(Ease ease); // out-quad when none is named
    Tween& SetDelay(float seconds);
    Tween& SetEndless(Repeat repeat);
    Tween& SetRepeats(int times, Repeat repeat);
    Tween& UseRealTime();                       // else game time
    Tween& OnStart(std::function<void()> call); // after the delay
    Tween& OnStep(std::function<void()> call);
    Tween& OnComplete(std::function<void()> call);
    Tween& OnComplete(Ref<Object> owner, std::function<void()> call); // whose end silences it

    bool IsPlaying() const;
    // The value stays where it is, and nothing is called any more.
    void Kill();
    // Jumps to the end and runs what is due there.
    void Complete();

protected:
    friend class Sequence;
    friend class Tweens;
    explicit Tween(std::shared_ptr<TweenState> state) : m_state(std::move(state)) {}
    std::shared_ptr<TweenState> m_state;
};

// Tweens one after the other or side by side. Parts keep their own delays and callbacks.
class Sequence : public Tween {
public:
    explicit Sequence(Ref<Object> owner);

    Sequence& Append(Tween part);
    Sequence& Join(Tween part); // together with the part before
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

    // Anything with a getter and a setter. Widgets offer their own (FadeTo, FillTo …) on top of these.
    static Tween To(Ref<Object> owner, std::function<float()> get, std::function<void(float)> set, float end,
                    float seconds);
    static Tween To(Ref<Object> owner, std::function<Vector3()> get, std::function<void(Vector3)> set,
                    Vector3 end, float seconds);
    static Tween To(Ref<Object> owner, std::function<Colour()> get, std::function<void(Colour)> set,
                    Colour end, float seconds);

    // Nothing but its callbacks, after that many seconds of game time unless told otherwise.
    static Tween Call(Ref<Object> owner, float seconds, std::function<void()> call);

    static void KillAll(); // calls under way included
    static void KillOf(const Object& owner);
    static void Advance();
};

} // namespace Engine
