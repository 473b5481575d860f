#pragma once

#include "engine/Object.h"
#include "engine/Ref.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

namespace Engine {

class Component;

// What a running routine waits for. It is checked once a frame, in the order in which routines were started.
struct Wait {
    std::function<bool()> IsOver;
    bool AtEndOfFrame = false;
    std::weak_ptr<struct RunningRoutine> ForRoutine; // if set: resumes as soon as this routine ends
};

Wait NextFrame();
Wait EndOfFrame();
Wait Seconds(float gameSeconds); // 0 waits one frame
Wait RealSeconds(float seconds);
// Checks the condition every frame, from the next one on. To wait for a callback, use Core::Finished.
Wait Until(std::function<bool()> condition);

// A coroutine that belongs to a component:
//
//     Engine::Routine TitleView::ShowLogo(float seconds) {
//         co_await Engine::Seconds(seconds);
//         ...
//     }
//
// Take arguments by value, and never write a routine as a lambda with captures.
//
// GCC 12 miscompiles some expressions inside a co_await. Lambda captures and the contents of braces are
// destroyed twice there, so capture only by reference, and use no braces. Both sides of ?:, && and || are
// evaluated if one of them creates an object, so decide before the co_await. tools/check-code finds mistakes.
class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : m_handle(handle) {}
    Routine(Routine&& other) noexcept : m_handle(std::exchange(other.m_handle, {})) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

private:
    friend class Routines;
    Handle m_handle;
};

// A handle to a started routine, which keeps running when the handle is dropped.
class RoutineHandle {
public:
    RoutineHandle() = default;
    bool IsRunning() const;
    // The routine never resumes from its current wait. One that stops itself still runs on to its next wait.
    void Stop();

private:
    friend class Routines;
    friend struct Routine::promise_type;
    explicit RoutineHandle(std::weak_ptr<struct RunningRoutine> running) : m_running(std::move(running)) {}
    std::weak_ptr<struct RunningRoutine> m_running;
};

struct Routine::promise_type {
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    // Resumes the routine that awaits this one, in the same frame.
    struct FinalAwaiter {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle self) noexcept;
        void await_resume() noexcept {}
    };
    FinalAwaiter final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { Failure = std::current_exception(); }

    struct WaitAwaiter {
        promise_type& Promise;
        Wait What;
        bool await_ready() { return false; }
        void await_suspend(Handle);
        void await_resume() {}
    };
    struct InnerAwaiter {
        Routine Inner;
        bool await_ready() { return false; }
        std::coroutine_handle<> await_suspend(Handle outer);
        void await_resume();
    };
    WaitAwaiter await_transform(Wait wait) { return {*this, std::move(wait)}; }
    InnerAwaiter await_transform(Routine inner) { return {std::move(inner)}; }
    WaitAwaiter await_transform(RoutineHandle other); // waits until it has ended

    struct RunningRoutine* Running = nullptr;
    Handle Outer;
    std::exception_ptr Failure;
};

// All running routines; the frame loop resumes them.
class Routines {
public:
    static RoutineHandle Start(Component& owner, Routine routine);
    static void StopAllOf(const Component& owner);
    static void ResumeDue();
    static void ResumeAtEndOfFrame();

private:
    static void Step(const std::shared_ptr<struct RunningRoutine>& running);
    static void Resume(bool atEndOfFrame);
};

} // namespace Engine
