#pragma once

#include <functional>

namespace Engine {

// Heavy work off the main thread. What the work returns runs on the main thread between two frames; so does
// the end of whatever the work has captured. Work must not touch scene objects, assets or any other Object.
struct Background {
    using Delivery = std::function<void()>;
    static void Run(std::function<Delivery()> work);

    // Waits for all that is under way and delivers it. A windowless run calls it in each frame, as its own
    // time would fly past otherwise.
    static void Finish();
};

} // namespace Engine
