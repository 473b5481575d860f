#pragma once

#include "engine/time/Routine.h"

#include <functional>
#include <memory>
#include <vector>

namespace WaterfallSequence {

// Steps one after the other. Each is given a next action and the chain moves on when it is called, at once or
// much later; each call moves it on by one step, whoever makes it. With a value type, each step also hands a
// value on to the next.
//
//     WaterfallSequence::WaterfallSequencer<> sequencer;
//     sequencer.Register([this](auto next) { LoadItems(next); });
//     sequencer.Register([this](auto next) { ShowItems(); next(); });
//     sequencer.Run([this] { Open(); });
//
// The chain lives until its last next action is gone, even if nobody keeps the sequencer. No step holds a
// copy of its own sequencer: the two would keep each other for ever.
template <class... Value> class WaterfallSequencer {
public:
    using Next = std::function<void(Value...)>;
    using Step = std::function<void(Value..., Next)>;

    // During a run, ignored. An empty step passes on.
    WaterfallSequencer& Register(Step step) {
        if (!m_state->IsRun) m_state->Steps.push_back(std::move(step));
        return *this;
    }
    WaterfallSequencer& Regist(Step step) { return Register(std::move(step)); }
    void Clear() { m_state->Steps.clear(); }

    // During a run, ignored; the completed callback still belongs to the run.
    void Run(Value... value, Next completed) {
        if (m_state->IsRun) return;
        m_state->IsRun = true;
        m_state->Completed = std::move(completed);
        Advance(m_state, value...);
    }

private:
    struct State {
        std::vector<Step> Steps;
        Next Completed;
        size_t Index = 0; // of the next step
        bool IsRun = false;
    };

    static void Advance(const std::shared_ptr<State>& state, Value... value) {
        if (state->Index < state->Steps.size()) {
            const Step step = state->Steps[state->Index++];
            const Next next = [state](Value... passed) { Advance(state, passed...); };
            if (step)
                step(value..., next);
            else
                next(value...);
            return;
        }
        const Next completed = state->Completed;
        if (completed) completed(value...);
        state->Index = 0;
        state->IsRun = false;
    }

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

// Routines one after the other, as one routine.
class RoutineSequencer {
public:
    void Register(Engine::Routine routine) { m_sequences.push_back(std::move(routine)); }
    // Takes the registered routines with it.
    Engine::Routine Run(std::function<void()> onComplete) {
        return RunAll(std::move(m_sequences), std::move(onComplete));
    }

private:
    static Engine::Routine RunAll(std::vector<Engine::Routine> sequences, std::function<void()> onComplete) {
        for (Engine::Routine& sequence : sequences) co_await std::move(sequence);
        if (onComplete) onComplete();
    }

    std::vector<Engine::Routine> m_sequences;
};

} // namespace WaterfallSequence
