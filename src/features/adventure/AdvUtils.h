#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace Gui {

// Stories play on top of everything else, in the scene "Story". The screen below stays loaded but hidden:
//
//     AdvUtils::StartScenario(story.AdventureId, [] { ... restart music, close the loading window ... });
//
// Only one plays at a time: calls during another story are ignored, and their callbacks never run.
struct AdvUtils {
    // Calls back when the story has ended, or at once if there is none (`advId` 0). By then the music is off
    // and the loading window may be open; the caller takes care of both.
    static void StartScenario(int32_t advId, std::function<void()> endCallback);
    static void EndScenario();
    static bool IsPlaying();
    static void Reset(); // for the return to the title: drops the callback

    // The folder of the story's script; there is one folder for every thousand stories.
    static std::string ServerUrl(int32_t advId);
    static std::string ScenarioUrl(); // the script of the current story
};

} // namespace Gui
