#pragma once

#include "tools/sounds/StereoSound.h"

namespace Tools {

struct Instrument;

// Plays one note on an instrument, with all that rings on after it was let go.
StereoSound PlayNote(const Instrument& instrument, float frequency, float heldSeconds, float strength);

} // namespace Tools
