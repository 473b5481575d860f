#pragma once

#include <functional>

namespace Engine {

// Runs heavy work off the main thread. The function that the work returns is called on the main thread at the
// start of a frame; what the work has captured is destroyed there too. The work itself must not touch scene
// objects, assets or any other Object.
struct Background {
    using Delivery = std::function<void()>;
    static void Run(std::function<Delivery()> work);

    // Waits for all running work and delivers the results. A windowless run calls this in every frame,
    // because its game time can run much faster than real time.
    static void Finish();
};

} // namespace Engine
