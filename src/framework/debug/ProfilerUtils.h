#pragma once

// The game does not use this file yet.

namespace Core {

// For developers: records how long each frame took, in a file next to the saves.
struct ProfilerUtils {
    static void BeginProfile();
    static void EndProfile();
    static void ShowProfiler() {} // there is no window for it
};

} // namespace Core
