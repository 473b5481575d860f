#pragma once

#include "engine/Guard.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <vector>

namespace Engine {

// All components of a class that move by themselves, such as figures and animators: the visible and enabled
// ones advance at their moment of the frame, in order of appearing. Each says in OnEnabled that it is there.
template <class T> class MovingParts {
public:
    static void Welcome(T& part) {
        static ProgramWide<MovingParts> s_parts;
        std::vector<Ref<T>>& parts = s_parts.Get().m_parts;
        // Hidden and shown within one frame, it is still there.
        if (std::find(parts.begin(), parts.end(), Ref<T>(part)) == parts.end()) parts.emplace_back(part);
    }

private:
    friend class ProgramWide<MovingParts>;

    MovingParts() {
        Stage::Current().Join(Stage::Moment::Animation, [this] { Move(); });
    }

    void Move() {
        std::erase_if(m_parts, [](const Ref<T>& part) { return !part || !part->IsActiveAndEnabled(); });
        const std::vector<Ref<T>> parts = m_parts;
        for (const Ref<T>& part : parts)
            if (part && part->IsActiveAndEnabled())
                Guard(part.Get(), [&] { part->Advance(Clock::GameStep() * part->Speed()); });
    }

    std::vector<Ref<T>> m_parts;
};

} // namespace Engine
