#pragma once

#include "tools/sounds/StereoSound.h"

namespace Tools {

struct Instrument;

// Plays one note on an instrument, including everything that rings on after its release.
StereoSound PlayNote(const Instrument& instrument, float frequency, float heldSeconds, float strength);

} // namespace Tools
