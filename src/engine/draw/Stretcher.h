#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <vector>

namespace Engine {

struct Pixels;

// Makes rows of a part of a picture that is only stretched, not turned: as panels and gauges are. Each row of
// the picture is stretched once, and a part of one colour costs next to nothing.
class Stretcher {
public:
    // The part is in the picture's pixels. The first pixel of a row shows the point x of the picture, and
    // each further one lies a step on.
    Stretcher(const Pixels& source, const Rectangle& part, float x, float step, int count);

    // At the height y of the picture.
    void FillRow(uint32_t* row, float y);

private:
    struct Row {
        int Number = -1;     // of the picture's
        bool IsEven = false; // all of one colour
        std::vector<uint32_t> Stretched;
    };
    const Row& Stretch(int number, int otherInUse);

    const Pixels& m_source;
    int m_left, m_top, m_right, m_bottom; // the part's outermost pixels
    int m_x, m_step, m_count;             // 65536 is one pixel
    Row m_rows[2];
};

} // namespace Engine
