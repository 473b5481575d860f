#include "engine/time/Routine.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Engine {

struct RunningRoutine {
    Ref<Component> Owner;
    Routine Outermost;
    Routine::Handle Current; // the innermost one, which is the one that waits
    Wait WaitsFor;
    int64_t WaitsSince = 0;
    bool IsStopped = false;
    bool IsStepping = false;
};

namespace {

// Destroying a routine may hide objects, and that stops other routines through this list. So it is emptied
// before its routines are destroyed.
struct RoutineList {
    std::vector<std::shared_ptr<RunningRoutine>> Running;
    ~RoutineList() { const auto last = std::exchange(Running, {}); }
};

RoutineList& RunningRoutines() {
    static ProgramWide<RoutineList> s_list;
    return s_list.Get();
}

} // namespace

Wait NextFrame() {
    return {[] { return true; }};
}
Wait EndOfFrame() {
    return {.IsOver = [] { return true; }, .AtEndOfFrame = true};
}
Wait Seconds(float gameSeconds) {
    return {[end = Clock::GameSeconds() + gameSeconds] { return Clock::GameSeconds() >= end; }};
}
Wait RealSeconds(float seconds) {
    // Called once a frame. Time that passes without frames doesn't count.
    return {[left = seconds]() mutable {
        left -= Clock::RealStep();
        return left <= 0;
    }};
}
Wait Until(std::function<bool()> condition) {
    return {std::move(condition)};
}

Routine::~Routine() {
    if (m_handle) m_handle.destroy();
}

Routine& Routine::operator=(Routine&& other) noexcept {
    std::swap(m_handle, other.m_handle);
    return *this;
}

std::coroutine_handle<> Routine::promise_type::FinalAwaiter::await_suspend(Handle self) noexcept {
    const Handle outer = self.promise().Outer;
    if (!outer) return std::noop_coroutine();
    self.promise().Running->Current = outer;
    return outer;
}

void Routine::promise_type::WaitAwaiter::await_suspend(Handle) {
    Promise.Running->WaitsFor = std::move(What);
    Promise.Running->WaitsSince = Clock::FrameCount();
}

std::coroutine_handle<> Routine::promise_type::InnerAwaiter::await_suspend(Handle outer) {
    promise_type& inner = Inner.m_handle.promise();
    inner.Outer = outer;
    inner.Running = outer.promise().Running;
    inner.Running->Current = Inner.m_handle;
    return Inner.m_handle; // which runs at once
}

void Routine::promise_type::InnerAwaiter::await_resume() {
    if (Inner.m_handle.promise().Failure) std::rethrow_exception(Inner.m_handle.promise().Failure);
}

Routine::promise_type::WaitAwaiter Routine::promise_type::await_transform(RoutineHandle other) {
    return {*this, {.IsOver = [other] { return !other.IsRunning(); }, .ForRoutine = other.m_running}};
}

bool RoutineHandle::IsRunning() const {
    const std::shared_ptr<RunningRoutine> running = m_running.lock();
    return running && !running->IsStopped;
}

void RoutineHandle::Stop() {
    if (const std::shared_ptr<RunningRoutine> running = m_running.lock()) running->IsStopped = true;
}

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    if (!owner.Host().IsActive()) {
        Log::Warning("can't start a routine on an inactive object: " + owner.Host().Path());
        return {};
    }
    const Routine::Handle handle = routine.m_handle;
    auto running = std::make_shared<RunningRoutine>(&owner, std::move(routine), handle);
    handle.promise().Running = running.get();
    RunningRoutines().Running.push_back(running);
    Step(running);
    return RoutineHandle(running);
}

void Routines::StopAllOf(const Component& owner) {
    for (const std::shared_ptr<RunningRoutine>& running : RunningRoutines().Running)
        if (running->Owner.Get() == &owner) running->IsStopped = true;
}

void Routines::Step(const std::shared_ptr<RunningRoutine>& running) {
    running->IsStepping = true;
    running->Current.resume();
    running->IsStepping = false;
    const Routine::Handle outermost = running->Outermost.m_handle;
    if (!outermost.done()) return;

    running->IsStopped = true;
    if (outermost.promise().Failure) // thrown once more, so that Guard logs it
        Guard(running->Owner.Get(), [&] { std::rethrow_exception(outermost.promise().Failure); });
    // Resumes the routines that have waited for this one. Uses a copy of the list, as they may start others.
    const std::vector<std::shared_ptr<RunningRoutine>> present = RunningRoutines().Running;
    for (const std::shared_ptr<RunningRoutine>& other : present)
        if (!other->IsStopped && !other->IsStepping && other->WaitsFor.ForRoutine.lock() == running)
            Step(other);
}

void Routines::Resume(bool atEndOfFrame) {
    std::vector<std::shared_ptr<RunningRoutine>>& all = RunningRoutines().Running;
    const std::vector<std::shared_ptr<RunningRoutine>> present = all; // routines may start others
    for (const std::shared_ptr<RunningRoutine>& running : present) {
        if (!running->Owner || !running->Owner->Host().IsActive()) running->IsStopped = true;
        if (running->IsStopped || running->IsStepping || running->WaitsFor.AtEndOfFrame != atEndOfFrame)
            continue;
        // Every other wait lasts at least until the next frame.
        if (!atEndOfFrame && running->WaitsSince == Clock::FrameCount()) continue;
        bool isOver = false;
        const bool hasFailed = !Guard(running->Owner.Get(), [&] { isOver = running->WaitsFor.IsOver(); });
        if (hasFailed) running->IsStopped = true;
        if (isOver) Step(running);
    }

    // Takes the stopped routines out of the list before they are destroyed: see RoutineList.
    const auto firstStopped = std::stable_partition(all.begin(), all.end(), [](const auto& running) {
        return !running->IsStopped || running->IsStepping;
    });
    const std::vector<std::shared_ptr<RunningRoutine>> stopped(firstStopped, all.end());
    all.erase(firstStopped, all.end());
}

void Routines::ResumeDue() {
    Resume(/*atEndOfFrame=*/false);
}
void Routines::ResumeAtEndOfFrame() {
    Resume(/*atEndOfFrame=*/true);
}

} // namespace Engine
