#pragma once

#include "tools/sounds/StereoSound.h"

namespace Tools {

struct Score;

// Plays a score and masters it: the loudness that it asks for, and nothing above the ceiling.
StereoSound Record(const Score& score);

// Brings a sound to that loudness.
void Master(StereoSound& sound, float loudness, bool isMusic);

} // namespace Tools
