#pragma once

#include "engine/figure/FigureData.h"

#include <string>

namespace Tools {

// Adds the animations of a motion file to a figure that already has its bones and slots. Animations of the
// same name are replaced. Each line of the file moves one value of one bone or slot:
//
//     bow:
//       length: 1.6              # or cycle: 1.6, whose values all return to where they began
//       events: 0.4 hit
//       torso.turn: 0 0, 0.5 -40 out, 1.1 -40, 1.6 0
//       eyes.show: 0 closed, 1.2 open
//
// Values are degrees (anticlockwise), drawing units (y points up) or factors. The word after a value is the
// easing with which it is reached: line, in, out, snap, wind (draws back first), back (overshoots) or bounce;
// without one, the movement starts and ends softly. "like: walk" starts with a copy of another animation, and
// "end: 0.8" cuts the animation off at that time.
void AddMotions(const std::string& path, float unitsPerStep, Engine::FigureData& figure);
// Removes keys after the end of animations that were cut off. Call it once all motions have been added.
void RemoveKeysAfterEnd(Engine::FigureData& figure);

} // namespace Tools
