#pragma once

#include <cstdint>
#include <functional>

namespace Gui {

// Stories are played over everything else; the screen below waits hidden.
struct AdvUtils {
    // Goes on when the story has ended.
    static void StartScenario(int32_t adventureId, const std::function<void()>& onEnd);
};

} // namespace Gui
