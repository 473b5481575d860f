#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace Core {

// Steps that are each given a next action: one after the other, or all at once with a callback when the last
// has ended. They keep their status, so a sequence is made for one run.
class ActionSequence {
public:
    using Callback = std::function<void()>;
    enum class ActionStatus { Registered, Running, Success, Error };

    // The values given here are handed to the step with the next action.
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
