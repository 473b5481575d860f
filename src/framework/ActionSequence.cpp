#include "framework/ActionSequence.h"

#include <algorithm>

namespace Core {

ActionSequence& ActionSequence::AddStep(std::function<void(Callback)> act) {
    m_state->Actions.push_back({std::move(act)});
    return *this;
}

void ActionSequence::RunSync(Callback callback) {
    m_state->OnCompleted = std::move(callback);
    m_state->CurActionIndex = 0;
    RunCurrent(m_state);
}

void ActionSequence::RunAsync(Callback callback) {
    m_state->OnCompleted = std::move(callback);
    if (m_state->Actions.empty()) return CheckCompletion(m_state);
    const std::shared_ptr<State> state = m_state;
    for (size_t index = 0; index < state->Actions.size(); ++index)
        Start(state, index, [state] { CheckCompletion(state); });
}

void ActionSequence::Start(const std::shared_ptr<State>& state, size_t index, Callback next) {
    // Copied first, because the step may add others to the list.
    const std::function<void(Callback)> act = state->Actions.at(index).Act;
    act([state, index, next = std::move(next)] {
        state->Actions.at(index).Status = ActionStatus::Success;
        next();
    });
}

void ActionSequence::RunCurrent(const std::shared_ptr<State>& state) {
    if (state->CurActionIndex < state->Actions.size()) {
        Start(state, state->CurActionIndex, [state] {
            ++state->CurActionIndex;
            RunCurrent(state);
        });
    } else if (state->OnCompleted) {
        const Callback completed = state->OnCompleted; // a copy: it may destroy the sequence
        completed();
    }
}

void ActionSequence::CheckCompletion(const std::shared_ptr<State>& state) {
    const bool isDone = std::ranges::all_of(state->Actions, [](const Action& action) {
        return action.Status == ActionStatus::Success || action.Status == ActionStatus::Error;
    });
    const Callback completed = state->OnCompleted; // a copy: it may destroy the sequence
    if (isDone && completed) completed();
}

} // namespace Core
