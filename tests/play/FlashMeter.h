#pragma once

#include "engine/draw/Picture.h"

#include <deque>
#include <string>
#include <vector>

namespace Play {

// Checks each frame for flashes that can harm photosensitive players (WCAG 2.3.1). A flash is a change in
// brightness by a tenth and back, or a pure red that comes and goes. It counts if it covers a quarter of any
// area of 341 × 256 pixels on a screen of 1024 × 768. More than three in a second are reported, and that
// second's frames are saved side by side in build/flashes/, followed by a picture of the flashing areas in
// white. Blinks, in which the whole screen gets darker or lighter for a moment, are reported in the same way.
class FlashMeter {
public:
    static bool IsWanted(); // true when run by tests/flashes

    FlashMeter();
    ~FlashMeter(); // prints the most flashes seen in a second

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
        Looks Blurred; // so that moving small print doesn't count as flashing
        Engine::Pixels Small;
    };

    Looks LookAt(const Engine::Pixels& frame) const;
    Looks Blur(const Looks& sharp) const;

    // Counts a cell's changes within the last second; a flash is two of them, there and back.
    int CountChanges(size_t cell, Looks Moment::*looks) const;
    int CountChanges(); // the highest count that covers a large enough area
    bool IsLargeEnough(int changes) const;
    bool HasBlinked() const; // judged by the edges of the screen, around all windows

    std::string PathOfPicture() const;
    void SavePicture() const;
    void Report();

    std::string m_name;
    int m_columns = 0, m_rows = 0;
    std::deque<Moment> m_second;
    std::vector<int> m_changes; // of each cell
    float m_time = 0, m_flashedAt = 0, m_blinkedAt = 0, m_mostAt = 0;
    int m_most = 0;  // the most changes in any second so far
    int m_worst = 0; // changes in the current flashing; 0: none
    int m_count = 1; // number of the next picture
};

} // namespace Play
