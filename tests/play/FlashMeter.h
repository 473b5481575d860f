#pragma once

#include "engine/draw/Picture.h"

#include <deque>
#include <string>
#include <vector>

namespace Play {

// Looks at each frame for what could hurt eyes that bear no flashes (WCAG 2.3.1). A flash is light that
// changes by a tenth and back, or a pure red that comes and goes; it counts where it covers a quarter of any
// field of 341 × 256 on a screen of 1024 × 768. Of more than three in a second it tells, and leaves that
// second's frames side by side in build/flashes/, with the places that flashed in white behind the last.
// A blink is less: the whole screen gets darker or lighter for a moment. It leaves those frames, too.
class FlashMeter {
public:
    static bool IsWanted(); // by tests/flashes

    FlashMeter();
    ~FlashMeter(); // tells the most that it has seen

    void See(const Engine::Pixels& frame, float seconds);

private:
    struct Look {
        float Light = 0, Red = 0;
        bool IsPureRed = false;
    };
    using Looks = std::vector<Look>; // one for each cell of the screen, row by row

    struct Moment {
        float Time;
        Looks Sharp;
        Looks Blurred; // small print that moves is no flash
        Engine::Pixels Small;
    };

    Looks LookAt(const Engine::Pixels& frame) const;
    Looks Blur(const Looks& sharp) const;

    // There and back are two changes. Those within the last second:
    int CountChanges(size_t cell, Looks Moment::*looks) const;
    int CountChanges(); // where it is most, of what is large enough
    bool IsLargeEnough(int changes) const;
    bool HasBlinked() const; // most of the rim of the screen, around all windows

    std::string PathOfPicture() const;
    void SavePicture() const;
    void Tell();

    std::string m_name;
    int m_columns = 0, m_rows = 0;
    std::deque<Moment> m_second;
    std::vector<int> m_changes; // of each cell
    float m_time = 0, m_flashedAt = 0, m_blinkedAt = 0, m_mostAt = 0;
    int m_most = 0;  // changes of all that was seen
    int m_worst = 0; // of what flashes now
    int m_count = 1; // of such things
};

} // namespace Play
