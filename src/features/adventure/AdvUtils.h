#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace Gui {

// Stories are played over everything else, in the scene "Story"; the screen below waits hidden:
//
//     AdvUtils::StartScenario(story.AdventureId, [] { ... its music, and no loading window any more ... });
//
// One at a time: who asks while another is played is not answered.
struct AdvUtils {
    // Goes on when the story has ended, or at once when there is none to tell. The loading window is up by
    // then and music is off: both are up to the caller.
    static void StartScenario(int32_t advId, std::function<void()> endCallback);
    static void EndScenario();
    static bool IsPlaying();
    static void Reset(); // for the return to the title: nobody waits any more

    // Where the scripts of that story's thousand are, and what it is called there.
    static std::string ServerUrl(int32_t advId);
    static std::string ScenarioUrl(); // of the present one
};

} // namespace Gui
