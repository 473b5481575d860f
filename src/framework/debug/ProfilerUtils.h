#pragma once

namespace Core {

// For developers: how long each frame took, in a file beside the saves.
struct ProfilerUtils {
    static void BeginProfile();
    static void EndProfile();
    static void ShowProfiler() {} // there is no window for it
};

} // namespace Core
