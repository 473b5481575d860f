#pragma once

#include "engine/Guard.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <vector>

namespace Engine {

// All components of a class that animate by themselves, such as figures and animators. The visible and
// enabled ones advance once per frame, in order of appearance; each registers itself in OnEnabled. One that
// only appears during this step, because another's animation shows it, is put into its first pose before the
// frame is drawn.
template <class T> class AnimatedComponents {
public:
    static void Register(T& part) {
        static ProgramWide<AnimatedComponents> s_parts;
        // It is still listed if it was hidden and shown within one frame.
        for (std::vector<Ref<T>>* parts : {&s_parts.Get().m_parts, &s_parts.Get().m_newcomers})
            if (std::find(parts->begin(), parts->end(), Ref<T>(part)) == parts->end())
                parts->emplace_back(part);
    }

private:
    friend class ProgramWide<AnimatedComponents>;

    AnimatedComponents() {
        Stage::Current().Join(Stage::Moment::Animation, [this] { Move(); });
        Stage::Current().Join(Stage::Moment::FirstPose, [this] { PoseNewcomers(); });
    }

    void Move() {
        std::erase_if(m_parts, [](const Ref<T>& part) { return !part || !part->IsActiveAndEnabled(); });
        m_newcomers.clear();
        const std::vector<Ref<T>> parts = m_parts;
        for (const Ref<T>& part : parts) Advance(part, Clock::GameStep());
    }

    // Puts newcomers into their first pose, which may show further ones.
    void PoseNewcomers() {
        for (size_t index = 0; index < m_newcomers.size(); ++index) Advance(Ref(m_newcomers[index]), 0);
    }

    void Advance(const Ref<T>& part, float seconds) {
        if (part && part->IsActiveAndEnabled())
            Guard(part.Get(), [&] { part->Advance(seconds * part->Speed()); });
    }

    std::vector<Ref<T>> m_parts;
    std::vector<Ref<T>> m_newcomers; // shown since the last Move
};

} // namespace Engine
