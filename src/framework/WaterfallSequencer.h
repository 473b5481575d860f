#pragma once

#include "engine/time/Routine.h"

#include <functional>
#include <memory>
#include <vector>

namespace WaterfallSequence {

// Runs steps one after the other. Each step receives a callback, next, and the sequence continues when it is
// called, immediately or much later. A step that calls it twice starts two steps. With a value type, each
// step also passes a value on to the next.
//
//     WaterfallSequence::WaterfallSequencer<> sequencer;
//     sequencer.Register([this](auto next) { LoadItems(next); });
//     sequencer.Register([this](auto next) { ShowItems(); next(); });
//     sequencer.Run([this] { Open(); });
//
// The sequence lives until its last next callback is destroyed, even if the sequencer is gone. A step must
// not hold a copy of its own sequencer: the two would keep each other alive for ever.
template <class... Value> class WaterfallSequencer {
public:
    using Next = std::function<void(Value...)>;
    using Step = std::function<void(Value..., Next)>;

    // Ignored during a run. An empty step is skipped.
    WaterfallSequencer& Register(Step step) {
        if (!m_state->IsRun) m_state->Steps.push_back(std::move(step));
        return *this;
    }
    WaterfallSequencer& Regist(Step step) { return Register(std::move(step)); }
    void Clear() { m_state->Steps.clear(); }

    // Ignored during a run, which ends only when the completed callback has returned.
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
            const Step step = state->Steps[state->Index]; // a copy: it may clear the list
            ++state->Index;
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

// Runs routines one after the other, as one routine.
class RoutineSequencer {
public:
    void Register(Engine::Routine routine) { m_sequences.push_back(std::move(routine)); }
    // Moves the registered routines out of the sequencer.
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
