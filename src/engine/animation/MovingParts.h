#pragma once

#include "engine/Guard.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <vector>

namespace Engine {

// All components of a class that move by themselves, such as figures and animators: the visible and enabled
// ones advance at their moment of the frame, in order of appearing. Each says in OnEnabled that it is there.
// What another one's movement has just shown, such as the flash of a blow, is drawn as it begins.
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
        Stage::Current().Join(Stage::Moment::FirstLook, [this] { Advance(m_moved, 0); });
    }

    void Move() {
        std::erase_if(m_parts, [](const Ref<T>& part) { return !part || !part->IsActiveAndEnabled(); });
        m_moved = m_parts.size();
        Advance(0, Clock::GameStep());
    }

    void Advance(size_t first, float seconds) {
        const std::vector<Ref<T>> parts(m_parts.begin() + static_cast<std::ptrdiff_t>(first), m_parts.end());
        for (const Ref<T>& part : parts)
            if (part && part->IsActiveAndEnabled())
                Guard(part.Get(), [&] { part->Advance(seconds * part->Speed()); });
    }

    std::vector<Ref<T>> m_parts;
    size_t m_moved = 0; // in this frame; those behind them have come since
};

} // namespace Engine
