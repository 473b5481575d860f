#pragma once

// The game does not use this file yet.

#include <functional>
#include <memory>
#include <vector>

namespace Core {

// Runs steps that each call `next` when they are done: one after another (RunSync), or all at once
// (RunAsync). Calls back when all are done. Steps keep their status, so a sequence can only run once.
class ActionSequence {
public:
    using Callback = std::function<void()>;
    enum class ActionStatus { Registered, Running, Success, Error };

    // The step is called with these values, followed by `next`.
    template <class Step, class... Values> ActionSequence& Add(Step step, Values... values) {
        return AddStep([step, values...](Callback next) { step(values..., std::move(next)); });
    }
    ActionSequence& Add(std::nullptr_t) {
        return AddStep([](const Callback& next) { next(); });
    }

    void RunSync(Callback callback);
    void RunAsync(Callback callback);

private:
    struct Action {
        std::function<void(Callback)> Act;
        ActionStatus Status = ActionStatus::Registered;
    };
    struct State {
        std::vector<Action> Actions;
        Callback OnCompleted;
        size_t CurActionIndex = 0;
    };

    ActionSequence& AddStep(std::function<void(Callback)> act);
    static void Start(const std::shared_ptr<State>& state, size_t index, Callback next);
    static void RunCurrent(const std::shared_ptr<State>& state);
    static void CheckCompletion(const std::shared_ptr<State>& state);

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

} // namespace Core
