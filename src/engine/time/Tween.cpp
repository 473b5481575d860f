#include "engine/time/Tween.h"

#include "engine/Guard.h"
#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

#include <numbers>

namespace Engine {

float ApplyEase(Ease ease, float t) {
    // Eases in until the middle and then, mirrored, out.
    const auto inOut = [](auto in, float t) { return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; };
    const auto quad = [](float t) { return t * t; };
    const auto cubic = [](float t) { return t * t * t; };
    const auto quint = [](float t) { return t * t * t * t * t; };
    const auto back = [](float t) { return t * t * (2.70158f * t - 1.70158f); }; // 10 % below 0 at first
    const auto outBounce = [](float t) {
        // Four parabolas of the same steepness: the fall from 0 to 1, and three ever smaller bounces.
        if (t < 1 / 2.75f) return 7.5625f * t * t;
        if (t < 2 / 2.75f) return 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f;
        if (t < 2.5f / 2.75f) return 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f;
        return 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f;
    };
    switch (ease) {
    case Ease::Linear:
        return t;
    case Ease::InQuad:
        return quad(t);
    case Ease::OutQuad:
        return 1 - quad(1 - t);
    case Ease::InOutQuad:
        return inOut(quad, t);
    case Ease::InCubic:
        return cubic(t);
    case Ease::OutCubic:
        return 1 - cubic(1 - t);
    case Ease::InOutCubic:
        return inOut(cubic, t);
    case Ease::OutQuart:
        return 1 - quad(quad(1 - t));
    case Ease::OutQuint:
        return 1 - quint(1 - t);
    case Ease::InOutQuint:
        return inOut(quint, t);
    case Ease::InBack:
        return back(t);
    case Ease::OutBack:
        return 1 - back(1 - t);
    case Ease::InBounce:
        return 1 - outBounce(1 - t);
    case Ease::OutBounce:
        return outBounce(t);
    case Ease::OutCircular:
        return std::sqrt(1 - quad(1 - t));
    }
    return t;
}

constexpr int Endless = -1; // instead of a number of runs

// A single tween or a sequence. Its time is advanced by the sequence it belongs to, or by Tweens::Advance.
struct TweenState {
    struct Part {
        float Start;
        std::shared_ptr<TweenState> State;
    };

    Ref<Object> Owner;
    float Duration = 0;
    std::function<void()> Begin;               // reads the start value
    std::function<void(float progress)> Apply; // after easing
    std::vector<Part> Parts;                   // of a sequence

    Engine::Ease Ease = Engine::Ease::OutQuad;
    float Delay = 0;
    int Runs = 1; // or Endless
    Repeat RepeatMode = Repeat::Restart;
    bool IsRealTime = false;
    std::function<void()> OnStart, OnStep, OnComplete;

    double Time = 0; // since creation, including the delay; double, as some tweens run for days
    int64_t MadeIn = Clock::FrameCount();
    bool HasBegun = false;
    bool IsOver = false;

    float Total() const { return Runs < 0 ? INFINITY : Delay + Duration * static_cast<float>(Runs); }

    // Releases everything the callbacks hold, even if handles to the finished tween remain.
    void Forget() {
        OnStart = OnStep = OnComplete = {};
        for (const Part& part : std::exchange(Parts, {})) part.State->Forget();
    }

    void Call(const std::function<void()>& call) {
        if (call) Guard(Owner.Get(), call);
    }

    // Plays up to this time since the creation, with all callbacks due by then.
    void MoveTo(double time) {
        if (IsOver) return;
        if (!Owner) {
            IsOver = true;
            return;
        }
        Time = time;
        if (Time < Delay) return;
        if (!HasBegun) {
            HasBegun = true;
            if (Begin) Guard(Owner.Get(), Begin);
            Call(OnStart);
            if (IsOver || !Owner) return; // OnStart has ended the tween
        }
        constexpr float Rounding = 1e-5f; // error from adding up times in a sequence
        const bool isAtEnd = Time >= Total() - Rounding;
        ApplyTime(isAtEnd);
        Call(OnStep);
        if (!isAtEnd || IsOver) return;
        IsOver = true;
        Call(OnComplete);
    }

private:
    int m_partsRun = 0; // the run, counted from 0, in which the parts of the sequence are

    // Sets the value for the current time, or moves the parts of a sequence there.
    void ApplyTime(bool isAtEnd) {
        const double played = Time - Delay;
        int run = 0;
        if (isAtEnd)
            run = Runs - 1;
        else if (Duration > 0)
            run = static_cast<int>(played / Duration);
        const auto timeInRun = static_cast<float>(isAtEnd ? Duration : played - run * double{Duration});
        if (!Parts.empty()) {
            for (; m_partsRun < run; ++m_partsRun) {
                MoveParts(Duration);
                for (Part& part : Parts) part.State->Restart();
            }
            MoveParts(timeInRun);
            return;
        }
        if (!Apply) return;
        float progress = Duration > 0 ? timeInRun / Duration : 1;
        const bool isBackwards = RepeatMode == Repeat::BackAndForth && run % 2 == 1;
        if (isBackwards) progress = 1 - progress;
        Guard(Owner.Get(), [&] { Apply(ApplyEase(Ease, progress)); });
    }

    // Stops at the start and end of every part, so that a long step does everything in the right order.
    void MoveParts(float until) {
        std::vector<float> stops{until};
        for (const Part& part : Parts)
            for (const float stop : {part.Start + part.State->Delay, part.Start + part.State->Total()})
                if (stop < until) stops.push_back(stop);
        std::sort(stops.begin(), stops.end());
        const std::vector<Part> parts = Parts; // a copy: a callback may change the sequence
        for (const float stop : stops)
            for (const Part& part : parts) {
                if (IsOver) return;
                if (stop >= part.Start) part.State->MoveTo(stop - part.Start);
            }
    }

    void Restart() {
        Time = 0;
        m_partsRun = 0;
        HasBegun = IsOver = false;
        for (Part& part : Parts) part.State->Restart();
    }
};

namespace {

struct TweenList {
    std::vector<std::shared_ptr<TweenState>> Running;
};

TweenList& RunningTweens() {
    static ProgramWide<TweenList> s_list;
    return s_list.Get();
}

Colour Mix(Colour a, Colour b, float t) {
    return {a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t};
}
Vector3 Mix(Vector3 a, Vector3 b, float t) {
    return a + (b - a) * t;
}
float Mix(float a, float b, float t) {
    return a + (b - a) * t;
}

std::shared_ptr<TweenState> Start(Ref<Object> owner, float seconds) {
    auto state = std::make_shared<TweenState>();
    state->Owner = owner;
    state->Duration = seconds;
    RunningTweens().Running.push_back(state);
    return state;
}

template <class Value> std::shared_ptr<TweenState> StartTo(Ref<Object> owner, std::function<Value()> get,
                                                           std::function<void(Value)> set, Value end,
                                                           float seconds) {
    std::shared_ptr<TweenState> state = Start(owner, seconds);
    const auto start = std::make_shared<Value>();
    state->Begin = [start, get = std::move(get)] { *start = get(); };
    state->Apply = [start, set = std::move(set), end](float progress) {
        set(progress == 1 ? end : Mix(*start, end, progress)); // exactly the end value, without rounding
    };
    return state;
}

} // namespace

Tween& Tween::SetEase(Ease ease) {
    m_state->Ease = ease;
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    m_state->Delay = seconds;
    return *this;
}
Tween& Tween::SetEndless(Repeat repeat) {
    return SetRepeats(Endless, repeat);
}
Tween& Tween::UseRealTime() {
    m_state->IsRealTime = true;
    return *this;
}
Tween& Tween::OnStart(std::function<void()> call) {
    m_state->OnStart = std::move(call);
    return *this;
}
Tween& Tween::OnStep(std::function<void()> call) {
    m_state->OnStep = std::move(call);
    return *this;
}
Tween& Tween::OnComplete(std::function<void()> call) {
    m_state->OnComplete = std::move(call);
    return *this;
}

Tween& Tween::OnComplete(Ref<Object> owner, std::function<void()> call) {
    return OnComplete([owner, call = std::move(call)] {
        if (owner) call();
    });
}

Tween& Tween::SetRepeats(int times, Repeat repeat) {
    m_state->Runs = times;
    m_state->RepeatMode = repeat;
    return *this;
}

bool Tween::IsPlaying() const {
    return m_state && !m_state->IsOver && m_state->Owner;
}

void Tween::Kill() {
    if (m_state) m_state->IsOver = true;
}

void Tween::Complete() {
    if (IsPlaying() && m_state->Runs > 0) m_state->MoveTo(m_state->Total());
}

Sequence::Sequence(Ref<Object> owner) : Tween(Start(owner, 0)) {}

Sequence& Sequence::Append(Tween part) {
    return Insert(m_state->Duration, std::move(part));
}

Sequence& Sequence::Join(Tween part) {
    return Insert(m_state->Parts.empty() ? 0 : m_state->Parts.back().Start, std::move(part));
}

Sequence& Sequence::Insert(float atSeconds, Tween part) {
    std::erase(RunningTweens().Running, part.m_state); // from now on the sequence moves it
    m_state->Parts.push_back({atSeconds, part.m_state});
    m_state->Duration = std::max(m_state->Duration, atSeconds + part.m_state->Total());
    return *this;
}

Sequence& Sequence::AppendInterval(float seconds) {
    m_state->Duration += seconds;
    return *this;
}

Sequence& Sequence::AppendCall(std::function<void()> call) {
    return Append(Tweens::Call(m_state->Owner, 0, std::move(call)));
}

Tween Tweens::To(Ref<Object> owner, std::function<float()> get, std::function<void(float)> set, float end,
                 float seconds) {
    return Tween(StartTo<float>(owner, std::move(get), std::move(set), end, seconds));
}
Tween Tweens::To(Ref<Object> owner, std::function<Vector3()> get, std::function<void(Vector3)> set,
                 Vector3 end, float seconds) {
    return Tween(StartTo<Vector3>(owner, std::move(get), std::move(set), end, seconds));
}
Tween Tweens::To(Ref<Object> owner, std::function<Colour()> get, std::function<void(Colour)> set, Colour end,
                 float seconds) {
    return Tween(StartTo<Colour>(owner, std::move(get), std::move(set), end, seconds));
}

// The functions below may keep a reference to the object, because a tween calls nothing once its owner is
// gone.

Tween Tweens::Move(SceneObject& object, Vector3 worldPosition, float seconds) {
    return To(
        &object, [&object] { return object.WorldPosition(); },
        [&object](Vector3 value) { object.SetWorldPosition(value); }, worldPosition, seconds);
}
Tween Tweens::MoveLocal(SceneObject& object, Vector3 position, float seconds) {
    return To(
        &object, [&object] { return object.LocalPosition(); },
        [&object](Vector3 value) { object.SetLocalPosition(value); }, position, seconds);
}
Tween Tweens::MoveLocalX(SceneObject& object, float x, float seconds) {
    return To(
        &object, [&object] { return object.LocalPosition().X; },
        [&object](float value) {
            const Vector3 now = object.LocalPosition();
            object.SetLocalPosition({value, now.Y, now.Z});
        },
        x, seconds);
}
Tween Tweens::MoveLocalY(SceneObject& object, float y, float seconds) {
    return To(
        &object, [&object] { return object.LocalPosition().Y; },
        [&object](float value) {
            const Vector3 now = object.LocalPosition();
            object.SetLocalPosition({now.X, value, now.Z});
        },
        y, seconds);
}
Tween Tweens::MoveAnchored(SceneObject& object, Vector2 position, float seconds) {
    return To(
        &object, [&object] { return Vector3(object.AnchoredPosition()); },
        [&object](Vector3 value) { object.SetAnchoredPosition(value); }, Vector3(position), seconds);
}
Tween Tweens::Scale(SceneObject& object, float scale, float seconds) {
    return Scale(object, Vector3{scale, scale, scale}, seconds);
}
Tween Tweens::Scale(SceneObject& object, Vector3 scale, float seconds) {
    return To(
        &object, [&object] { return object.LocalScale(); },
        [&object](Vector3 value) { object.SetLocalScale(value); }, scale, seconds);
}
Tween Tweens::Rotate(SceneObject& object, Vector3 degrees, float seconds) {
    return To(
        &object, [&object] { return object.LocalRotation(); },
        [&object](Vector3 value) { object.SetLocalRotation(value); }, degrees, seconds);
}
Tween Tweens::Resize(SceneObject& object, Vector2 sizeDelta, float seconds) {
    return To(
        &object, [&object] { return Vector3(object.SizeDelta()); },
        [&object](Vector3 value) { object.SetSizeDelta(value); }, Vector3(sizeDelta), seconds);
}

Tween Tweens::Call(Ref<Object> owner, float seconds, std::function<void()> call) {
    Tween tween(Start(owner, seconds));
    tween.OnComplete(std::move(call));
    return tween;
}

void Tweens::KillAll() {
    for (const std::shared_ptr<TweenState>& tween : RunningTweens().Running) tween->IsOver = true;
}

void Tweens::KillOf(const Object& owner) {
    for (const std::shared_ptr<TweenState>& tween : RunningTweens().Running)
        if (tween->Owner.Get() == &owner) tween->IsOver = true;
}

void Tweens::Advance() {
    const std::vector<std::shared_ptr<TweenState>> present = RunningTweens().Running;
    for (const std::shared_ptr<TweenState>& tween : present) {
        if (tween->MadeIn == Clock::FrameCount()) continue; // starts in the next frame
        tween->MoveTo(tween->Time + (tween->IsRealTime ? Clock::RealStep() : Clock::GameStep()));
    }
    // Includes those that were created and killed in the loop above.
    const std::vector<std::shared_ptr<TweenState>> all = RunningTweens().Running;
    std::erase_if(RunningTweens().Running,
                  [](const std::shared_ptr<TweenState>& tween) { return tween->IsOver; });
    for (const std::shared_ptr<TweenState>& tween : all)
        if (tween->IsOver) tween->Forget();
}

} // namespace Engine
