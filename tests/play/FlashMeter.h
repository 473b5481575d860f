#pragma once

#include "engine/draw/Picture.h"

#include <array>
#include <deque>
#include <string>
#include <vector>

namespace Play {

// Looks at each frame for what could hurt eyes that bear no flashes. A flash is a change of lightness by a tenth and
// back, or to a pure red and back; it counts where it covers a quarter of any third of the screen's height and as wide
// as that is on old screens (WCAG 2.3.1). More than three in a second are too many: it then tells when that was, and
// leaves that second's frames side by side, with what flashed in their last place, in build/flashes/.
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
    struct Moment {
        float Seconds;
        std::vector<Look> Cells;
        Engine::Pixels Small;
    };
    // How often the largest part of the screen that counts has changed within the last second.
    int MostChanges();
    bool CoverEnough(int changes) const;
    std::string PathOfPicture() const;
    void Save(const std::string& path) const;
    void Tell();

    int m_columns = 0, m_rows = 0;
    float m_time = 0, m_flashedAt = 0, m_mostAt = 0;
    std::deque<Moment> m_second;
    std::vector<int> m_changes; // of each cell
    int m_most = 0; // of all
    int m_worst = 0; // of what flashes now
    int m_count = 1; // of such things
    std::string m_name;
};

} // namespace Play
