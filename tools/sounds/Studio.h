#pragma once

#include "tools/sounds/StereoSound.h"

namespace Tools {

struct Score;

// Plays a score and masters it, so that it has the loudness that the score asks for and never exceeds the
// ceiling.
StereoSound Record(const Score& score);

// Brings a sound to the given loudness, in LUFS.
void Master(StereoSound& sound, float loudness, bool isMusic);

} // namespace Tools
