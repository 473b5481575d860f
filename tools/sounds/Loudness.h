#pragma once

#include "tools/sounds/StereoSound.h"

namespace Tools {

// How loud people find a sound (ITU-R BS.1770), in LUFS: of music the whole, quiet passages left aside;
// of an effect the loudest 0.4 seconds.
float MeasureWhole(const StereoSound& sound);
float MeasureLoudestMoment(const StereoSound& sound);

float Peak(const StereoSound& sound);

// Holds back what would exceed the ceiling, from shortly before it comes.
void Limit(StereoSound& sound, float ceiling);

} // namespace Tools
