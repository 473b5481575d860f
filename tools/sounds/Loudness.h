#pragma once

#include "tools/sounds/StereoSound.h"

namespace Tools {

// The perceived loudness of a sound (ITU-R BS.1770), in LUFS. For music, it is that of the whole sound
// without the quiet passages; for effects, that of the loudest 0.4 seconds.
float MeasureWhole(const StereoSound& sound);
float MeasureLoudestMoment(const StereoSound& sound);

float Peak(const StereoSound& sound);

// Turns the sound down wherever it would exceed the ceiling, starting shortly before.
void Limit(StereoSound& sound, float ceiling);

} // namespace Tools
