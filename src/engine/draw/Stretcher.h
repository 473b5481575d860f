#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <vector>

namespace Engine {

struct Pixels;

// Makes pixel rows of a picture part that is stretched but not rotated, such as a panel or a gauge. Each row
// of the picture is stretched only once, and a part of one colour costs next to nothing.
class Stretcher {
public:
    // The part is in the picture's pixels. Rows start at `x` in the picture; each pixel is one step further.
    Stretcher(const Pixels& source, const Rectangle& part, float x, float step, int count);

    // Makes the row at the height `y` of the picture.
    void FillRow(uint32_t* row, float y);

private:
    struct Row {
        int Number = -1;        // in the picture
        bool IsUniform = false; // all of one colour
        std::vector<uint32_t> Stretched;
    };
    const Row& Stretch(int number, int otherInUse);

    const Pixels& m_source;
    int m_left, m_top, m_right, m_bottom; // the part's outermost pixels
    int m_x, m_step, m_count;             // x and step: 65536 is one pixel
    Row m_rows[2];
};

} // namespace Engine
