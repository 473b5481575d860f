#include "engine/time/Timers.h"

#include "engine/ProgramWide.h"
#include "engine/stage/Component.h"
#include "engine/time/Clock.h"

namespace Engine {
namespace {

constexpr float NoInterval = -1; // calls only once

struct Timer {
    Ref<Object> Owner;
    Component* ActiveOwner = nullptr; // null: also runs while the owner is hidden
    bool IsGameTime = false;
    float Left;
    float Interval; // below 0: once
    std::function<void(int64_t)> Call;
    int64_t Tick = 0;
    int64_t StartFrame = Clock::FrameCount();
    bool IsOn = true;
};

struct TimerList {
    std::vector<std::shared_ptr<Timer>> Timers;
};

TimerList& RunningTimers() {
    static ProgramWide<TimerList> s_list;
    return s_list.Get();
}

Subscription Add(Timer timer) {
    const auto added = std::make_shared<Timer>(std::move(timer));
    RunningTimers().Timers.push_back(added);
    return Subscription(std::shared_ptr<bool>(added, &added->IsOn));
}

std::function<void(int64_t tick)> WithoutTick(std::function<void()> call) {
    return [call = std::move(call)](int64_t) { call(); };
}

} // namespace

Subscription Timers::Every(Ref<Object> owner, float seconds, std::function<void(int64_t)> call) {
    return Add({.Owner = owner, .Left = seconds, .Interval = seconds, .Call = std::move(call)});
}

Subscription Timers::Once(Ref<Object> owner, float seconds, std::function<void()> call) {
    return Add(
        {.Owner = owner, .Left = seconds, .Interval = NoInterval, .Call = WithoutTick(std::move(call))});
}

Subscription Timers::EveryWhileActive(Component& owner, float seconds, std::function<void(int64_t)> call) {
    return Add({.Owner = &owner,
                .ActiveOwner = &owner,
                .Left = seconds,
                .Interval = seconds,
                .Call = std::move(call)});
}

Subscription Timers::InGameTime(Ref<Object> owner, float delay, float interval, std::function<void()> call) {
    return Add({.Owner = owner,
                .IsGameTime = true,
                .Left = delay,
                .Interval = interval > 0 ? interval : NoInterval,
                .Call = WithoutTick(std::move(call))});
}

void Timers::CancelInGameTimeOf(const Object& owner) {
    for (const std::shared_ptr<Timer>& timer : RunningTimers().Timers)
        if (timer->IsGameTime && timer->Owner.Get() == &owner) timer->IsOn = false;
}

void Timers::CallDue() {
    std::vector<std::shared_ptr<Timer>>& all = RunningTimers().Timers;
    const std::vector<std::shared_ptr<Timer>> present = all; // calls may add others
    for (const std::shared_ptr<Timer>& timer : present) {
        if (!timer->Owner) timer->IsOn = false;
        // A new timer counts from the next frame on.
        if (!timer->IsOn || timer->StartFrame == Clock::FrameCount()) continue;
        if (timer->ActiveOwner && !timer->ActiveOwner->IsActiveAndEnabled()) {
            timer->Left = 0; // calls as soon as it is active, to show what has changed meanwhile
            continue;
        }
        timer->Left -= timer->IsGameTime ? Clock::GameStep() : Clock::RealStep();
        if (timer->Left > 0) continue;
        if (timer->Interval < 0) // calls only once
            timer->IsOn = false;
        else
            timer->Left += timer->Interval;
        Guard(timer->Owner.Get(), [&] { timer->Call(timer->Tick++); });
    }
    std::erase_if(all, [](const std::shared_ptr<Timer>& timer) { return !timer->IsOn; });
}

} // namespace Engine
